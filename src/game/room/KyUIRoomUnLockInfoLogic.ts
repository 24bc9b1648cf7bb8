import {
  type Button,
  call,
  delay,
  fadeIn,
  fadeOut,
  forever,
  type Label,
  moveTo,
  type ProgressBar,
  type SceneNode,
  type Sprite,
  sequence,
} from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type {
  PBCsRoomPayPaoLevelUpResMsg,
  PBCsRoomPlayerHitBroadMsg,
  PBUnlockPaoBeiItem,
  PbCsGameEnterRoomResMsg,
} from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { mainPlayer, tableLogic, toast } from '../core/shortcuts.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { frame } from '../widgets/frames/index.ts';
import { isBetLocked } from './isBetLocked.ts';

const { FISHING_UITYPE_ROOM_CANNON_UNLOCK } = KyUIIDDefine;

const FULL = 100;
const SLIDE_SECONDS = 0.3;
const SHOWN_SECONDS = 5;
const SHOWN_X = 90;
const HIDDEN_X = 600;

/** Round button at the edge of the screen. Shows the next bet, and how close the player is to unlocking it. */
export class KyUIRoomUnLockInfoLogic extends KyUILogic {
  static override readonly className: string = 'KyUIRoomUnLockInfoLogic';

  // set by the template
  moveNode!: SceneNode;
  progressLabel!: Label;
  nexGunValueLabel!: Label;
  shotProgress!: ProgressBar;
  titleSpr!: Sprite;
  /** The text "tap for details". Hidden when the next bet can be unlocked, because a tap then unlocks it. */
  detailsHint!: SceneNode;
  lightSpr!: SceneNode;

  /** The bets that players unlock one after the other. Empty until the player has entered the room. */
  unLockGunCfg: PBUnlockPaoBeiItem[] = [];
  totalShotGold = 0;
  currentIndex = -1;
  currentGunCfg: PBUnlockPaoBeiItem | null = null;
  bEnable = false;
  currentProgressPersent = -1;
  /** True while the information about the next bet is visible or slides in. */
  bFaceLeft = false;

  override onLoad() {
    this.node.active = false;
    if (KyAppDefine.gameVerifyRelease) return;
    this.hear(ZbNetCommond.CS_MSG_GAME_ENTER_ROOM, this.HandleEnterRoom);
    this.hear(ZbNetCommond.CS_MSG_ROOM_BROAD_HIT, this.HandleHit);
    this.hear(ZbNetCommond.CS_MSG_ROOM_PAY_PAO_LEVEL_UP, this.HandleUnlocked);
    this.hear(KyEventType.EVENT_SHOP_PURCHASE_MESSAGE, this.HandleVipLevelUp);
    this.hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_END, this.#slideIn);
  }

  HandleEnterRoom(_event: number, message: PbCsGameEnterRoomResMsg) {
    if (message.room_type === DuDoreingRoomType.ROOM_STAR_TREASURE) {
      this.#enable(false);
      return;
    }
    this.totalShotGold = message.total_fire_gold;
    this.unLockGunCfg = message.unlock_paobei_cfg;
    this.#chooseNext();
    this.#drawProgress(false);
  }

  HandleHit(_event: number, { total_fire_gold }: PBCsRoomPlayerHitBroadMsg) {
    this.totalShotGold = total_fire_gold;
    this.#drawProgress(true);
  }

  #enable(isEnabled: boolean) {
    this.bEnable = isEnabled;
    this.node.active = isEnabled;
  }

  #chooseNext() {
    const list = this.unLockGunCfg;
    this.currentIndex = list.findIndex(isBetLocked);
    this.currentGunCfg = list[this.currentIndex] ?? null;
    this.#enable(this.currentGunCfg !== null);
    this.nexGunValueLabel.text = this.currentGunCfg?.paobei ?? '';
  }

  /** Shows the progress in percent. It is always 0 for bets that only a VIP level unlocks. */
  #drawProgress(mayslide: boolean) {
    if (!this.bEnable || !this.currentGunCfg) return;
    const { unlock_cost } = this.currentGunCfg;
    const percent = unlock_cost > 0 ? Math.floor((FULL * this.totalShotGold) / unlock_cost) : 0;
    if (percent === this.currentProgressPersent) return;
    this.currentProgressPersent = percent;
    this.progressLabel.text = Math.min(percent, FULL);
    this.shotProgress.progress = Math.min(percent / FULL, 1);
    const isFull = percent >= FULL;
    this.titleSpr.frame = frame(isFull ? 'cannon_unlock_click' : 'cannon_unlock_txt');
    this.detailsHint.active = !isFull;
    this.lightSpr.active = isFull;
    if (isFull && mayslide) this.#slideIn();
  }

  #slideIn() {
    if (!this.bEnable) return;
    this.bFaceLeft = true;
    this.moveNode.active = true;
    this.moveNode.stopAllActions();
    this.moveNode.runAction(
      sequence(
        moveTo(SLIDE_SECONDS, SHOWN_X, 0),
        delay(SHOWN_SECONDS),
        call(() => this.#slideOut()),
      ),
    );
    this.lightSpr.stopAllActions();
    if (this.lightSpr.active) this.lightSpr.runAction(forever(sequence(fadeOut(0.5), fadeIn(0.5))));
  }

  #slideOut() {
    this.bFaceLeft = false;
    const hide = call((node) => {
      node.active = false;
    });
    this.moveNode.stopAllActions();
    this.moveNode.runAction(sequence(moveTo(SLIDE_SECONDS, HIDDEN_X, 0), hide));
    this.lightSpr.stopAllActions();
    this.lightSpr.opacity = 255;
  }

  /** `part` is "gun" for the button at the edge of the screen, and "bg" for the card that slides out beside it. */
  OnClickHandle(_button: Button | null, part: string) {
    this.PlayBtnClickEffect();
    if (this.currentProgressPersent >= FULL) KyNetFishingSender.SendLevelUpGunReq();
    else if (part === 'bg') {
      sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, FISHING_UITYPE_ROOM_CANNON_UNLOCK, this.unLockGunCfg);
    } else if (this.bFaceLeft) this.#slideOut();
    else this.#slideIn();
  }

  HandleUnlocked(_event: number, { pay_pao }: PBCsRoomPayPaoLevelUpResMsg) {
    toast(`成功解锁${pay_pao}炮倍`);
    TPlayerInfo.getInstance().getPlayerVo().pay_pao2 = pay_pao;
    this.#raiseHighestBet();
    this.#chooseNext();
    this.#drawProgress(true);
    tableLogic().ChangeMainPlayerGunCanUseMax();
  }

  /** Called when a purchase has raised the VIP level. A higher level can unlock bets. */
  HandleVipLevelUp() {
    this.#raiseHighestBet();
    this.#chooseNext();
    this.#drawProgress(false);
  }

  #raiseHighestBet() {
    const bet = TPlayerInfo.getInstance().getPlayerVo().pay_pao2;
    const index = TDicDatdaManager.getInstance().GetBetIndexByBetValue(bet);
    mainPlayer()?.SetMaxGunIndex(index, bet);
    sendEvent(DuDoreingEvent.EVENT_ROOM_MAX_GUN_INDEX_CHANGE, index, bet);
  }
}
