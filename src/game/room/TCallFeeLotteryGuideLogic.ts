import {
  forever,
  moveBy,
  type Point,
  type RichText,
  rotateBy,
  type SceneNode,
  sequence,
} from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { tableLogic } from '../core/shortcuts.ts';
import { GUIDED_BET } from '../data/betGuide.ts';
import { emGameGuideType } from '../data/emGameGuideType.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { RoomPanel } from './RoomPanel.ts';

const { guideTypeLottery, guideTypeGunValue, guideTypeSkillViolent, guideTypeSkillFrozen } = emGameGuideType;

/** Scale of the bright spot around small controls. */
const SMALL = 0.4;
const LOTTERY_SPOT = -440;
const LOTTERY_BUBBLE = 350;
const ARROW = { x: 175, y: -164 };
/** Distance from the bottom of the screen to the row `GUIDED_BET` of the bet list. */
const BET_LIST = 120;
const LOW = 100;

const turnLeft = forever(rotateBy(2, -360));
const turnRight = forever(rotateBy(2, 360));
const bob = forever(sequence(moveBy(1, -30, 30), moveBy(1, 30, -30)));

interface Lesson {
  text: string;
  /** Distance from the highlighted control up to the speech bubble. */
  height: number;
  canSkip: boolean;
  /** Functions to call, one for each tap on a highlighted control. */
  steps: (() => void)[];
}

/**
 * Guides for new players. Darkens the room except for the control that the player should tap, and explains that
 * control.
 */
export class TCallFeeLotteryGuideLogic extends RoomPanel {
  static override readonly className: string = 'TCallFeeLotteryGuideLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_NEWGUIDE;
  override nZOrder = KyUIZOrder.LAYER_Z_COMMONG_NEWGUIDE;

  // set by the template
  /** The bright spot: a hole in the shade `bgSprite`, which darkens the room. */
  guideMask!: SceneNode;
  bgSprite!: SceneNode;
  /** Rings, arrow and button that show the player where to tap. */
  nodeCircle!: SceneNode;
  waiCircle!: SceneNode;
  neiCircle!: SceneNode;
  arrow!: SceneNode;
  /** The speech bubble with the guide's text. */
  nodeZadEruveBg!: SceneNode;
  getRewardText!: RichText;
  tipsRichText!: RichText;
  nodeSkip!: SceneNode;

  nCurrentGuideType: emGameGuideType | null = null;
  arrGuideFunc: (() => void)[] = [];

  readonly #lessons: Partial<Record<emGameGuideType, Lesson>> = {
    [guideTypeGunValue]: {
      text: '<b>点击按钮可自由切换炮倍</b>',
      height: 350,
      canSkip: false,
      steps: [() => this.#chooseBet(), () => this.#takeBet()],
    },
    [guideTypeSkillViolent]: {
      text: '<b>打不死鱼？不存在的。</b><br/><b>点击使用技能<color=#f9686f>狂暴</c>。加快射速就能轻松打爆敌机！</b>',
      height: 200,
      canSkip: true,
      steps: [() => this.#useSkill(ITEM_ID.VIOLENT_SKLL)],
    },
    [guideTypeSkillFrozen]: {
      text: '<b>这些杂鱼到处乱窜真烦人。</b><br/><b>点击使用技能<color=#f9686f>电磁风暴</c>。干扰敌机使其静止逐个击破！</b>',
      height: 350,
      canSkip: true,
      steps: [() => this.#useSkill(ITEM_ID.FROZEN_SKILL)],
    },
  };

  override onLoad() {
    super.onLoad();
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.sendRemove);
  }

  /** Closes the panel if there is no guide to show. An empty panel would block all touches. */
  override start() {
    if (this.nCurrentGuideType === null) this.sendRemove();
  }

  /**
   * For `guideTypeLottery`, `argument` is the phone credit that the player has won. For all other guides, it is the
   * position of the control on the screen.
   */
  override InitUIData([type, argument]: readonly [type: emGameGuideType, argument: number | Point]) {
    this.stopTweenAction();
    const lesson = this.#lessons[type];
    if (type === guideTypeLottery && typeof argument === 'number') this.showRewardTextByLottery(argument);
    else if (lesson && typeof argument === 'object') this.#teach(lesson, argument);
    else {
      KyGameUtils.FishError('Ky', `there is no guide ${type}`);
      return;
    }
    this.nCurrentGuideType = type;
    this.startRun();
  }

  showRewardTextByLottery(credit: number) {
    this.nodeSkip.active = false;
    this.getRewardText.text = `<b>恭喜您获得了${credit}奖励金</b><br/><b>前往下一个房间可以获得更多</b>`;
    this.showMaskByPosition({ x: 0, y: LOTTERY_SPOT });
    this.showTalkBgByPosition({ x: 0, y: LOTTERY_SPOT + LOTTERY_BUBBLE });
  }

  #teach({ text, height, canSkip, steps }: Lesson, { x, y }: Point) {
    const { width: screenWidth, height: screenHeight } = KyAppDefine.fixResolutionSize;
    this.nodeSkip.active = canSkip;
    this.tipsRichText.node.active = false;
    this.getRewardText.node.y = 0;
    this.getRewardText.text = text;
    this.guideMask.scale = SMALL;
    this.nodeCircle.scale = SMALL;
    this.arrow.scale = 1 / SMALL;
    const spot = { x: x - screenWidth / 2, y: y - screenHeight / 2 };
    this.showMaskByPosition(spot);
    this.showTalkBgByPosition({ x: 0, y: spot.y + height });
    this.arrGuideFunc = [...steps];
  }

