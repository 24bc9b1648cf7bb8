/*
 * Fills a row in one of two forms, chosen by the tab that comes with the data. A friend shows a
 * name, a time and the tip; a receipt shows a name, a time, the VIP level and the coins for it.
 * `Init` switches the labels and passes the data on, and both forms share `#showName`.
 */
import { Component, type Label } from '../../engine/index.ts';
import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { PBShareInfoItem } from '../../network/schema/World.ts';
import type { KyTableViewItem, KyTableViewUtils } from '../widgets/KyTableViewUtils.ts';
import { playerName } from '../widgets/playerName.ts';
import { InviteDetailType } from './InviteDetailType.ts';
import { coinsOfLevel } from './inviteCoins.ts';

/** Dragon coins that the player got when an invited friend reached a VIP level. */
export interface CoinReceipt {
  username: string;
  reachtime: number;
  vipnum: number;
}

/** A row of `TWorldInviteDetailPanelLogic`: an invited friend, or dragon coins that the player got for a friend. */
export class TWorldInviteDetailCellLogic extends Component implements KyTableViewItem {
  static override readonly className: string = 'TWorldInviteDetailCellLogic';

  // set by the template
  labelTime!: Label;
  labelNickName!: Label;
  labelTips!: Label;
  labelDaoDa!: Label;
  labelGZ!: Label;
  labelGetDragonNum!: Label;

  Init(data: unknown, _list: KyTableViewUtils, _index: number, tab: unknown) {
    const isFriend = tab === InviteDetailType.FriendDetail;
    // `data` has no type of its own, so only the tab tells which cast below is right. An unknown
    // tab is logged and leaves the cell unchanged.
    if (!isFriend && tab !== InviteDetailType.CoinDetail) {
      KyGameUtils.FishError('Ky', `unknown tab ${tab} of the invited friends`);
      return;
    }
    this.labelTips.node.active = isFriend;
    for (const label of [this.labelDaoDa, this.labelGZ, this.labelGetDragonNum])
      label.node.active = !isFriend;
    if (isFriend) this.#showFriend(data as PBShareInfoItem);
    else this.#showReceipt(data as CoinReceipt);
  }

  #showFriend({ nick_name, create_time }: PBShareInfoItem) {
    this.#showName(nick_name, create_time);
  }

  #showReceipt({ username, reachtime, vipnum }: CoinReceipt) {
    this.#showName(username, reachtime);
    this.labelGZ.text = `贵族${vipnum}`;
    // The receipt carries no amount; the coins are worked out from the VIP level.
    this.labelGetDragonNum.text = `获得龙币x${coinsOfLevel(vipnum)}`;
  }

  #showName(name: string, seconds: number) {
    this.labelNickName.text = playerName(name);
    // The formatter is given milliseconds, so 1700000000 seconds become 1700000000000.
    this.labelTime.text = KyTimeUtil.GetFormatYearMontyDayStringByTime(seconds * 1000);
  }
}
