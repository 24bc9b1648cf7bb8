/*
 * Shows the number of invited friends and the coins earned, with a list below that depends on the
 * chosen tab. `ResetDetailUI` is the centre: the end of the opening animation, a change of tab and
 * the reset event all lead to it. It reads the friends from the server data each time and passes
 * the tab along with the rows, because `TWorldInviteDetailCellLogic` needs it to tell friends from
 * receipts.
 */
import type { Label, ScrollView, Template } from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { KyTableViewUtils } from '../widgets/KyTableViewUtils.ts';
import { InviteDetailType } from './InviteDetailType.ts';
import { earnedCoins } from './inviteCoins.ts';
import type { CoinReceipt } from './TWorldInviteDetailCellLogic.ts';

/**
 * Limits the rows of the second tab only; the sum above the list comes from `earnedCoins`.
 */
const MOST_RECEIPTS = 30;
const GAP = 6;

/** Lists the friends that the player has invited. A second tab lists the dragon coins that the player got for them. */
export class TWorldInviteDetailPanelLogic extends KyUILogic {
  static override readonly className: string = 'TWorldInviteDetailPanelLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_INVITE_DETAIL;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDINVITE_HELP_ZORDER;

  // set by the template
  labelInviteNum!: Label;
  labelDragonCoinNum!: Label;
  labelNoMan!: Label;
  tableView!: ScrollView;
  prefabCell!: Pick<Template, 'build'>;

  m_currentIndex = InviteDetailType.FriendDetail;
  readonly tableViewUtils = new KyTableViewUtils();
  /**
   * Becomes true when the window has opened. Until then `ResetDetailUI` updates the sums and
   * leaves the list empty.
   */
  #isOpen = false;

  override onLoad() {
    super.onLoad();
    this.#showSums();
    this.labelNoMan.node.active = false;
    // The table is set up with no rows before the listeners are added, so a reset never meets a
    // table that isn't ready.
    this.tableViewUtils.Init([], this.tableView, this.prefabCell, GAP);
    this.hear(DuDoreingEvent.EVENT_UI_WORLD_INVITE_RESET, this.ResetDetailUI);
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.sendRemove);
  }

  /** Fills the list when the window has opened. */
  override ScaleActionCallfunc() {
    this.#isOpen = true;
    this.ResetDetailUI();
  }

  #showSums() {
    this.labelInviteNum.text = Fish.GetServerData().GetMySonUserInfoArr().length;
    this.labelDragonCoinNum.text = earnedCoins();
  }

  ResetDetailUI() {
    this.#showSums();
    if (!this.#isOpen) return;
    const friends = Fish.GetServerData().GetMySonUserInfoArr();
    // Newest friends first. `sort` reorders the very array that the getter returned, while the
    // table gets a copy of it below.
    friends.sort((one, other) => other.create_time - one.create_time);
    const isFriends = this.m_currentIndex === InviteDetailType.FriendDetail;
    const lines = isFriends ? [...friends] : this.#receipts();
    this.labelNoMan.node.active = lines.length === 0;
    this.labelNoMan.text = isFriends ? '暂无好友领取您的口令红包!' : '暂无龙币明细!';
    this.tableViewUtils.ResetItemData(lines, this.m_currentIndex);
  }

  /** Returns the latest rewards in dragon coins, newest first. */
  #receipts(): CoinReceipt[] {
    // Makes one receipt for each level of each friend; a friend without levels adds none. For
    // equal times the higher level comes first: levels 1 and 2 at time 500 and level 3 at time 400
    // give the order 2, 1, 3. The cut comes after the sort, so it drops the oldest receipts.
    return Fish.GetServerData()
      .GetMySonUserInfoArr()
      .flatMap(({ nick_name, vip_lv_info }) =>
        vip_lv_info.map(({ vip_lv, reach_time }) => ({
          username: nick_name,
          reachtime: reach_time,
          vipnum: vip_lv,
        })),
      )
      .sort((one, other) => other.reachtime - one.reachtime || other.vipnum - one.vipnum)
      .slice(0, MOST_RECEIPTS);
  }

  onClickToggle(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    // The tab arrives as text and has to become a number, because it is compared with
    // `InviteDetailType` by strict equality.
    this.m_currentIndex = Number(data);
    this.ResetDetailUI();
  }

  OnClickClose() {
    this.PlayBtnClickEffect();
    this.close();
  }
}
