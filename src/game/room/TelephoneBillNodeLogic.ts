import {
  type Button,
  forever,
  type Label,
  moveTo,
  type ProgressBar,
  quadraticOut,
  type SceneNode,
  type Sprite,
  scaleTo,
  sequence,
} from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PBPlayerCollectRoomDrawItem } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { openPanel } from '../core/openPanel.ts';
import { currentRoom } from '../core/shortcuts.ts';
import { DRWA_INFO_STAGE, TDrawInfoCacheData } from '../data/TDrawInfoCacheData.ts';
import { KyNormalAniAppearManager } from '../effects/KyNormalAniAppearManager.ts';
import { frame } from '../widgets/frames/index.ts';

const { ON_GOING, ON_REWARD, ON_NOW_END, ON_ALL_END } = DRWA_INFO_STAGE;

/** Value of `x` while the strip is hidden. While it is visible, `x` is 0. */
const HIDDEN_X = 540;
const SLIDE_SECONDS = 0.3;
const START_DELAY = 3.5;
const SHOWN_SECONDS = 5;
/** The speech bubble. It is `margin` wider than its text. `side` is the gap between the bubble and the strip. */
const BUBBLE = { margin: 82, height: 60, side: 4 };
/** How far the bubble may extend to the left without covering the menu. */
const WIDEST_END = 90;

const BLUE = 0x35f3ff;
const PINK = 0xff69d8;

/** The strip for the prize wheel. Shows the number of shots until the next draw. */
export class TelephoneBillNodeLogic extends KyUILogic {
  static override readonly className: string = 'TelephoneBillNodeLogic';

  // set by the template
  infoBgSpr!: Sprite;
  /** The glow around the strip. */
  loopNode!: SceneNode;
  tProgressBar!: ProgressBar;
  tProgressRichText!: Label;
  /** Holds the progress bar and the number of shots until the next draw. */
  progressLine!: SceneNode;
  tRoomRichText!: Label;
  tNextRoomRichText!: Label;
  /** Makes the strip narrower if a draw is ready. */
  fitStrip!: (isReady: boolean) => void;
  /** Points in the direction in which the strip will slide next. */
  arrow!: SceneNode;
  /** A speech bubble with the number of shots until the next draw. Anchored at its right end. */
  sprTipsBg!: SceneNode;
  tcountRichText!: Label;

  readonly cache = TDrawInfoCacheData.getInstance();
  m_stageValue = 0;
  m_nextRoomTipStr = '';
  m_startFlag = false;
  /** Seconds until the strip hides by itself. 0 or less when this time is over. */
  times = -1;

