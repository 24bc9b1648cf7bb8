/*
 * Checks the data modules behind the player: items, seats and bets, rooms, mail, announcements and
 * activities. Each test opens a new game, logs in, and then feeds in method calls, events or
 * server messages. Results are read from the modules, from local storage, and from lists that
 * record the events sent. Items that are still flying are a state of their own: they belong to the
 * player only after they land or the player leaves the room.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { storage } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import type { PBSysAnnouncementItem } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { leftReliefTimes } from '../messages/leftReliefTimes.ts';
import { openGame } from '../messages/testBench.ts';
import { KyPlayerDataModule } from './KyPlayerDataModule.ts';
import { PlayerItemInfo } from './PlayerItemInfo.ts';
import { type ItemChange, TPlayerInfo } from './TPlayerInfo.ts';

let game: ReturnType<typeof openGame>;
let info: TPlayerInfo;
/**
 * Arguments of each money event since the login, one inner array per event.
 */
let money: unknown[][];

/** Returns the player's items, each as "id:count". */
const cache = () => info.getPlayerItems().map(({ item_id, count }) => `${item_id}:${count}`);

beforeEach(() => {
  game = openGame();
  info = TPlayerInfo.getInstance();
  game.login({
    player_item_info: {
      items: [
        { item_id: 4, count: 5 },
        { item_id: 302, count: 1, expire_time: 99 },
      ],
    },
  });
  // Listening starts after the login, so that events sent by the login itself don't appear in the
  // expected lists.
  money = game.hear(KyEventType.EVENT_MONEY_DATA_CAHNGE);
});

describe('the item cache', () => {
  // Each row has a change, the item list after it, and the ids for which a money event is sent.
  // Ids 5, 1 and 2 send an event but never show up in the list. Item 4 does both, and leaves the
  // list at 0, while item 12 stays there with 0. A negative count for an item that the player
  // doesn't have adds no entry.
  it.each<[ItemChange, string[], number[]]>([
    [{ item_id: 5, count: 0 }, ['4:5', '302:1'], [5]],
    [{ item_id: 1, count: 9 }, ['4:5', '302:1'], [1]],
    [{ item_id: 2, item_count: 9 }, ['4:5', '302:1'], [2]],
    [{ item_id: 4, count: 0 }, ['302:1'], [4]],
    [{ item_id: 302, count: 2 }, ['4:5', '302:2'], []],
    [{ item_id: 12, count: 0 }, ['4:5', '302:1', '12:0'], []],
    [{ item_id: 12, count: -3 }, ['4:5', '302:1'], []],
    [{ item_id: 12, item_count: 7 }, ['4:5', '302:1', '12:7'], []],
  ])('takes %o', (change, expected, events) => {
    info.addItemToCache(change);
    expect(cache()).toEqual(expected);
    expect(money).toEqual(events.map((id) => [id]));
    // The new amount can be in `count` or `item_count`. For -3 the expected value is 0, because
    // the item is missing from the cache.
    expect(info.getCacheItemById(change.item_id)?.count ?? 0).toBe(
      Math.max(0, change.count ?? change.item_count ?? 0),
    );
    // The change to 302 brings no expiry time, so the old one must be kept.
    expect(info.getCacheItemById(302)?.expire_time).toBe(99);
  });

  it('adds and subtracts, and counts gold that was not won in the room separately', () => {
    info.roomGetItemAddToCache(4, -2);
    info.roomGetItemAddToCache(1, 100, false, true);
    info.roomGetItemAddToCache(5, 10, true);
    info.roomGetItemAddToCache(900, -1);
    // Tickets: 5 - 2 = 3. Gold: 5000 from the login + 100 + 10 = 5110, because ids 1 and 5 are
    // both gold. Just the 100 was passed with the fourth argument, so it alone is counted
    // separately.
    expect([info.getTicketValue(), info.getPlayerMoney(), info.goldNotAddToRoomGet]).toEqual([3, 5110, 100]);
    // The 10 gold sent no event, because its third argument is true. Taking away an item that the
    // player doesn't have sends none either.
    expect(money).toEqual([[4], [1]]);
    info.ResetGoldNotAddToRoomGet();
  });

  it('does nothing before the first login', () => {
    // A new instance, because the shared one has already received a login.
    const early = new TPlayerInfo();
    early.addItemToCache({ item_id: 5, count: 9 });
    early.roomGetItemAddToCache(5, 9);
    expect([early.getPlayerMoney(), early.getPlayerItems(), money]).toEqual([0, [], []]);
  });

  it('merges both kinds of rage in the bag, and always lists missiles and star maps', () => {
    const bag = () => info.getBagItems().map(({ item_id, count }) => `${item_id}:${count}`);
    info.addItemToCache({ item_id: 900, count: 2 });
    info.addItemToCache({ item_id: 901, count: 3 });
    info.addItemToCache({ item_id: 12, count: 1 });
    // The 2 of item 900 and the 3 of item 901 appear together as 901:5. Item 44 is listed with 0
    // although the player has none.
    expect(bag()).toEqual(['4:5', '302:1', '12:1', '901:5', '44:0']);
    // With this flag on, items 12 and 44 disappear from the bag.
    KyAppDefine.gameVerifyRelease = true;
    expect(bag()).toEqual(['4:5', '302:1', '901:5']);
    // The flag is global and would otherwise change the bag in later tests.
    KyAppDefine.gameVerifyRelease = false;
  });
});

