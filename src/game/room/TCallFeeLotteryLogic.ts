import {
  type Button,
  fadeTo,
  type Label,
  type RichText,
  type SceneNode,
  sequence,
} from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type {
  PBCsRoomDrawRewardResMsg,
  PBDrawConfigInfo,
  PBPlayerCollectRoomDrawItem,
} from '../../network/schema/World.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { playSound, tableLogic, toast } from '../core/shortcuts.ts';
import { billText } from '../data/billText.ts';
import { emGameGuideType } from '../data/emGameGuideType.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { DRWA_INFO_STAGE, TDrawInfoCacheData } from '../data/TDrawInfoCacheData.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import type { TextButton } from '../widgets/frames/index.ts';
import { RoomPopUp } from './RoomPopUp.ts';

const { ON_GOING, ON_REWARD, ON_ALL_END } = DRWA_INFO_STAGE;
const { guideTypeLottery } = emGameGuideType;

enum Wheel {
  STILL = -1,
  FASTER = 1,
  SLOWER,
}

/** Vertical position of the text between the wheel and the button. */
const LINE_Y = -357;
/** Vertical position of the text that replaces the button after the last draw. */
const LAST_LINE_Y = -410;
/**
 * Number of the cell that lights up at each step. The light goes through the upper row from left to right, then through
 * the lower row from right to left.
 */
const cellPosIndexArr = [0, 1, 2, 5, 4, 3];
const CELL_ANGLE = 30;
const ROUND_ANGLE = 180;
const WIN_DELAY = 1;
/** Seconds of one tick. The animation moves in ticks, so that it doesn't depend on the frame rate. */
const TICK_SECONDS = 1 / 60;

const tables = () => TDicDatdaManager.getInstance();
const yuanText = (amount: number) => `${billText(amount)}元`;
const leftText = (draws: number) => `<b>此房间剩余抽奖次数：<color=#FFE63B>${draws}次</c></b>`;

/** A row in the help window: the remaining draws and highest prize of a room. */
export interface LotteryRoomRow {
  nameLabel: Label;
  rewardCountLabel: Label;
  maxCountLabel: Label;
  goButton: SceneNode;
}

/** The prize wheel for phone credit. A light moves over its cells and stops on the prize that the server has chosen. */
export class TCallFeeLotteryLogic extends RoomPopUp {
  static override readonly className: string = 'TCallFeeLotteryLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_ROOM_CALLFELL_LOTTERY;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  layoutNode!: SceneNode;
  /** Labels with the prizes, one for each cell of the wheel. */
  moneyLabels!: Label[];
  hbEffNode!: SceneNode;
  havaCountRichText!: Label;
  shengyuRichText!: RichText;
  lotteryBtn!: TextButton;
  helpBtnNode!: SceneNode;
  helpRoomNode!: SceneNode;
  helpRows!: LotteryRoomRow[];

  readonly cache = TDrawInfoCacheData.getInstance();
  roomDicVo: PBDrawConfigInfo | null = null;

  wheelState = Wheel.STILL;
  /** Position of the light on the wheel, in degrees. Each cell takes 30 degrees. */
  currentRotation = 0;
  /** Speed at which the light moves around the wheel, in degrees per tick. */
  curSpeed = 0;
  maxSpeed = 4;
  readonly acc = 0.5;
  readonly duration = 2.5;
  spinTime = 0;
  /** Time that has passed but hasn't been animated yet. */
  #pendingSeconds = 0;
  gearAngle = 0;
  finalAngle = 0;
  readonly decAngle = 360;
  /** Number of cells that the light has moved since the draw began. */
  currentIndex = -1;
  rewardCount = 0;

  /** Value of `cache.state` that the panel shows now. -1 makes `InitData` update the panel. */
  stage = -1;
  /** Number of remaining draws that the panel shows now. -1 before the first update. */
  shengyuCount = -1;
  bTCallFreeGuide = false;

