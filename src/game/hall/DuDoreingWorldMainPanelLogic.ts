import {
  type Button,
  backOut,
  call,
  DOUBLE_TAP_SECONDS,
  escapeMarkup,
  host,
  type Label,
  moveTo,
  type RichText,
  type SceneNode,
  type Sprite,
  sequence,
} from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyAnimationUtils } from '../../framework/panels/KyAnimationUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import type { PlainPanel } from '../../framework/panels/ShownPanel.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import { wechat } from '../../framework/wechat.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { fullScreenPanels } from '../core/fullScreenPanels.ts';
import { CLOSED, NOT_YET, openPanel } from '../core/openPanel.ts';
import { tableLogic, toast } from '../core/shortcuts.ts';
import { canPayFirst } from '../data/canPayFirst.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { leftReliefTimes } from '../messages/leftReliefTimes.ts';
import { appear } from '../widgets/frames/index.ts';
import type { PlayerPicture } from '../widgets/PlayerPicture.ts';
import { playerName } from '../widgets/playerName.ts';
import { showVipBadge } from '../widgets/showVipBadge.ts';
import type { HallRedPoints } from './HallRedPoints.ts';
import { planeMoves, starEntryMoves, startLightMoves } from './mainPanelMoves.ts';
import { isRankingOpen, markActivitySeen, RELIEF_LIMIT } from './redPointChecks.ts';

/** Id of the product that is offered as the first purchase. */
const FIRST_PACK = 1;

const DOCK_WIDTH = 730;
const STAR_STRIP = { in: 240, out: 350, y: 18 };

/** Main panel of the hall. Shows the player and their plane, and has the buttons that open all other panels. */
export class DuDoreingWorldMainPanelLogic extends KyUILogic {
  static override readonly className: string = 'DuDoreingWorldMainPanelLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_MAIN;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPANEL_ZORDER;

  // set by the template; the first four nodes are hidden while a full-screen panel is open
  playerInfoNode!: SceneNode;
  menuBottomNode!: SceneNode;
  quickBegainBtn!: SceneNode;
  selfZaderuveNode!: SceneNode;

  nickName!: RichText;
  picture!: PlayerPicture;
  vipSprite!: Sprite;
  vipLabel!: Label;
  btnAuthor!: SceneNode;

  moreNode!: SceneNode;
  moreMenu!: SceneNode;

  firstChargeBtn!: SceneNode;
  specialChargeBtn!: SceneNode;
  btnActivity!: SceneNode;
  btnRank!: SceneNode;
  btnInvite!: SceneNode;
  btnMission!: SceneNode;
  starEnterRoomNode!: SceneNode;
  starRoomEnterBtnBgNode!: SceneNode;
  vipBtnNode!: SceneNode;
  serviceBtn!: SceneNode;
  /** Buttons of the bottom menu, from left to right. */
  dockButtons!: readonly SceneNode[];

  starNode!: SceneNode;
  starArrowNode!: SceneNode;
  starPlate!: SceneNode;
  startGameLightArr!: readonly SceneNode[];

  redPoints!: HallRedPoints;

  #isReliefRequested = false;

  override onLoad() {
    super.onLoad();
    // sets the icons of the rage items before a window shows them
    TDicDatdaManager.getInstance().onChangeSkillRes();
    this.#listen();
    this.#showPlayer();
    this.gamePlayerShopPurchaseResponder();
    this.#hideUnavailableButtons();
    this.selfZaderuveNode.runAction(planeMoves);
    this.starRoomEnterBtnBgNode.runAction(starEntryMoves);
  }