  get #effect() {
    return this.getComponent(KyNormalAniAppearManager) as KyNormalAniAppearManager;
  }

  override onLoad() {
    super.onLoad();
    this.node.active = false;
    if (KyAppDefine.gameVerifyRelease) return;
    this.m_nextRoomTipStr = String(this.tNextRoomRichText.text);
    const room = currentRoom();
    if (!DuDoreingRoomType.IsRoomCanDraw(room)) return;
    this.RegisterListener();
  }

  RegisterListener() {
    // the strip appears `START_DELAY` seconds after the player's plane has begun to fly in
    this.hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_BEGIN, () =>
      this.scheduleOnce(this.#begin, START_DELAY),
    );
    this.hear(ZbNetCommond.CS_MSG_ROOM_BROAD_BULLET, this.onGameEnterRoomResponder);
    this.hear(ZbNetCommond.CS_MSG_ROOM_BROAD_HIT, this.onGameEnterRoomResponder);
    this.hear(ZbNetCommond.CS_MSG_ROOM_DRAW_REWARD, this.onRoomDrawRewardResponder);
    this.hear(DuDoreingEvent.EVENT_UI_FSIHING_GUNINDEX_CHANGE_NOTICE, this.gunIndexExchangeHandler);
  }

  #begin() {
    if (!this.cache.hasDrawsToShow()) return;
    this.m_startFlag = true;
    this.node.active = true;
    this.initDrawInfo();
    this.#slideIn();
  }

  // messages from the server; `cache` has been updated before these handlers run

  onGameEnterRoomResponder(_event: number, { draw_info }: { draw_info: PBPlayerCollectRoomDrawItem | null }) {
    const { state, shengyuGunCount } = this.cache;
    if (this.node.x === HIDDEN_X && state === ON_GOING && this.m_stageValue === ON_GOING) {
      this.setCountRichText(shengyuGunCount);
    } else if (draw_info) this.initDrawInfo();
  }

  onRoomDrawRewardResponder() {
    if (!this.m_startFlag) return;
    this.initDrawInfo();
    this.#slideTo(HIDDEN_X);
  }

  gunIndexExchangeHandler() {
    this.initDrawInfo();
  }

  // contents of the strip

  /** Shows the current progress towards the next draw. Does nothing until the strip has appeared for the first time. */
  initDrawInfo() {
    if (!this.m_startFlag) return;
    const { cache } = this;
    if (cache.shengyuCount === 0 && cache.otherRoomDrawInfoCount === 0) cache.state = ON_ALL_END;
    // after the last prize draw, the strip stays the same until the player leaves the room
    if (this.m_stageValue === ON_NOW_END || this.m_stageValue === ON_ALL_END) return;
    this.setStage(cache.state);
    if (this.node.x !== HIDDEN_X) this.#drawProgress();
  }

  /** Shows the progress towards the next draw. After the last draw, the bar is empty. */
  #drawProgress() {
    const { currentRoomDrawInfo: item, totalCount, shengyuGunCount } = this.cache;
    if (!item) return;
    this.tProgressBar.progress = totalCount > 0 ? item.draw_cost / totalCount : 0;
    this.tProgressRichText.text = shengyuGunCount;
  }

  setStage(stage: number) {
    if (stage === this.m_stageValue) {
      if (stage === ON_GOING) this.setCountRichText(this.cache.shengyuGunCount);
      return;
    }
    this.tRoomRichText.node.stopAllActions();
    this.tRoomRichText.node.scale = 1;
    this.progressLine.active = stage === ON_GOING;
    this.fitStrip(stage === ON_REWARD);
    if (stage === ON_REWARD) this.#showReady();
    else {
      if (stage === ON_GOING) this.#showCollecting();
      if (stage === ON_NOW_END) this.#showRoomEnd();
      if (stage === ON_ALL_END) this.#showEnd();
      this.tNextRoomRichText.node.color = BLUE;
      this.infoBgSpr.frame = frame('tb_blue_bg');
      if (stage !== ON_ALL_END) this.tNextRoomRichText.text = this.m_nextRoomTipStr;
    }
    this.m_stageValue = stage;
  }

  #showReady() {
    const line = this.tRoomRichText;
    line.node.active = true;
    line.text = '立即进行抽奖';
    line.node.runAction(forever(sequence(scaleTo(0.5, 1.2), scaleTo(0.5, 1))));
    this.tNextRoomRichText.node.color = PINK;
    this.tNextRoomRichText.text = this.m_nextRoomTipStr;
    this.infoBgSpr.frame = frame('tb_red_bg');
    this.setCountRichText(0);
    this.sprTipsBg.active = false;
    this.#jumpTo(0);
    this.loopNode.active = true;
    this.#effect.ShowEffect(() => {
      this.#jumpTo(HIDDEN_X);
      this.#slideTo(HIDDEN_X);
    });
  }

  #showCollecting() {
    this.tRoomRichText.node.active = false;
    this.setCountRichText(this.cache.shengyuGunCount);
    this.#leaveReady();
  }

  #showRoomEnd() {
    this.tRoomRichText.text = '本房间话费已领完';
    this.m_nextRoomTipStr = '下一个房间可领更多话费';
    this.sprTipsBg.active = false;
    this.#leaveReady();
  }

  #showEnd() {
    this.tRoomRichText.text = '敬请期待后续抽奖';
    this.tNextRoomRichText.node.active = false;
    this.sprTipsBg.active = false;
    this.#leaveReady();
  }

  #leaveReady() {
    this.#jumpTo(HIDDEN_X);
    this.loopNode.active = false;
    this.#effect.HideEffect();
    this.infoBgSpr.node.scale = 1;
  }

  setCountRichText(count: number) {
    this.sprTipsBg.active = true;
    this.tcountRichText.text = count;
    this.sprTipsBg.setSize(this.tcountRichText.node.width + BUBBLE.margin, BUBBLE.height);
  }

  // touches

  onClickHandler() {
    this.PlayBtnClickEffect();
    this.node.active = true;
    if (this.node.x > 0) {
      this.#slideIn();
    } else if (this.m_stageValue === ON_REWARD) this.onShowCallFellLottery();
    else this.#slideTo(HIDDEN_X);
  }

  /** Opens the prize wheel. Plays a sound only if `button` is given. */
  onShowCallFellLottery(button?: Button) {
    if (button) this.PlayBtnClickEffect();
    openPanel(KyUIIDDefine.FISHING_UITYPE_ROOM_CALLFELL_LOTTERY);
  }

  // position of the strip

  #jumpTo(x: number) {
    this.node.stopAllActions();
    this.node.x = x;
  }

  #slideTo(x: number) {
    this.node.stopAllActions();
    this.node.runAction(moveTo(SLIDE_SECONDS, x, this.node.y, quadraticOut));
  }

  #slideIn() {
    if (this.cache.state === ON_GOING) this.#drawProgress();
    this.#slideTo(0);
    this.times = SHOWN_SECONDS;
  }

  override update(dt: number) {
    // moves the bubble to the right, so that it doesn't cover the menu
    const beyond = Math.max(this.sprTipsBg.width - WIDEST_END, 0);
    this.sprTipsBg.x = (1 - this.node.x / HIDDEN_X) * beyond - HIDDEN_X - BUBBLE.side;
    this.arrow.angle = this.node.x > 0 ? 0 : 180;
    if (this.times <= 0) return;
    this.times -= dt;
    if (this.times <= 0 && this.m_stageValue !== ON_REWARD && this.node.x < HIDDEN_X) this.#slideTo(HIDDEN_X);
  }
}