  override onLoad() {
    super.onLoad();
    this.helpRoomNode.active = false;
    this.hbEffNode.active = false;
    this.#showCredit();
    this.shengyuRichText.text = leftText(this.cache.shengyuCount);
    this.roomDicVo = this.cache.m_DicRoomVo;
    for (const [cell, label] of this.moneyLabels.entries()) {
      label.text = yuanText(this.roomDicVo?.rand_item_arr[cell]?.item_count ?? 0);
    }
    this.hear(ZbNetCommond.CS_MSG_ROOM_DRAW_REWARD, this.onRoomDrawRewardResponder);
    this.hear(ZbNetCommond.CS_MSG_ROOM_BROAD_BULLET, this.HandleBroadcast);
    this.hear(ZbNetCommond.CS_MSG_ROOM_BROAD_HIT, this.HandleBroadcast);
    this.InitData();
  }

  #showCredit() {
    const credit = TPlayerInfo.getInstance().getCacheItemById(ITEM_ID.TELEPHONE_BILL);
    this.havaCountRichText.text = yuanText(credit?.count ?? 0);
  }

  HandleBroadcast(_event: number, { draw_info }: { draw_info: PBPlayerCollectRoomDrawItem | null }) {
    if (draw_info) this.InitData();
  }

  get #nextRoom() {
    const next = (this.roomDicVo?.room_type ?? 0) + 1;
    return tables().getTDicRoomVoByRoomType(next) ? next : null;
  }

  #showLine(text: string, y = LINE_Y) {
    this.shengyuRichText.text = text;
    this.shengyuRichText.node.y = y;
  }

  InitData() {
    const { cache } = this;
    if (this.stage !== ON_GOING && this.stage === cache.state) return;
    const left = cache.shengyuCount;
    if (left !== this.shengyuCount) this.shengyuRichText.text = leftText(left);
    const isAllOver = left === 0 && cache.otherRoomDrawInfoCount === 0;
    if (isAllOver) cache.state = ON_ALL_END;
    if (isAllOver || (left === 0 && this.#nextRoom === null)) {
      this.#showLine('<b>敬请期待后续抽奖</b>', LAST_LINE_Y);
      this.lotteryBtn.node.active = false;
    } else if (left === 0) {
      this.#showLine('<b>前往下一层房间赢得更多奖励金</b>');
      this.lotteryBtn.caption.text = '前往';
    } else if (cache.state === ON_REWARD) this.lotteryBtn.caption.text = '抽奖';
    else if (!this.bTCallFreeGuide) this.#showMissing();
    this.stage = cache.state;
    this.shengyuCount = left;
  }

  #showMissing() {
    this.lotteryBtn.caption.text = `还需要${this.cache.shengyuGunCount}炮`;
  }

  // touches

  onClickHandler(_button: Button | null, text: string) {
    this.PlayBtnClickEffect();
    if (this.wheelState !== Wheel.STILL) toast('抽奖中');
    else if (text === 'help') this.initRoomInfo();
    else if (text !== 'close') this.#draw();
    else if (this.helpRoomNode.active) this.#showHelp(false);
    else this.close();
  }

  #draw() {
    const { cache } = this;
    if (cache.shengyuCount === 0) {
      if (this.#nextRoom !== null) tableLogic().EnterNextRoomFromRoom(this.#nextRoom);
    } else if (cache.state === ON_GOING) toast('未满足抽奖条件，仍需努力');
    else KyNetFishingSender.sendRoomDrawRewardReq();
  }

  onClickGoRoomHandler(_button: Button | null, room: string) {
    this.PlayBtnClickEffect();
    tableLogic().EnterNextRoomFromRoom(Number(room));
  }

  // the help

  #showHelp(isShown: boolean) {
    this.helpRoomNode.active = isShown;
    this.layoutNode.active = !isShown;
    this.helpBtnNode.active = !isShown;
  }

  initRoomInfo() {
    this.#showHelp(true);
    for (const [place, row] of this.helpRows.entries()) {
      const room = place + 1;
      const prizes = this.cache.getRoomDrawConfig(room)?.rand_item_arr ?? [];
      row.goButton.active = room !== this.roomDicVo?.room_type;
      row.nameLabel.text = tables().getTDicRoomVoByRoomType(room)?.ROOM_NAME ?? '';
      row.rewardCountLabel.text = `${this.cache.getDrawFireCostIndex(this.cache.draw_info[place], room)}次`;
      row.maxCountLabel.text = `单次最高：${yuanText(prizes.at(-1)?.item_count ?? 0)}`;
    }
  }

  // the draw

  onRoomDrawRewardResponder(_event: number, { reward_index }: PBCsRoomDrawRewardResMsg) {
    const { cache, roomDicVo } = this;
    const isLast = cache.shengyuCount === 0;
    // Marks the guide as seen on the server, although it opens only later.
    if (roomDicVo?.room_type === DuDoreingRoomType.ROOM_1 && isLast) {
      KyNetFishingSender.sendGuideReq(guideTypeLottery);
    }
    this.stage = -1;
    this.InitData();
    this.rewardCount = roomDicVo?.rand_item_arr[reward_index]?.item_count ?? 0;
    this.#spinTo(Math.max(cellPosIndexArr.indexOf(reward_index), 0));
  }

  #spinTo(step: number) {
    this.gearAngle = CELL_ANGLE * step;
    this.curSpeed = 0;
    this.spinTime = 0;
    this.maxSpeed = 4;
    this.currentRotation = 0;
    this.wheelState = Wheel.FASTER;
    this.hbEffNode.stopAllActions();
    this.hbEffNode.opacity = 255;
    this.hbEffNode.active = true;
  }

  override update(dt: number) {
    if (this.wheelState === Wheel.STILL) return;
    this.#pendingSeconds += dt;
    for (; this.#pendingSeconds >= TICK_SECONDS; this.#pendingSeconds -= TICK_SECONDS) {
      if (this.wheelState === Wheel.FASTER) this.#speedUp();
      else if (this.wheelState === Wheel.SLOWER) this.#slowDown();
    }
    const step = Math.floor(this.currentRotation / CELL_ANGLE);
    if (step === this.currentIndex) return;
    this.currentIndex = step;
    const cell = cellPosIndexArr[step % cellPosIndexArr.length];
    this.hbEffNode.setPosition((cell % 3) * 210 - 210, cell < 3 ? 83 : -157);
    playSound(DuDoreingResPath.Sound_zaderuve_turntable);
  }

  #speedUp() {
    this.spinTime += TICK_SECONDS;
    this.currentRotation = (this.currentRotation + this.curSpeed) % ROUND_ANGLE;
    if (this.curSpeed <= this.maxSpeed) this.curSpeed += this.acc;
    else if (this.spinTime >= this.duration) {
      this.finalAngle = this.gearAngle;
      this.maxSpeed = this.curSpeed;
      this.wheelState = Wheel.SLOWER;
    }
  }

  /** Slows the light down until it stops on the winning cell, one to three rounds later. */
  #slowDown() {
    const left = this.decAngle - (this.currentRotation - this.finalAngle);
    this.curSpeed = (this.maxSpeed * left) / this.decAngle + 0.4;
    this.currentRotation += this.curSpeed;
    if (left > 0) return;
    this.wheelState = Wheel.STILL;
    const blink = [100, 255, 100, 255].map((opacity) => fadeTo(0.2, opacity));
    this.hbEffNode.runAction(sequence(...blink));
    this.scheduleOnce(this.winHandler, WIN_DELAY);
  }

  winHandler() {
    const { cache, roomDicVo } = this;
    const tiers = roomDicVo?.draw_cost_arr.length ?? 0;
    const player = TPlayerInfo.getInstance();
    const nextBet = tables().GetRoomMinConfBetValue(DuDoreingRoomType.ROOM_2);
    this.bTCallFreeGuide =
      !player.getPlayerVo().getGuideDataByType(guideTypeLottery) &&
      player.canAffordBet(nextBet) &&
      cache.shengyuCount === 0 &&
      roomDicVo?.room_type === DuDoreingRoomType.ROOM_1 &&
      cache.OtherRoomTotalCount - cache.otherRoomDrawInfoCount === tiers;
    this.#showCredit();
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_GET_REARDVIEW, {
      rewardTypeArr: [ITEM_ID.TELEPHONE_BILL],
      rewardNumArr: [this.rewardCount],
      showGuide: this.bTCallFreeGuide,
    });
  }
}
