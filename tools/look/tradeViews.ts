import type { Ky } from '../../src/framework/Ky.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import type { TShopLogic } from '../../src/game/trade/TShopLogic.ts';
import { callHandler, openPanel, waitForPanel } from '../browser.ts';
import { inRoom, panelInHall, thenOpen, type View } from './reach.ts';

const {
  FISHING_UITYPE_COMMON_EXCHANGE: EXCHANGE,
  FISHING_UITYPE_COMMON_EXCHANGE_DETAILS: DETAILS,
  FISHING_UITYPE_COMMON_EXCHANGE_CONFIRM: EXCHANGE_CONFIRM,
  FISHING_UITYPE_COMMON_EXCHANGE_ADDRESS: ADDRESS_FORM,
  FISHING_UITYPE_COMMON_EXCHANGE_ADDRESSCONFIRM: ADDRESS_CONFIRM,
  FISHING_UITYPE_COMMON_EXCHANGE_ADDRESSINFO: ADDRESS_VIEW,
  FISHING_UITYPE_COMMON_EXCHANGE_RECORD: RECORDS,
  FISHING_UITYPE_COMMON_BAG: BAG,
} = KyUIIDDefine;

/** Pack 12 of the shop. */
const PACK = {
  id: 12,
  needItems: [{ item_id: 2, item_count: 300 }],
  items: [{ item_id: 5, item_count: 300_000 }],
};

/** Number of the current day, as the server counts days. */
const today = Math.floor((Date.now() / 3_600_000 + 8) / 24);

/** A player who has paid 48 yuan today and claimed the first reward for that. */
const PAID = { recharge: { day: today, money: 4800, reward_states: [600] } };

/** A player with some of the points for the next VIP level. */
export const VIP = { user: { vip_level: 3, vip_exp: 120 } };

const OWNED = { user: { vip_level: 3 }, items: { 12: 1001, 44: 8, 901: 3, 902: 12, 903: 1, 4: 25_000 } };

/** Index of the star maps in the bag. It depends on `OWNED`. */
const STAR_MAP_SLOT = '5';

const ADDRESS = {
  name: '李雷',
  phone: '13800138000',
  // the longest address: 80 characters
  address: '广东省深圳市南山区科技园南区高新南一道九号'.repeat(4).slice(0, 80),
};

/** A player who has exchanged several prizes. Prize 103 is sold out for today. */
const EXCHANGING = {
  items: { 3: 1_500_000, 43: 2000, 4: 125_000 },
  exchanged: { day: today, counts: { 103: 20 } },
  address: ADDRESS,
  exchange_records: [
    [102, 13_000, 4],
    [105, 120_000, 4],
    [401, 500_000, 3],
    [106, 1000, 4],
  ].map(([exchange_id, item_count, item_id], place) => ({
    create_timestamp: Math.floor(Date.now() / 1000) - place * 40_000,
    exchange_id,
    item_id: 0,
    quantity: 1,
    need_items: [{ item_id, item_count }],
  })),
};

/** Phone credit that costs tickets, in the format of the prize list. */
const OFFER = {
  exchange_id: 102,
  left_count: -1,
  personal_left_count: 10,
  dicVo: {
    exchangeID: 102,
    name: '10元话费',
    describe: '话费将充入您填写的手机号',
    itemID: 300,
    itemNum: 1,
    need_items: [{ item_id: 4, item_count: 13_000 }],
    itemType: 2,
  },
};

export const tradeViews: Record<string, View> = {
  shop: panelInHall(KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP),
  'shop-room': inRoom(1, async (page) => {
    await openPanel(page, KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP, true);
    // waits until the list has scrolled to the diamonds at its end
    await page.waitForFunction((id) => {
      const { Ky: ky } = globalThis as unknown as { Ky: typeof Ky };
      const shop = ky.KyGameWorld.GetUIComponent().mapUILogic.get(id)?.getComponent<TShopLogic>('TShopLogic');
      return shop && shop.tScrollView.offset > 0;
    }, KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP);
  }),
  shortfall: panelInHall(KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP_NOTENOUGH, PACK, { user: { diamond: 200 } }),
  'pay-choice': panelInHall(KyUIIDDefine.FISHING_UITYPE_SHOP_PAY, {
    id: 21,
    needItems: [{ item_id: 99, item_count: 600 }],
  }),
  'first-charge': panelInHall(KyUIIDDefine.FISHING_UITYPE_WORLD_FIRSTCHARGE),
  gifts: panelInHall(KyUIIDDefine.FISHING_UITYPE_WORLD_GIFT),
  activity: panelInHall(KyUIIDDefine.FISHING_UITYPE_WORLD_ACTIVITY, undefined, PAID),
  recharge: panelInHall(KyUIIDDefine.FISHING_UITYPE_WORLD_RECHARGE_ACTIVITY, undefined, PAID),
  vip: panelInHall(KyUIIDDefine.FISHING_UITYPE_VIP_INFO, undefined, VIP),
  'vip-gift': thenOpen(panelInHall(KyUIIDDefine.FISHING_UITYPE_VIP_INFO, undefined, VIP), (page) =>
    callHandler(page, KyUIIDDefine.FISHING_UITYPE_VIP_INFO, 'onClickHandler', 'getReward'),
  ),
  'vip-up': panelInHall(KyUIIDDefine.FISHING_UITYPE_VIP_LEVELUP, undefined, VIP),
  bag: panelInHall(BAG, undefined, OWNED),
  'bag-item': thenOpen(panelInHall(BAG, undefined, OWNED), (page) =>
    callHandler(page, BAG, 'onClickHandler', STAR_MAP_SLOT),
  ),
  'bag-give': thenOpen(panelInHall(BAG, undefined, OWNED), async (page) => {
    await callHandler(page, BAG, 'onClickHandler', STAR_MAP_SLOT);
    await waitForPanel(page, KyUIIDDefine.FISHING_UITYPE_COMMON_BAG_ITEMINFO);
    await callHandler(page, KyUIIDDefine.FISHING_UITYPE_COMMON_BAG_ITEMINFO, 'onClickHandler', 'give');
  }),
  'bag-give-confirm': panelInHall(KyUIIDDefine.FISHING_UITYPE_COMMON_BAG_GIVE_CONFIRM, {
    playerData: { uid: 10002, nick_name: '云端小飞侠今天也要满载而归' },
    count: 5,
    itemId: 12,
  }),
  exchange: panelInHall(EXCHANGE, undefined, EXCHANGING),
  'exchange-credit': thenOpen(panelInHall(EXCHANGE, undefined, EXCHANGING), (page) =>
    callHandler(page, EXCHANGE, 'onTabMenuClickHandler', '3'),
  ),
  'exchange-details': panelInHall(DETAILS, OFFER, EXCHANGING),
  'exchange-confirm': thenOpen(panelInHall(EXCHANGE, undefined, EXCHANGING), (page) =>
    openPanel(page, EXCHANGE_CONFIRM, { itemData: OFFER, count: 1 }),
  ),
  'exchange-address': panelInHall(ADDRESS_FORM),
  'exchange-address-confirm': panelInHall(ADDRESS_CONFIRM, ADDRESS),
  'exchange-address-view': panelInHall(ADDRESS_VIEW, ADDRESS),
  'exchange-records': panelInHall(RECORDS, undefined, EXCHANGING),
  'exchange-records-empty': panelInHall(RECORDS),
};