  showMaskByPosition({ x, y }: Point) {
    const { guideMask, bgSprite } = this;
    guideMask.setPosition(x, y);
    this.nodeCircle.setPosition(x, y);
    // if the spot is near the lower edge of the screen, the arrow is above it and points down
    const isLow = y + KyAppDefine.fixResolutionSize.height / 2 < LOW;
    this.nodeCircle.scaleY = isLow ? 0 - this.nodeCircle.scaleX : this.nodeCircle.scaleX;
    // the shade is a child of the mask, so this undoes the mask's position and scale
    bgSprite.scale = 1 / guideMask.scaleX;
    bgSprite.setPosition(-x / guideMask.scaleX, -y / guideMask.scaleX);
  }

  showTalkBgByPosition({ x, y }: Point) {
    this.nodeZadEruveBg.setPosition(x, y);
  }

  stopTweenAction() {
    for (const node of [this.waiCircle, this.neiCircle, this.arrow]) node.stopAllActions();
    this.arrow.setPosition(ARROW.x, ARROW.y);
    this.waiCircle.angle = 0;
    this.neiCircle.angle = 0;
  }

  startRun() {
    this.waiCircle.runAction(turnLeft);
    this.neiCircle.runAction(turnRight);
    this.arrow.runAction(bob);
  }

  // steps of a guide

  onGuideClickHandler() {
    if (this.nCurrentGuideType === guideTypeLottery) {
      tableLogic().EnterNextRoomFromRoom(DuDoreingRoomType.ROOM_2);
      this.close();
    } else this.arrGuideFunc.shift()?.();
  }

  #chooseBet() {
    sendEvent(DuDoreingEvent.EVENT_NOTICE_UI_CHANGE_MAINUI_GUNVALUE);
    const y = BET_LIST - KyAppDefine.fixResolutionSize.height / 2;
    this.showMaskByPosition({ x: 0, y });
    this.showTalkBgByPosition({ x: 0, y: y + 350 });
    this.getRewardText.text = '<b>选择更大的炮倍,击落奖券可以获得更多哦!</b>';
  }

  #takeBet() {
    KyNetFishingSender.SendChangeBetIndexReq(GUIDED_BET);
    sendEvent(DuDoreingEvent.EVENT_NOTICE_UI_CHANGE_MAINUI_GUNVALUE);
    this.close();
  }

  #useSkill(item: ITEM_ID) {
    sendEvent(DuDoreingEvent.EVENT_GUIDE_ROOMMAIN_USESKILL, item);
    this.#end();
  }

  OnClickSkipGuide() {
    this.#end();
    sendEvent(DuDoreingEvent.EVENT_GUIDE_SKIPSKILL_GUIDE);
  }

  /** Closes the guide and resumes automatic fire. */
  #end() {
    this.arrGuideFunc = [];
    this.close();
    sendEvent(DuDoreingEvent.EVENT_GUIDE_SETAUTOSHOT_GUIDE, true);
  }
}