  #listen() {
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.sendRemove);
    this.hear(KyEventType.EVENT_UI_REMOVE_VIEW, this.HandleRemoveUI);
    this.hear(KyEventType.EVENT_MAIN_UI_REMOVE_VIEW, this.hideActiveView);
    this.hear(KyEventType.EVENT_MAIN_UI_REMOVE_VIEW_2, this.hideActiveView_2);
    this.hear(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS, this.HandleReconnectSuccess);
    this.hear(ZbNetCommond.CS_MSG_GAME_SHOP_PURCHASE, this.gamePlayerShopPurchaseResponder);
    this.hear(DuDoreingEvent.EVENT_WORLD_WECHATAUTHOR_RESULT, this.HandleHideAuthorBtn);
  }

  /** Called when the panel opens, and each time it is shown again. */
  override onEnable() {
    const table = tableLogic();
    if (table.IsKickOutToLobby()) {
      table.SetKickOutToLobby(false);
      toast('长时间未操作，已帮您返回大厅！');
    }
  }

  override start() {
    KyNetFishingSender.sendEnterMainSceneReq();
    Ky.KyGameWorld.GetAudioComponent().PlayMusic(DuDoreingResPath.Music_Lobby);

    this.#slideStars(STAR_STRIP.in);
    for (const [i, light] of this.startGameLightArr.entries()) light.runAction(startLightMoves[i]);
  }

  HandleReconnectSuccess() {
    this.#showPlayer();
    this.gamePlayerShopPurchaseResponder();
  }

  // the player

  #showPlayer() {
    const { nick_name, head_image } = TPlayerInfo.getInstance().getPlayerVo();
    this.#showName(nick_name);
    this.picture.show(head_image);
  }

  #showName(name: string) {
    this.nickName.text = `<b>${escapeMarkup(playerName(name))}</b>`;
  }

  /** Called when the player has allowed the mini-game to use their name and picture. */
  HandleHideAuthorBtn() {
    this.btnAuthor.active = false;
    this.#showName(KyAppDefine.strTempPlayerName);
    this.picture.show(KyAppDefine.strPlayerAvatar);
  }

  /** Updates the VIP level and the offer for the first purchase. */
  gamePlayerShopPurchaseResponder() {
    const { vip_level } = TPlayerInfo.getInstance().getPlayerVo();
    this.vipLabel.text = vip_level;
    showVipBadge(this.vipSprite, vip_level);
    if (!TPlayerInfo.getInstance().getPlayerBuyItemById(FIRST_PACK)) return;
    this.firstChargeBtn.active = false;
    this.specialChargeBtn.active = host.system !== 'ios';
  }

  #hideUnavailableButtons() {
    const hide = (...nodes: SceneNode[]) => {
      for (const node of nodes) node.active = false;
    };
    if (host.system === 'ios') hide(this.firstChargeBtn, this.specialChargeBtn, this.vipBtnNode);
    if (KyAppDefine.gameVerifyRelease) {
      hide(this.btnActivity, this.btnRank, this.btnInvite, this.btnMission, this.starEnterRoomNode);
    }
    const isKnown = TPlayerInfo.getInstance().getPlayerVo().getPlayerWechatAuthored();
    if (isKnown || host.kind === 'app') hide(this.btnAuthor);
    if (host.kind === 'web' || KyAppDefine.IsHWApk()) hide(this.serviceBtn);
    const dock = this.dockButtons.filter(({ active }) => active);
    for (const [i, button] of dock.entries())
      button.x = (i - (dock.length - 1) / 2) * (DOCK_WIDTH / dock.length);
  }

  // visibility

  get #parts() {
    return [this.playerInfoNode, this.menuBottomNode, this.quickBegainBtn, this.selfZaderuveNode];
  }

  hideActiveView() {
    for (const part of this.#parts) part.active = false;
  }

  hideActiveView_2() {
    this.node.active = false;
  }

  HandleRemoveUI(_event: number, uiType: KyUIIDDefine) {
    if (!fullScreenPanels.includes(uiType)) return;
    const isCovered = !this.node.active || this.#parts.some(({ active }) => !active);
    for (const part of this.#parts) part.active = true;
    this.node.active = true;
    if (!isCovered) return;
    this.node.stopAllActions();
    appear(this.node);
  }

  // buttons

  OnClickEnterRoom() {
    this.PlayBtnClickEffect();
    openPanel(KyUIIDDefine.FISHING_UITYPE_WORLD_CHOOSE_ROOM);
  }

  onClickPlayerInfo() {
    this.PlayBtnClickEffect();
    openPanel(KyUIIDDefine.FISHING_UITYPE_PLAYER_INFO);
  }

  onClickAuthorBtn() {
    this.PlayBtnClickEffect();
    openPanel(KyUIIDDefine.FISHING_UITYPE_WORLD_AUTHOR_PANEL);
  }

  OnClickMail() {
    this.PlayBtnClickEffect();
    openPanel(KyUIIDDefine.FISHING_UITYPE_WORLD_MIAL_VIEW);
  }

  onClickGift(_button: Button, kind: string) {
    this.PlayBtnClickEffect();
    if (kind === 'first') this.#openFirstCharge();
    else openPanel(KyUIIDDefine.FISHING_UITYPE_WORLD_GIFT);
  }

  #openFirstCharge() {
    const canPay = canPayFirst();
    if (canPay) openPanel(KyUIIDDefine.FISHING_UITYPE_WORLD_FIRSTCHARGE);
    else toast(canPay === undefined ? CLOSED : '首充已经购买过！');
  }

  onClickActivity() {
    this.PlayBtnClickEffect();
    markActivitySeen();
    this.redPoints.HandleGetActivityServerData();
    openPanel(KyUIIDDefine.FISHING_UITYPE_WORLD_ACTIVITY);
  }

  onClickRankActivity() {
    if (isRankingOpen()) openPanel(KyUIIDDefine.FISHING_UITYPE_WORLD_HEGEMONY_RANK);
    else toast(NOT_YET);
  }

  onClickInviteBtn() {
    this.PlayBtnClickEffect();
    openPanel(KyUIIDDefine.FISHING_UITYPE_WORLD_INVITE);
  }

  OnClickMission() {
    this.PlayBtnClickEffect();
    openPanel(KyUIIDDefine.FISHING_WORLD_ACTIVE_MISSION);
  }

  HandleClickEnterStarRoom() {
    this.PlayBtnClickEffect();
    openPanel(
      KyUIIDDefine.FISHING_UITYPE_CHECK_ENTER_STAR_TREASURE_ROOM,
      DuDoreingRoomType.ROOM_STAR_TREASURE,
    );
  }

  onClickVip() {
    this.PlayBtnClickEffect();
    openPanel(KyUIIDDefine.FISHING_UITYPE_VIP_INFO);
  }

  onClickBottomHandler(_button: Button, kind: string) {
    this.PlayBtnClickEffect();
    const isClosed =
      (kind === 'exchange' && KyAppDefine.gameVerifyRelease) || (kind === 'shop' && host.system === 'ios');
    const panels: Record<string, PlainPanel> = {
      bag: KyUIIDDefine.FISHING_UITYPE_COMMON_BAG,
      exchange: KyUIIDDefine.FISHING_UITYPE_COMMON_EXCHANGE,
      shop: KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP,
    };
    if (isClosed) toast(CLOSED);
    else openPanel(panels[kind]);
  }

  /** Opens the settings if `kind` is "setting", and the customer service otherwise. */
  onSettingClickHandler(_button: Button, kind: string) {
    this.PlayBtnClickEffect();
    if (kind === 'setting') openPanel(KyUIIDDefine.FISHING_UITYPE_COMMON_SETTING);
    else if (host.kind === 'app') openPanel(KyUIIDDefine.FISHING_UITYPE_COMMON_SERVER);
    else if (host.kind === 'wechat') wechat().openCustomerServiceConversation?.({});
  }

  onClickNotice() {
    this.PlayBtnClickEffect();
    openPanel(KyUIIDDefine.FISHING_UITYPE_WORLD_NOTICE, false);
  }

  ClickOpenDailySign() {
    openPanel(KyUIIDDefine.FISHING_UITYPE_WORLD_DAILY_SIGN);
  }

  OnClickGetRelife() {
    if (this.#isReliefRequested) return;
    if (TPlayerInfo.getInstance().getPlayerMoney() >= RELIEF_LIMIT) {
      toast('金币数量大于1000，无法领取救济金！');
      return;
    }
    // null if the number is not known yet; `leftReliefTimes` then asks the server
    const left = leftReliefTimes();
    if (left === 0) toast('今日救济金已领完！');
    else if (left !== null && left > 0) this.#takeRelief();
    else if (left !== null) KyGameUtils.FishError('Ky', `the server reports ${left} remaining reliefs`);
  }

  /**
   * Requests relief gold. For a moment afterwards, `OnClickGetRelife` ignores taps, because a second request would
   * cause an error message.
   */
  #takeRelief() {
    KyNetFishingSender.SendGetUserReliefMoney();
    this.#isReliefRequested = true;
    this.scheduleOnce(() => {
      this.#isReliefRequested = false;
    }, DOUBLE_TAP_SECONDS);
  }

  // the menu behind "more"

  onMoreClickHandler() {
    this.PlayBtnClickEffect();
    this.moreMenu.stopAllActions();
    this.moreNode.active = true;
    KyAnimationUtils.ScaleToShow2(this.moreMenu);
  }

  CloseMoreMenu() {
    this.moreMenu.stopAllActions();
    const closed = call(() => {
      this.moreNode.active = false;
    });
    KyAnimationUtils.ScaleToHide(this.moreMenu, 0, closed);
  }

  // the strip of the star players

  onStarClickHandler() {
    this.PlayBtnClickEffect();
    const isOut = this.starNode.x >= STAR_STRIP.out;
    if (isOut) this.starPlate.active = true;
    this.#slideStars(isOut ? STAR_STRIP.in : STAR_STRIP.out);
  }

  /** Slides the strip of star players onto the screen or off it, then turns its arrow around. */
  #slideStars(x: number) {
    const arrived = call(() => {
      const isOut = x === STAR_STRIP.out;
      this.starArrowNode.scaleX = isOut ? -0.9 : 0.9;
      this.starPlate.active = !isOut;
    });
    this.starNode.stopAllActions();
    this.starNode.runAction(sequence(moveTo(0.3, x, STAR_STRIP.y, backOut), arrived));
  }
}
