import { Component, call, host, moveTo, type Point, type SceneNode, sequence } from '../../engine/index.ts';
import { TouchPhase } from '../../framework/events/TouchPhase.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingItem } from '../core/DuDoreingItem.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { openPanel } from '../core/openPanel.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { currentRoom, playClick } from '../core/shortcuts.ts';
import { TDrawInfoCacheData } from '../data/TDrawInfoCacheData.ts';
import type { KyUIFishingMenuNode } from './KyUIFishingMenuNode.ts';
import type { RoomRankBanner } from './RoomRankBanner.ts';
import type { RoomSkills } from './RoomSkills.ts';

const FLIGHT_SECONDS = 3;
const SLIDE_SECONDS = 0.4;
const MENU_SECONDS = 2;
const BILL_SECONDS = 2;

/**
 * The controls in the four corners of a room. They slide in when the player's plane has arrived. Then the game starts.
 */
export class KyUIFishingRoomMainView extends Component {
  static override readonly className: string = 'KyUIFishingRoomMainView';

  // set by the template: a group of controls for each corner, which slides to position 0
  animationNodeLeftDown!: SceneNode;
  animationNodeRightDown!: SceneNode;
  animationNodeRightTop!: SceneNode;
  animationNodeLeftTop!: SceneNode;

  menuBgNode!: KyUIFishingMenuNode;
  skills!: RoomSkills;
  daoDanSkillBtnNode!: SceneNode;
  shopBtnNode!: SceneNode;
  giftBtnNode!: SceneNode;
  roomRank!: RoomRankBanner;
  billBtnNode!: SceneNode;

  bInEnterGameAction = false;

  override onLoad() {
    const canBuy = host.system !== 'ios';
    this.giftBtnNode.active = canBuy;
    this.shopBtnNode.active = canBuy;
    this.daoDanSkillBtnNode.active = !KyAppDefine.gameVerifyRelease;
    this.billBtnNode.active = this.#hasDraws;
  }

  get #hasDraws() {
    const room = currentRoom();
    return !KyAppDefine.gameVerifyRelease && DuDoreingRoomType.IsRoomCanDraw(room);
  }

  SetTelephoneBillShow() {
    this.roomRank.nodeRoomRankReward.text = KyAppDefine.strRoomRankRewardLabel;
    this.billBtnNode.active = TDrawInfoCacheData.getInstance().hasDrawsToShow();
  }

  // entering the room

  EnterRoomAnimationBegin() {
    this.bInEnterGameAction = true;
    this.animationNodeLeftDown.x = -200;
    this.animationNodeRightDown.x = 600;
    this.animationNodeLeftTop.x = -500;
    this.animationNodeRightTop.x = 200;
    this.scheduleOnce(this.EnterRoomAnimationEnd, FLIGHT_SECONDS);
    // waits, because the server sends the number of remaining draws after the player has entered
    if (this.#hasDraws) this.scheduleOnce(this.SetTelephoneBillShow, BILL_SECONDS);
  }

  EnterRoomAnimationEnd() {
    if (!this.bInEnterGameAction) return;
    this.bInEnterGameAction = false;
    this.roomRank.ShowRoomRankNode();
    const slideIn = moveTo(SLIDE_SECONDS, 0, 0);
    for (const corner of [
      this.animationNodeLeftDown,
      this.animationNodeRightDown,
      this.animationNodeLeftTop,
    ]) {
      corner.runAction(slideIn);
    }
    this.animationNodeRightTop.runAction(
      sequence(
        slideIn,
        call(() => this.#begin()),
      ),
    );
  }

  /** Starts the game: waves, touches and shots wait for this event. */
  #begin() {
    sendEvent(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_END);
    this.menuBgNode.DelayHideMenu(MENU_SECONDS);
  }

  // touches

  HandleClickTouchStage(phase: TouchPhase, position: Point) {
    if (phase === TouchPhase.TOUCH_ENDED) this.menuBgNode.HandleTouchEvent(position);
  }

  HandleClickShowBulletSkillPanel() {
    playClick();
    openPanel(KyUIIDDefine.FISHING_UITYPE_ROOM_USE_BULLET_SKILL, DuDoreingItem.nSkillItemBullet_2);
  }

  HandleClickOpenShop() {
    playClick();
    openPanel(KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP);
  }

  HandleClickPreferentialGift() {
    playClick();
    openPanel(KyUIIDDefine.FISHING_UITYPE_WORLD_GIFT);
  }
}