it('reports an announcement as new only once per device', () => {
  const text = (id: number, level = 0, status = 0) => ({ id, level, status }) as PBSysAnnouncementItem;
  const first = new TPlayerInfo();
  expect(first.setWebWebAnnouncementsArr([text(1, 1), text(2, 3)])).toBe(true);
  expect(first.setWebWebAnnouncementsArr([text(1, 1), text(2, 3)])).toBe(false);
  expect(first.setWebWebAnnouncementsArr(null, text(3, 2))).toBe(true);
  // Announcement 1 is known already, but its status has changed to 1, and that is reported too. It
  // is missing from the list read below.
  expect(first.setWebWebAnnouncementsArr(null, text(1, 1, 1))).toBe(true);
  // the game was closed before the player saw these announcements, so they are still new
  expect(new TPlayerInfo().setWebWebAnnouncementsArr([text(3), text(2)])).toBe(true);
  // Reading the list with true marks its announcements as seen: the flag is cleared and the ids
  // are in storage, where the next instance finds them.
  expect(first.getWebWebAnnouncementsArr(true).map(({ id }) => id)).toEqual([2, 3]);
  expect(first.hasNewAnnounceNeedShowInLobby).toBe(false);
  expect(storage.get('Ky_Global_LOCAL_ANNOUNCEMENT')).toBe('2|3|');
  const later = new TPlayerInfo();
  expect(later.setWebWebAnnouncementsArr([text(3), text(2)])).toBe(false);
  expect(later.hasNewAnnounceNeedShowInLobby).toBe(false);
});

describe('flying items of the main player', () => {
  const enterRoom = () =>
    game.events.SendEvent(DuDoreingEvent.EVENT_DATA_FISHING_MAINPLAYER_DATAINIT, 3, 0, 7);
  // Starts a flight and returns its id. The same id must be used for landing, because it is how
  // the player module recognizes the flight. Seat 0 is the one that `enterRoom` takes.
  const drop = (itemId: number, count: number, seat = 0) => {
    const nInstanceID = game.player.GeneralDropInstanceID();
    const what = { nItemType: itemId, nItemCount: count, nSeatID: seat, startPos: { x: 0, y: 0 } };
    game.player.HandleMainPlayerFishingItemDrop(null, { ...what, nInstanceID });
    return nInstanceID;
  };
  const land = (id: number, itemId: number, count: number) =>
    game.events.SendEvent(DuDoreingEvent.EVENT_ROOM_ITEMDROP_BILLING, id, itemId, count);
  const leave = () => game.events.SendEvent(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM);

  beforeEach(enterRoom);

  it('count once: when they arrive, or when the player leaves the room', () => {
    const landed = drop(4, 2);
    const flying = drop(900, 3);
    // Belongs to seat 1, so it must not add tickets to the main player.
    drop(4, 100, 1);
    // Gold is not booked this way: the player still has 5000 at the end.
    drop(5, 100);
    land(landed, 4, 2);
    // A second landing with the same id adds nothing, so tickets stay at 5 + 2 = 7.
    land(landed, 4, 2);
    expect([info.getTicketValue(), money]).toEqual([7, [[4]]]);
    // Leaving books the 3 items that are still in the air. Their late landing and the second leave
    // must not add them again.
    leave();
    land(flying, 900, 3);
    leave();
    expect(cache()).toEqual(['4:7', '302:1', '900:3']);
    expect(info.getPlayerMoney()).toBe(5000);
  });

  it('are dropped at a login, because its counts include them', () => {
    drop(4, 2);
    // The server's 7 is the old 5 plus the flying 2. If the flight were kept, leaving the room
    // would make it 9.
    game.login({ player_item_info: { items: [{ item_id: 4, count: 7 }] } });
    leave();
    expect(info.getTicketValue()).toBe(7);
  });
});

