import {
  type Button,
  call,
  contains,
  delay,
  type Label,
  moveTo,
  type Point,
  type RichText,
  type SceneNode,
  sequence,
} from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { TouchPhase } from '../../framework/events/TouchPhase.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { currentRoom, mainPlayer, toast } from '../core/shortcuts.ts';
import { emGameGuideType } from '../data/emGameGuideType.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { isGold } from '../data/isGold.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { leftReliefTimes } from '../messages/leftReliefTimes.ts';
import { frame, show } from '../widgets/frames/index.ts';
import type { BankruptStrip } from './BankruptStrip.ts';
import type { BetCell } from './BetCell.ts';
import { hasSeenGuide, markGuideSeen } from './guides.ts';
import { RoomPanel } from './RoomPanel.ts';

/** Id of the prize "phone credit of 10元" in the prize exchange. */
const PHONE_BILL = 102;
const HINT_SECONDS = 3;
/** Offset that moves the controls out of the screen while the player's plane flies in. */
const HIDDEN_OFFSET = -200;
const SLIDE_SECONDS = 0.4;
/** Distance from the lower edge of the screen to the bet button. The guide for new players points there. */
const GUIDED_HEIGHT = 30;

/** The bar at the lower edge of a room: gold, tickets, the bet, and the switch for automatic fire. */
export class KyUIRoomDownUILogic extends RoomPanel {
  static override readonly className: string = 'KyUIRoomDownUILogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_ROOM_MAINUI_CENTER_DOWN;
  override nViewType = KyUIViewType.UI_VIEWTYPE_FIXED;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_ROOMMAINUI;

  // set by the template
  /** The bar, without the switch for automatic fire. */
  moveNode!: SceneNode;
  /** Holds the switch for automatic fire, at the side of the screen. */
  sideNode!: SceneNode;
  btnAddGunBetValue!: Button;
  /** Opens and closes the list of bets. */
  btnDiscGunBetValue!: Button;
  playerMoneyLabel!: Label;
  playerLotteryLabel!: Label;
  gunBetLabel!: Label;
  /** The list of bets with its title. */
  changeBetNode!: SceneNode;
  /** The list of bets without its title. It grows upwards. */
  betLayoutBg!: SceneNode;
  betTitleNode!: SceneNode;
  bankruptStrip!: BankruptStrip;
  nodeZadEruveTips!: SceneNode;
  getRewardText!: RichText;

  /** True while automatic fire is suspended. */
  bAutoShotFlag = false;
  /** The bets of the room. `changeBetValueBtnArr` has a cell for each of them. */
  roomBetValueArr: readonly number[] = [];
  readonly changeBetValueBtnArr: BetCell[] = [];
  /** Number of tickets that players exchange for 10 yuan of phone credit. */
  nRedPackGuideNum = 13_000;
  bInEnterGameAction = false;

