/*
 * Shows the player's mails in a list, with buttons to open a mail, collect all rewards or delete
 * mails. The mail module owns the data, and the panel draws from a copy of its array. Events about
 * changes only set a flag, and the next frame redraws the list. Nothing is drawn before the cell's
 * template has loaded. Buttons send requests to the server, and only reading a mail also changes
 * the local data at once.
 */
import type { SceneNode, ScrollView, Template } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { mailData, toast } from '../core/shortcuts.ts';
import type { KyMaillData } from '../data/KyMaillData.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import type { TextButton } from '../widgets/frames/index.ts';
import { KyCommonMessageBoxInfo } from '../widgets/KyCommonMessageBoxInfo.ts';
import { KyTableViewUtils } from '../widgets/KyTableViewUtils.ts';

/**
 * Loaded in `onLoad` and released in `onDestroy` under this same name.
 */
const CELL = 'fishing_worldMailTitleCell_node';

/** The player's mailbox. */
export class DuDoreingWorldMailPanelLogic extends KyUILogic {
  static override readonly className: string = 'DuDoreingWorldMailPanelLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_MIAL_VIEW;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_MYSTICAL;

  // set by the template
  tableView!: ScrollView;
  sprNothingTips!: SceneNode;
  getAllRewradBtn!: TextButton;
  deleteAllMailBtn!: TextButton;

  /**
   * The mails as last drawn. The buttons for all mails ask the module instead, so they also
   * include mails that arrived since then.
   */
  mailMsgArr: KyMaillData[] = [];
  /**
   * Null until the template has loaded, which also holds back redraws.
   */
  prefabCell: Template | null = null;
  readonly #list = new KyTableViewUtils();
  /** True if mails have changed. The list is then updated in the next frame. */
  #isStale = false;

  override onLoad() {
    super.onLoad();
    this.hear(DuDoreingEvent.EVENT_UI_HANDLE_MAIL_DATA_CHANGED, this.HandleMailChanged);
    this.hear(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS, this.HandleMailChanged);
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.HandleExitWorld);
    this.#list.target = (mail: KyMaillData) => this.OnClickShowMailDetail(mail);
    Ky.KyGameWorld.GetResourceComponent().LoadPrefabModuleByName(CELL, (cell: Template) => {
      // The panel may have been destroyed while the template was loading.
      if (!this.isValid) return;
      this.prefabCell = cell;
      // The list needs its view and template before `ShowMailView` hands it the mails.
      this.#list.Init([], this.tableView, cell);
      this.ShowMailView();
    });
    sendEvent(KyEventType.EVENT_MAIN_UI_REMOVE_VIEW, 'hideActiveView');
  }

  /** Opens without an animation. */
  override onEnable() {}

  /**
   * Several changes between two frames lead to a single redraw.
   */
  HandleMailChanged() {
    this.#isStale = true;
  }

  override KyOnUpdate() {
    // Without the template, the flag stays set, so the change isn't lost.
    if (this.#isStale && this.prefabCell) this.ShowMailView();
  }

  ShowMailView() {
    // Expired mails go before the array is copied, or they would still be listed. The flag is
    // cleared after that, so a change event sent during the deletion doesn't cause a second
    // redraw.
    this.#dropExpired();
    this.#isStale = false;
    // copied, because the module adds new mails to its own array
    this.mailMsgArr = [...(mailData()?.GetMailDataArr() ?? [])];
    this.RefreshMailTitleView();
  }

  /**
   * Removes expired mails from the module without a request to the server. An end of 0 means that
   * the mail doesn't expire. If it is now 1000, a mail ending at 1000 goes and one ending at 1001
   * stays. This runs only on a redraw, so a mail that expires while the list is idle remains
   * visible until the next one.
   */
  #dropExpired() {
    const now = KyTimeUtil.GetServerDateSeconds();
    const module = mailData();
    const expired = module?.GetMailDataArr().filter(({ expired_time: end }) => end > 0 && end <= now) ?? [];
    for (const { id } of expired) module?.HandleMailDelete(id);
  }

  RefreshMailTitleView() {
    const mails = this.mailMsgArr;
    const hasMails = mails.length > 0;
    this.sprNothingTips.active = !hasMails;
    this.getAllRewradBtn.node.active = hasMails;
    this.deleteAllMailBtn.node.active = hasMails;
    this.getAllRewradBtn.interactable = mails.some((mail) => mail.IsNotRead() || mail.IsNotAttack());
    this.#list.RefreshItemData(mails);
  }

  // buttons

  OnClickShowMailDetail(mail: KyMaillData) {
    this.PlayBtnClickEffect();
    if (mail.IsNotRead()) this.#read(mail.id);
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_WORLD_MIAL_DETAIL_VIEW, mail);
  }

  /**
   * Marks the mail locally without waiting for the server's answer.
   */
  #read(id: number) {
    KyNetFishingSender.SendPlayerReadMailReq(id);
    mailData()?.HandleChangeToRead(id);
  }

  OnClickGetAllReward() {
    this.PlayBtnClickEffect();
    const mails = mailData()?.GetMailDataArr() ?? [];
    // Determined before the loop, so marking mails as read can't influence it.
    const isWaiting = mails.some((mail) => mail.IsNotAttack());
    // collect the ids first, because marking a mail as read sorts the array
    const unread = mails.filter((mail) => mail.IsNotRead()).map(({ id }) => id);
    for (const id of unread) this.#read(id);
    // One request with 0 instead of a mail's id, while reading takes one request per mail.
    if (isWaiting) KyNetFishingSender.SendPlayerAttackMailReq(0);
  }

  OnClickDeleteAllReadedMail() {
    this.PlayBtnClickEffect();
    // Also true if there is no mail module, so the player then sees the same message as with
    // nothing to delete.
    if (
      !mailData()
        ?.GetMailDataArr()
        .some((mail) => mail.IsCanDelete())
    ) {
      toast('没有可删除的邮件');
      return;
    }
    // The request is sent only when the message box calls the function passed here. The list stays
    // as it is until a change event arrives.
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_COMMONBOX, [
      '你确定要删除所有已读邮件吗?',
      KyCommonMessageBoxInfo.TYPE_SURE_CANCEL,
      0,
      () => KyNetFishingSender.SendPlayerDeleteMailReq(0),
    ]);
  }

  OnClickClose() {
    this.PlayBtnClickEffect();
    this.close();
  }

  HandleExitWorld() {
    this.sendRemove();
  }

  override onDestroy() {
    super.onDestroy();
    Ky.KyGameWorld.GetResourceComponent().ReleasePrefabModuleRes(CELL);
  }
}