describe('seats', () => {
  const { EVENT_DATA_FISHING_MAINPLAYER_DATAINIT, EVENT_DATA_FSIHING_GUNINDEX_CHANGE } = DuDoreingEvent;

  it('are taken once per room, and again after a reconnect', () => {
    const sit = (seat: number) => game.events.SendEvent(EVENT_DATA_FISHING_MAINPLAYER_DATAINIT, 12, seat, 7);
    expect([game.player.GetSeatID(), game.player.GetMaxGunBetValue()]).toEqual([-1, 1000]);
    sit(3);
    // Ignored, because seat 3 is already taken in this room.
    sit(0);
    expect([game.player.GetSeatID(), game.player.IsNeedTranslate()]).toEqual([3, true]);
    game.events.SendEvent(KyEventType.EVENT_LOGIC_RECONNECT_START);
    // After a reconnect a seat can be assigned again. Seat -1 means none, so the next call can
    // still take seat 0 without another reconnect.
    sit(-1);
    expect([game.player.GetSeatID(), game.player.IsNeedTranslate()]).toEqual([-1, true]);
    sit(0);
    expect(game.player.IsNeedTranslate()).toBe(false);
  });

  it('follow their own bet, and restore the skin of the main player', () => {
    // A second module for another player, in seat 1 with id 8. Both modules hear the same events
    // and must pick out those for their own seat.
    const other = new KyPlayerDataModule();
    other.start();
    other.InitFishingPlayerSystem(3, 1, 8);
    game.events.SendEvent(EVENT_DATA_FISHING_MAINPLAYER_DATAINIT, 3, 0, 7);
    const notices = game.hear(DuDoreingEvent.EVENT_UI_FSIHING_GUNINDEX_CHANGE_NOTICE);
    game.room = 2;
    game.events.SendEvent(EVENT_DATA_FSIHING_GUNINDEX_CHANGE, 1, 9, 5, 700);
    game.events.SendEvent(EVENT_DATA_FSIHING_GUNINDEX_CHANGE, 0, 9, 2, 700);
    game.events.SendEvent(EVENT_DATA_FSIHING_GUNINDEX_CHANGE, 0, 5, 310, 15);
    expect(notices).toEqual([
      [1, 700, 1],
      [0, 700, 1],
      [0, 15, 1],
    ]);
    expect([other.GetShotSkinType(), other.CurrentBetValue(), game.player.GetShotSkinType()]).toEqual([
      3, 700, 1,
    ]);
    expect([game.player.MaxGunBetIndex(), game.player.GetMaxGunBetValue()]).toEqual([9, 100]);
    // The key ends with the player's id. The 2 passed for seat 0 is stored, and the later 310
    // doesn't replace it. Nothing is stored for player 8.
    expect(storage.get('Ky_Global_FISHING_LOCAL_DATA_KEY_SKININDEX_7')).toBe('2');
    expect(storage.get('Ky_Global_FISHING_LOCAL_DATA_KEY_SKININDEX_8')).toBeNull();

    other.ReleasePlayerModel();
    // After the release and one update of the events, the bet of 10 for seat 1 no longer reaches
    // the module, which keeps 700.
    game.events.OnUpdate(0);
    game.events.SendEvent(EVENT_DATA_FSIHING_GUNINDEX_CHANGE, 1, 0, 0, 10);
    expect(other.CurrentBetValue()).toBe(700);
  });

  it('count items, and let skins expire a little early', () => {
    const items = new PlayerItemInfo();
    items.SetFishItem(302, 1000);
    items.SetFishItem(302, 100);
    items.SetFishItem(7, 3);
    items.AddFishItem(7, -5);
    items.AddFishItem(5, -5);
    // Skin 302 reports 180 less than the 1000 that was set, and the smaller 100 doesn't replace
    // it. Item 7 stops at 0 instead of 3 - 5 = -2, while item 5, which was never set, goes to -5.
    expect([302, 7, 5].map((id) => items.GetFishItemCount(id))).toEqual([820, 0, -5]);
    items.SetSpecialGunTime();
    expect(items.GetFishItemCount(302)).toBe(0);
  });
});

