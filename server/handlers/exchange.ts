import { isMobileNumber, isRealName, LONGEST_ADDRESS } from '../../src/game/data/deliveryRules.ts';
import { ITEM_ID } from '../../src/game/data/ITEM_ID.ts';
import { MissionClass } from '../../src/game/data/MissionClass.ts';
import { EXCHANGE_ITEMTYPE } from '../../src/game/data/TDicExChangeVo.ts';
import { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import type { Request } from '../../src/network/schema/messages.ts';
import { emResponseCode, type PBExchangeAddress } from '../../src/network/schema/World.ts';
import { changedRows, countTaken, offerOf, prizes } from '../exchange.ts';
import { changeItems, countOf } from '../items.ts';
import { countForMissions } from '../missions.ts';
import type { Player } from '../Player.ts';
import { Refusal } from '../Refusal.ts';
import type { Handlers } from './index.ts';

const {
  CS_MSG_GAME_EXCHANGE_CONFIG: OFFERS,
  CS_MSG_GAME_EXCHANGE_BY_LOTTERY: EXCHANGE,
  CS_MSG_GAME_EXCHANGE_RECORD: RECORDS,
  CS_MSG_GAME_EXCHANGE_ADD_INFO: SAVE_ADDRESS,
  CS_MSG_GAME_EXCHANGE_GET_INFO: ADDRESS,
} = ZbNetCommond;
const {
  CODE_NON_EXISTENT_ITEM,
  CODE_ITEM_INVALID,
  CODE_EXCHANGE_COUNT_NOT_ENOUGH,
  CODE_CHANGE_REAL_NAME_EMPTY,
  CODE_CHANGE_TELEPHONE_EMPTY,
  CODE_CHANGE_TELEPHONE_INVALID,
  CODE_DB_OPR_ERROR,
} = emResponseCode;

const MOST_RECORDS = 100;

/** Exchanges items for a prize. The prize is delivered to the saved address, not to the one in the request. */
function exchange(player: Player, { exchange_id, quantity }: Request<typeof EXCHANGE>) {
  const { account, game } = player;
  const prize = prizes.find(({ exchangeID }) => exchangeID === exchange_id);
  if (!prize) throw new Refusal(CODE_NON_EXISTENT_ITEM);
  if (quantity < 1) throw new Refusal(CODE_ITEM_INVALID);
  const { left_count, personal_left_count } = offerOf(game, account, prize);
  for (const left of [left_count, personal_left_count]) {
    if (left >= 0 && quantity > left) throw new Refusal(CODE_EXCHANGE_COUNT_NOT_ENOUGH);
  }
  const isDelivered = prize.itemType !== EXCHANGE_ITEMTYPE.GAME_TYPE;
  if (isDelivered && !account.address) throw new Refusal(CODE_CHANGE_TELEPHONE_EMPTY);

  const price = prize.need_items.map((item) => ({ ...item, item_count: item.item_count * quantity }));
  const goods = { item_id: prize.itemID, item_count: prize.itemNum * quantity };
  const changes = [
    ...price.map((item) => ({ ...item, item_count: -item.item_count })),
    ...(isDelivered ? [] : [goods]),
  ];
  changeItems(account, changes);
  countTaken(account, prize, quantity, game.clock);
  game.directory.enter(account);
  const record = {
    create_timestamp: game.clock.seconds(),
    exchange_id,
    item_id: prize.itemID,
    quantity,
    need_items: price,
  };
  account.exchange_records = [record, ...account.exchange_records].slice(0, MOST_RECORDS);
  if (price.some(({ item_id }) => item_id === ITEM_ID.TELEPHONE_BILL)) account.user.draw_exchanged = true;
  for (const { item_id, item_count } of price) {
    countForMissions(player, MissionClass.USE_ITEM, item_id, item_count);
  }
  countForMissions(player, MissionClass.EXCHANGE_ITEM, goods.item_id, goods.item_count);
  const update_items = changes.map(({ item_id }) => ({ item_id, item_count: countOf(account, item_id) }));
  player.send(EXCHANGE, { exchange_id, quantity, update_items });
}

function checkAddress({ name, phone, address }: PBExchangeAddress) {
  if (!isRealName(name)) throw new Refusal(CODE_CHANGE_REAL_NAME_EMPTY);
  if (!isMobileNumber(phone)) throw new Refusal(CODE_CHANGE_TELEPHONE_INVALID);
  if (!address || address.length > LONGEST_ADDRESS) throw new Refusal(CODE_DB_OPR_ERROR);
}

/** Saves the delivery address, which can't be changed later. Sending the same address again is allowed. */
function saveAddress(player: Player, given: PBExchangeAddress | null) {
  const { account } = player;
  const [name, phone, address] = [given?.name, given?.phone, given?.address].map((text = '') => text.trim());
  const wanted = { name, phone, address };
  checkAddress(wanted);
  const saved = account.address ?? wanted;
  if (saved.name !== name || saved.phone !== phone || saved.address !== address) {
    throw new Refusal(CODE_DB_OPR_ERROR);
  }
  account.address = wanted;
  player.send(SAVE_ADDRESS, {});
}

export const exchangeHandlers = {
  [OFFERS]: (player) =>
    player.send(OFFERS, {
      exchange_json_data: JSON.stringify(changedRows),
      items: prizes.map((prize) => offerOf(player.game, player.account, prize)),
    }),
  [EXCHANGE]: exchange,
  [RECORDS]: (player) => player.send(RECORDS, { record: player.account.exchange_records }),
  [SAVE_ADDRESS]: (player, { address }) => saveAddress(player, address),
  [ADDRESS]: (player) => player.send(ADDRESS, { address: player.account.address }),
} satisfies Handlers;
