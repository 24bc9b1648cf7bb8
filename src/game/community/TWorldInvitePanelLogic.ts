/*
 * Draws the state of the player's invitations from the server data and sends the requests for the
 * two rewards: one for entering a friend's code, one for the coins of invited friends. The click
 * handlers only check and send. When a success event arrives, its handler writes the result into
 * the server data, and `SetInviteUI` draws everything again on `EVENT_UI_WORLD_INVITE_RESET`. The
 * other buttons copy or share the code and open further panels.
 */
import { host, type Label, type SceneNode, type TextBox } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyAnimationUtils } from '../../framework/panels/KyAnimationUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import type { PlainPanel } from '../../framework/panels/ShownPanel.ts';
import { KyPlatformUtils } from '../../platform/KyPlatformUtils.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { CLOSED, openPanel } from '../core/openPanel.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { toast } from '../core/shortcuts.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import type { KyUIOneRewardNodeLogic } from '../widgets/KyUIOneRewardNodeLogic.ts';
import { claimableCoins } from './inviteCoins.ts';

/**
 * Shows the player's invitation code and the rewards for invited friends. The player can also enter a friend's code.
 */
export class TWorldInvitePanelLogic extends KyUILogic {
  static override readonly className: string = 'TWorldInvitePanelLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_INVITE;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDINVITE_ZORDER;

  // set by the template
  labelMyCode!: Label;
  labelInviteManNum!: Label;
  labelCanGetDragon!: Label;
  nodeCoinsRedPoint!: SceneNode;
  nodeCodeRewardArr!: readonly KyUIOneRewardNodeLogic[];
  /** Parent of the caption, text field and button with which the player enters a friend's code. */
  codeEntry!: SceneNode;
  editBoxCode!: TextBox;
  btnInvite!: SceneNode;

  /**
   * Set by `SetInviteUI` together with the label, so `OnClickGetDragonCoin` decides by the number
   * that the player sees.
   */
  nCanGetDragonCoinNum = 0;
  /** The friend's invitation code that was last sent to the server. */
  #sentCode = '';

  override onLoad() {
    super.onLoad();
    this.labelMyCode.text = Fish.GetServerData().GetMyCode();
    const rewards = TDicDatdaManager.getInstance().getInviteItemArr();
    for (const [i, slot] of this.nodeCodeRewardArr.entries()) {
      // Slots without a reward are hidden: with two rewards, slots 0 and 1 are filled and the rest
      // disappear. Rewards beyond the last slot aren't shown.
      slot.node.active = i < rewards.length;
      if (i < rewards.length) slot.SetReward(rewards[i].item_id, rewards[i].item_count);
    }
    KyAnimationUtils.RunRedPointAct(this.nodeCoinsRedPoint);
    this.btnInvite.active = host.kind !== 'app';
    this.SetInviteUI();

    this.hear(DuDoreingEvent.EVENT_UI_WORLD_INVITE_RESET, this.SetInviteUI);
    this.hear(DuDoreingEvent.EVENT_UI_WORLD_INVITE_GETDRADONCOINS_SUCC, this.HandleGetCoinsSucc);
    this.hear(DuDoreingEvent.EVENT_UI_WORLD_INVITE_GETCODE_SUCC, this.HandleGetCodeSuss);
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.sendRemove);
  }

  /**
   * Can be called at any time, as it derives every part from the server data. The entry for a
   * friend's code disappears once the player has one, and the rewards for it are then marked as
   * received.
   */
  SetInviteUI() {
    const server = Fish.GetServerData();
    // A missing or empty code and the text '0' all become 0 and mean that the player has entered
    // no code. '1234' becomes 1234, so the player counts as invited.
    const isInvited = Number(server.GetFatherCode() || 0) !== 0;
    this.codeEntry.active = !isInvited;
    for (const slot of this.nodeCodeRewardArr) slot.SetStatusGot(isInvited);
    this.labelInviteManNum.text = server.GetMySonUserInfoArr().length;
    this.nCanGetDragonCoinNum = claimableCoins();
    this.labelCanGetDragon.text = this.nCanGetDragonCoinNum;
    this.nodeCoinsRedPoint.active = this.nCanGetDragonCoinNum > 0;
  }

  OnClickCopyCode() {
    this.PlayBtnClickEffect();
    KyPlatformUtils.SetClipboard(Fish.GetServerData().GetMyCode());
  }

  /** Shares the invitation. On web pages, a toast tells players to copy the code instead. */
  OnClickShareBtn() {
    this.PlayBtnClickEffect();
    if (host.kind === 'web') toast('请点【一键复制】，把口令发给好友');
    else KyPlatformUtils.Share('invite');
  }

  /**
   * Sends the code only if it is neither empty nor the player's own. Whether it belongs to another
   * player is left to the server.
   */
  OnClickGetCodeReward() {
    this.PlayBtnClickEffect();
    const code = this.editBoxCode.text;
    if (code === '') toast('请输入口令');
    else if (code === Fish.GetServerData().GetMyCode()) toast('请输入其他玩家的口令');
    else {
      // Kept because `HandleGetCodeSuss` receives no code with the success event.
      this.#sentCode = code;
      KyNetFishingSender.sendGetInviteRewardByCodeReq(code);
    }
  }

  HandleGetCodeSuss() {
    Fish.GetServerData().SetFatherCode(this.#sentCode);
  }

  OnClickGetDragonCoin() {
    this.PlayBtnClickEffect();
    if (this.nCanGetDragonCoinNum > 0) KyNetFishingSender.sendGetInviteRewardByDragonReq();
    else toast('当前奖励为空');
  }

  /**
   * Records that the coins have been paid by raising each friend's rewarded level to the current
   * one. A friend at VIP level 4 with `reward_vip_level` 2 gets 4. The friends are copied, not
   * changed in place, and `share_data` is replaced as a whole, so other fields in it would be
   * lost.
   */
  HandleGetCoinsSucc() {
    const server = Fish.GetServerData();
    const paid = server
      .GetMySonUserInfoArr()
      .map((friend) => ({ ...friend, share_data: { reward_vip_level: friend.vip_level } }));
    server.SetMySonUserInfoArr(paid);
  }

  /** Opens the exchange in place of this panel. */
  OnClickExchangeDragon() {
    this.PlayBtnClickEffect();
    // With this flag set, the exchange stays shut: the player sees a toast and this panel remains
    // open.
    if (KyAppDefine.gameVerifyRelease) {
      toast(CLOSED);
      return;
    }
    this.close();
    openPanel(KyUIIDDefine.FISHING_UITYPE_COMMON_EXCHANGE, [ITEM_ID.DRAGON, true]);
  }

  /**
   * Opens the help on the rewards. The list of invited friends is opened by `OnClickConfigDetail`.
   */
  OnClickInviteDetail() {
    this.#open(KyUIIDDefine.FISHING_UITYPE_WORLD_INVITE_REWARD_HELP);
  }

  OnClickConfigDetail() {
    this.#open(KyUIIDDefine.FISHING_UITYPE_WORLD_INVITE_DETAIL);
  }

  /**
   * Leaves this panel open beneath the new one, unlike `OnClickExchangeDragon`.
   */
  #open(panel: PlainPanel) {
    this.PlayBtnClickEffect();
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, panel);
  }

  OnClickClose() {
    this.PlayBtnClickEffect();
    this.close();
  }
}