  override onLoad() {
    const price = TDicDatdaManager.getInstance().getDicExchangeVoById(PHONE_BILL)?.need_items[0];
    if (price) this.nRedPackGuideNum = price.item_count;
    super.onLoad();
    this.nodeZadEruveTips.active = false;
    this.changeBetNode.active = false;
    this.#showAmounts();
    this.HandleChangeShotButton();
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_ENTERROOM, this.EnterRoomMainLogic);
    this.hear(DuDoreingEvent.EVENT_UI_FSIHING_GUNINDEX_CHANGE_NOTICE, this.HandleGunBetChange);
    this.hear(KyEventType.EVENT_MONEY_DATA_CAHNGE, this.HandleMoneyChange);
    this.hear(DuDoreingEvent.EVENT_ROOM_MAX_GUN_INDEX_CHANGE, this.HandleMaxBetChange);
    this.hear(DuDoreingEvent.EVENT_NOTICE_UI_CHANGE_MAINUI_GUNVALUE, this.ToggleBetChooser);
    this.hear(DuDoreingEvent.EVENT_UI_TOUCHVIEW_LOGIC_TOUCHEVENT, this.HandleTouch);
    this.hear(DuDoreingEvent.EVENT_NOTICE_UI_CHANGE_SHOT_BUTTON, this.HandleChangeShotButton);
    this.hear(DuDoreingEvent.EVENT_GUIDE_SETAUTOSHOT_GUIDE, this.HandleSetAutoShot);
    this.hear(DuDoreingEvent.EVENT_GUIDE_STARTCHANGEGUN_GUIDE, this.StartBetGuide);
    this.hear(DuDoreingEvent.EVENT_ROOM_SHOW_BANKRUPT, this.HandleBankrupt);
    this.hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_BEGIN, this.EnterRoomAnimationBegin);
    this.hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_END, this.EnterRoomAnimationEnd);
  }

  // the bets

  EnterRoomMainLogic() {
    const tables = TDicDatdaManager.getInstance();
    const room = currentRoom();
    this.roomBetValueArr = tables.GetRoomBetArr(room);
    for (const { node } of this.changeBetValueBtnArr.splice(0)) node.destroy();
    if (this.roomBetValueArr.length === 0) {
      KyGameUtils.FishError('Ky', 'EnterRoomMainLogic error!');
      return;
    }
    for (const [index, bet] of this.roomBetValueArr.entries()) this.#addBet(bet, index);
    this.HandleMaxBetChange(0, 0, mainPlayer()?.GetMaxGunBetValue() ?? 0);
    this.#showAmounts();
    this.gunBetLabel.text = mainPlayer()?.CurrentBetValue() ?? '';
  }

  #addBet(bet: number, index: number) {
    const node = Ky.KyGameWorld.GetResourceComponent()
      .GetPrefabByName('fishing_room_change_bet_cell')
      ?.build();
    const cell = node?.getComponent<BetCell>('BetCell');
    if (!cell) return;
    cell.betValueLabel.text = bet;
    cell.button.addClick(this, 'HandleChangeBet', String(index));
    this.betLayoutBg.addChild(cell.node);
    this.changeBetValueBtnArr.push(cell);
  }

  /** Shows the unlocked bets. The room's lowest bet is always shown. */
  HandleMaxBetChange(_event: number, _nMaxIndex: number, nMaxBet: number) {
    const [lowest] = this.roomBetValueArr;
    for (const [place, { node }] of this.changeBetValueBtnArr.entries()) {
      node.active = this.roomBetValueArr[place] <= Math.max(nMaxBet, lowest);
    }
  }

  HandleGunBetChange(_event: number, nSeatID: number, nBet: number) {
    if (nSeatID !== mainPlayer()?.GetSeatID()) return;
    this.gunBetLabel.text = nBet;
    for (const [place, cell] of this.changeBetValueBtnArr.entries()) {
      cell.chooseMark.active = this.roomBetValueArr[place] === nBet;
    }
  }

  OnShowBetChangeUI() {
    this.PlayBtnClickEffect();
    this.ToggleBetChooser();
  }

  ToggleBetChooser() {
    show(this.changeBetNode, !this.changeBetNode.active, 0.12);
  }

  /** Closes the list of bets when the player taps beside it. */
  HandleTouch(_event: number, phase: TouchPhase, place: Point) {
    if (phase !== TouchPhase.TOUCH_ENDED || !this.changeBetNode.active) return;
    const { betLayoutBg: list } = this;
    if (!contains(list.box, list.toLocal(place))) this.ToggleBetChooser();
  }

  HandleChangeBet(_button: Button, index: string) {
    this.PlayBtnClickEffect();
    KyNetFishingSender.SendChangeBetIndexReq(this.roomBetValueArr[Number(index)]);
    this.ToggleBetChooser();
  }

  /** Closes the list of bets, and starts the guide for bets. */
  StartBetGuide() {
    const { guideTypeGunValue } = emGameGuideType;
    const room = currentRoom();
    const isReady = room === DuDoreingRoomType.ROOM_1 && this.changeBetValueBtnArr.length > 0;
    if (!isReady || hasSeenGuide(guideTypeGunValue)) return;
    this.changeBetNode.active = false;
    const { x } = this.btnDiscGunBetValue.node.toWorld({ x: 0, y: 0 });
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_NEWGUIDE, [
      guideTypeGunValue,
      { x, y: GUIDED_HEIGHT },
    ]);
    markGuideSeen(guideTypeGunValue);
  }

  // the player's gold and tickets

  #showAmounts() {
    const player = TPlayerInfo.getInstance();
    this.playerMoneyLabel.text = player.getPlayerMoney();
    this.playerLotteryLabel.text = player.getTicketValue();
  }

  HandleMoneyChange(_event: number, nItemType: number) {
    this.#showAmounts();
    if (nItemType === ITEM_ID.TICKET) this.#showTicketHint();
    if (isGold(nItemType) && this.#canAffordLowestBet) this.bankruptStrip.hide();
  }

  get #canAffordLowestBet() {
    return TPlayerInfo.getInstance().getPlayerMoney() >= this.roomBetValueArr[0];
  }

  /** Shows new players how many more tickets they need for phone credit. */
  #showTicketHint() {
    const player = TPlayerInfo.getInstance();
    const tickets = player.getTicketValue();
    const limit = KyAppDefine.nLimitGuideLottery;
    const isNew = player.getPlayerVo().getHistoryTotalLiquan() <= limit;
    if (!isNew || tickets >= Math.min(this.nRedPackGuideNum, limit)) return;
    const missing = this.nRedPackGuideNum - tickets;
    this.getRewardText.text = `<b>再击落<color=#FEF500>${missing}</c>奖券即可</b><br/><b>兑换<color=#FEF500>10元话费</b>`;
    const { nodeZadEruveTips: hint } = this;
    hint.active = true;
    hint.stopAllActions();
    hint.runAction(
      sequence(
        delay(HINT_SECONDS),
        call(() => {
          hint.active = false;
        }),
      ),
    );
  }

  // automatic fire

  OnClickChangeAutoShotFlag() {
    this.PlayBtnClickEffect();
    this.#setAutoShotFlag(!this.bAutoShotFlag);
  }

  HandleSetAutoShot(_event: number, bAuto: boolean) {
    this.#setAutoShotFlag(!bAuto);
  }

  #setAutoShotFlag(bSuspended: boolean) {
    this.bAutoShotFlag = bSuspended;
    sendEvent(DuDoreingEvent.EVENT_CHANGE_AUTO_SHOT_FLAG, bSuspended);
    this.#drawAutoShot();
  }

  /** Called when the plane has suspended or resumed automatic fire. */
  HandleChangeShotButton() {
    this.bAutoShotFlag = Fish.GetCurrentGameRoot().GetFishShotManagerCtrl().bSuspendAutoShoot;
    this.#drawAutoShot();
  }

  #drawAutoShot() {
    const name = `zaderuve_room_ui_changeBet_${this.bAutoShotFlag ? 'auto' : 'closeAuto'}`;
    this.btnAddGunBetValue.frames = { normal: frame(`${name}_normal`), pressed: frame(`${name}_select`) };
  }

  // players without gold

  /** Offers relief gold, unless the player can afford a shot again. */
  HandleBankrupt() {
    if (this.#canAffordLowestBet) return;
    this.changeBetNode.active = false;
    this.#offerRelief();
    this.bankruptStrip.show();
  }

  /** Called when the player taps the button for relief gold. */
  OnClickRelief() {
    this.PlayBtnClickEffect();
    if (this.#offerRelief() === 0) toast('今日救济金次数已用完！');
  }

  /** Offers relief gold, if any is left today. Returns how many times the player can get it; null if unknown. */
  #offerRelief() {
    const times = leftReliefTimes();
    if (times) sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_ROOM_BANKRUPT, times);
    return times;
  }

  // entry of the player's plane

  EnterRoomAnimationBegin() {
    this.bInEnterGameAction = true;
    this.moveNode.y = HIDDEN_OFFSET;
    this.sideNode.x = HIDDEN_OFFSET;
  }

  EnterRoomAnimationEnd() {
    if (!this.bInEnterGameAction) return;
    this.bInEnterGameAction = false;
    for (const node of [this.moveNode, this.sideNode]) node.runAction(moveTo(SLIDE_SECONDS, 0, 0));
  }
}