describe("the server's data", () => {
  it('finds the best room that is open and affordable', () => {
    const status = [0, 1, 2, 7].map((state, place) => ({ roomID: place + 1, status: state }));
    game.server.SetFishingServerRoomStatusData(status);
    // States 0, 1 and 2 from the server become 1, 2 and 3. The unknown state 7 and the unlisted
    // room 9 both count as 2. Room 1 is the only one with status 1, so it is the best.
    expect([1, 2, 3, 4, 9].map((room) => game.server.GetRoomCurrentStatus(room))).toEqual([1, 2, 3, 2, 2]);
    expect(game.server.GetTheBestRoomThatCanEnter()).toBe(1);
    game.server.SetFishingServerRoomStatusData([{ roomID: 1, status: 2 }]);
    expect(game.server.GetTheBestRoomThatCanEnter()).toBe(-1);
  });

  it('requests the relief count again after midnight in China', () => {
    game.server.SetUserLeftReliefTimes(2);
    game.setClock('2024-03-20T23:59:59');
    expect(leftReliefTimes()).toBe(2);
    game.setClock('2024-03-21T00:00:00');
    // The count of yesterday is no longer valid, so the caller gets null while the request to the
    // server is under way.
    expect([leftReliefTimes(), game.sent]).toEqual([null, [110022]]);
  });

  it('waits for five new messages after both flag and count were reset', () => {
    const receive = (times: number) => {
      for (; times > 0; times--) game.server.HandleReceiveMessage(110012);
      return game.server.IsReceiveLobbyData();
    };
    receive(5);
    game.server.ResetReceiveLobbyData();
    // Resetting the flag alone leaves the count at five, so a single further message sets the flag
    // again.
    game.server.HandleReceiveMessage(1);
    expect(game.server.IsReceiveLobbyData()).toBe(true);
    game.server.ResetReceiveLobbyData();
    game.server.ResetMustGetMessage();
    // The elements are evaluated from left to right: four messages aren't enough, the fifth is.
    expect([receive(4), receive(1)]).toEqual([false, true]);
  });
});

describe('mail', () => {
  const gift = [{ item_id: 5, count: 1 }];
  const order = () => game.mail.GetMailDataArr().map(({ id }) => id);

  beforeEach(() => {
    game.receive(110007, 'PbCsGamePlayerMailMsg', {
      login: true,
      mails: [
        { id: 1, state: 2 },
        { id: 2, state: 2, attachs: gift },
        { id: 3, state: 1 },
        { id: 4, state: 0, send_time: 5 },
        { id: 5, state: 0, send_time: 6 },
        { id: 6, state: 1, attachs: gift },
        { id: 7, state: 0, attachs: gift },
        { id: 8, state: 0, attachs: gift },
      ],
    });
  });

  it('is sorted after each change', () => {
    // Mails with unclaimed attachments come first, then those without, and last those in state 2.
    // Within the first two groups unread mails precede read ones. Later send times come first, as
    // 5 before 4 shows, and otherwise the higher id.
    expect(order()).toEqual([8, 7, 6, 5, 4, 3, 2, 1]);
    game.mail.HandleChangeToRead(5);
    game.mail.HandleMailAttack(8);
    // Mail 5 is now read and falls behind 4. Mail 8 has given up its attachments and joins the
    // group in state 2.
    expect(order()).toEqual([7, 6, 4, 5, 3, 8, 2, 1]);
    expect([game.mail.HadNoReadMail(), game.mail.HadNoReadAttack()]).toEqual([true, true]);
  });

  it('loses no attachments when all read mails are deleted', () => {
    const list = game.mail.GetMailDataArr();
    // Id 0 means all read mails. Mails 3 and 2 go, but 6 stays although it is read, because its
    // attachments are unclaimed. Mail 1, in state 2 without attachments, stays as well.
    game.mail.HandleMailDelete(0);
    expect(order()).toEqual([8, 7, 6, 5, 4, 1]);
    game.mail.HandleMailDelete(8);
    // `list` was fetched before the deletions and still matches, so mails are removed from the
    // same array and its holders see the change.
    expect([order()[0], game.mail.GetMailDataArr()]).toEqual([7, list]);
  });
});

it("keeps the activity that rewards payments until the server ends it, and stores today's payments", () => {
  const changes = game.hear(DuDoreingEvent.EVENT_NOTICE_UI_RESET_ACTIVITYVIEW);
  // This `money` is a payment and hides the outer list of events. Without it, the activity arrives
  // with no player data, and today's payments must read as 0.
  const start = (id: number, money?: number) =>
    game.receive(110094, 'PBCsGameActivityStartBroadMsg', {
      activities: [
        { config_info: { id: 1, atype: 2 } },
        { config_info: { id, atype: 5 }, player_info: money ? { total_recharge_data: { money } } : null },
      ],
    });
  start(2);
  expect(game.activities.getTotalRechargeData()?.config_info?.id).toBe(2);
  expect(game.activities.getPlayerTodayRechargeNum()).toBe(0);
  start(2, 600);
  // Ending activity 1 must not touch the payments, which belong to activity 2.
  game.receive(110095, 'PBCsGameActivityEndBroadMsg', { activity_id: 1 });
  expect(game.activities.getPlayerTodayRechargeNum()).toBe(600);
  game.receive(110095, 'PBCsGameActivityEndBroadMsg', { activity_id: 2 });
  // Four changes: two start messages and two end messages.
  expect([game.activities.getTotalRechargeData(), changes.length]).toEqual([null, 4]);
});
