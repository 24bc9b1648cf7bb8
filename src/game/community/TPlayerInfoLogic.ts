/*
 * Fills the profile once, when it loads, from the player data that `TPlayerInfo` holds. In the
 * WeChat mini-game it may then ask for the permission to read the name and picture: `getSetting`
 * answers later, and if the permission is missing, `nodeAuthor` and the `GrantButton` over it
 * appear together. The result arrives as an event, after which the name and picture are drawn
 * again and the `GrantButton` is closed. It is also closed when the panel is destroyed.
 */
import {
  bold,
  escapeMarkup,
  host,
  type Label,
  type RichText,
  type SceneNode,
  type Sprite,
} from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { wechat } from '../../framework/wechat.ts';
import { KyPlatformUtils } from '../../platform/KyPlatformUtils.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import type { PlayerPicture } from '../widgets/PlayerPicture.ts';
import { playerName } from '../widgets/playerName.ts';
import { showVipBadge } from '../widgets/showVipBadge.ts';
import { GrantButton } from './GrantButton.ts';

const HEIGHT = 110;
/**
 * Comes to 240. `GrantButton.open` gets this and `HEIGHT`, so both have to fit the place of
 * `nodeAuthor` in the template.
 */
const TOP = HEIGHT + 130;

/** The player's profile. */
export class TPlayerInfoLogic extends KyUILogic {
  static override readonly className: string = 'TPlayerInfoLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_PLAYER_INFO;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  nameRichText!: RichText;
  idRichText!: RichText;
  coinLabel!: Label;
  diamondsLabel!: Label;
  ticketLabel!: Label;
  picture!: PlayerPicture;
  vipSpr!: Sprite;
  /** Button that asks the mini-game's host for the player's name and picture again. */
  nodeAuthor!: SceneNode;

  readonly m_playerVo = TPlayerInfo.getInstance().getPlayerVo();
  readonly getInfoBtn = new GrantButton();

  override onLoad() {
    super.onLoad();
    const { nick_name, uid, gold, diamond, vip_level, head_image } = this.m_playerVo;
    // The label reads markup, so the name is escaped before `bold` adds its own. Otherwise a name
    // with markup characters could change how the text is drawn.
    this.nameRichText.text = bold(escapeMarkup(playerName(nick_name)));
    this.idRichText.text = bold(escapeMarkup(`编号：${uid}`));
    this.coinLabel.text = gold;
    this.diamondsLabel.text = diamond;
    this.ticketLabel.text = TPlayerInfo.getInstance().getTicketValue();
    showVipBadge(this.vipSpr, vip_level);
    this.picture.show(head_image);
    this.nodeAuthor.active = false;
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.sendRemove);
    // The listener for the result and the check of the permission below are set up only if this
    // flag is true.
    if (!this.m_playerVo.getPlayerWechatAuthored()) return;
    const { EVENT_WORLD_WECHATAUTHOR_RESULT } = DuDoreingEvent;
    this.hear(EVENT_WORLD_WECHATAUTHOR_RESULT, this.HandleAuthorResult);
    if (host.kind === 'wechat') this.#askAgain();
  }

  /** Shows the button `nodeAuthor` if the mini-game has lost the permission to read the player's name and picture. */
  #askAgain() {
    wechat().getSetting({
      success: ({ authSetting }) => {
        // The answer can come after the panel has been destroyed. Without the check of `isValid`,
        // a `GrantButton` would then open that `onDestroy` can no longer close.
        if (!this.isValid || authSetting['scope.userInfo']) return;
        this.nodeAuthor.active = true;
        this.getInfoBtn.open(TOP, HEIGHT, () => {
          this.nodeAuthor.active = false;
        });
      },
    });
  }

  /**
   * Takes the new name and picture from `KyAppDefine`, not from `m_playerVo`, which `onLoad` used.
   */
  HandleAuthorResult() {
    this.nodeAuthor.active = false;
    this.nameRichText.text = bold(escapeMarkup(playerName(KyAppDefine.strTempPlayerName)));
    this.picture.show(KyAppDefine.strPlayerAvatar);
    this.getInfoBtn.close();
  }

  onClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    // Any value other than 'close' copies the player's id to the clipboard.
    if (data === 'close') this.close();
    else KyPlatformUtils.SetClipboard(String(this.m_playerVo.uid));
  }

  /** Only plays a sound. The invisible `GrantButton` over this button requests the player's name and picture. */
  onClickUserAuthor() {
    this.PlayBtnClickEffect();
  }

  override onDestroy(bNotReleaseRes = false) {
    // Runs even if the button was never opened or `HandleAuthorResult` has closed it before, so
    // `close` has to allow such calls.
    this.getInfoBtn.close();
    super.onDestroy(bNotReleaseRes);
  }
}
