import { vi } from 'vitest';
import { type Random, seededRandom } from '../../math/index.ts';
import { login } from '../../server/handlers/connection.ts';
import type { openGame } from '../../server/handlers/testBench.ts';
import { changeItems, countOf } from '../../server/items.ts';
import { endOnlineTime, periodOf } from '../../server/missions.ts';
import type { Player } from '../../server/Player.ts';
import { PRIZE_TICKETS } from '../../server/prizes.ts';
import { confirmOrder } from '../../server/purchases.ts';
import { tables, targetRows } from '../../server/tables.ts';
import { DuDoreingRoomType } from '../../src/game/core/DuDoreingRoomType.ts';
import { ITEM_ID } from '../../src/game/data/ITEM_ID.ts';
import { MissionDayOrWeek } from '../../src/game/data/MissionDayOrWeek.ts';
import { EXCHANGE_ITEMTYPE, type TDicExChangeVo } from '../../src/game/data/TDicExChangeVo.ts';
import type { TDicRoomVo } from '../../src/game/data/TDicRoomVo.ts';
import { ZbNetCommond as Message } from '../../src/network/KyNetCommand.ts';
import type { Answer } from '../../src/network/schema/messages.ts';
import type { PBRoomFishInfo } from '../../src/network/schema/World.ts';

const DAY = 24 * 60 * 60 * 1000;
const SHOTS_PER_SECOND = 5;
/** Seconds after which the player looks for new targets. */
const LOOK_INTERVAL = 10;
const TREASURE = DuDoreingRoomType.ROOM_STAR_TREASURE;
/** The product that players buy for money: 6480 diamonds. */
const DIAMONDS = { product_id: 26, yuan: 648 };
/** Id of the daily offer of gold, which players buy with diamonds. */
const GOLD_OFFER = 104;
const SKILLS = [ITEM_ID.VIOLENT_NEW_SKLL, ITEM_ID.VIOLENT_SKLL, ITEM_ID.FROZEN_SKILL];

export interface Habits {
  minutesPerDay: number;
  /** Number of days on which the player pays 648 yuan. */
  payments: number;
  /** Number of shots for which the gold must last. The player chooses the highest bet that allows this. */
  shotsInReserve: number;
  /** Minutes per day in which the player shoots only at targets that count for the rankings. */
  rankingMinutes: number;
  /** Amount of gold above which the player also fires at ticket targets. */
  savings: number;
  /** True if the player fires only at the smallest targets, where bad luck costs little gold. */
  isCareful: boolean;
}

type Hit = Answer<typeof Message.CS_MSG_ROOM_BROAD_HIT>;

const yuanOf = ({ name }: TDicExChangeVo) => Number.parseInt(name, 10);
const priceOf = ({ need_items: [price] }: TDicExChangeVo) => price.item_count;
const sizeOf = ({ fish_type }: PBRoomFishInfo) => Number(targetRows.get(fish_type)?.RealScore_0);
const isTicket = ({ fish_type }: PBRoomFishInfo) => targetRows.get(fish_type)?.type === PRIZE_TICKETS;

/** A player who sends requests to the server's handlers, and exchanges all winnings for phone credit and gift cards. */
export class SimulatedPlayer {
  /** Sum that the player has paid, in yuan. */
  paid = 0;
  /** Worth of all phone credit and gift cards that the player has got, in yuan. */
  earned = 0;
  readonly #bench: ReturnType<typeof openGame>;
  readonly #habits: Habits;
  readonly #random: Random;
  readonly #name: string;
  #player!: Player;
  #shots = 0;

  constructor(bench: ReturnType<typeof openGame>, habits: Habits, seed: number, name: string) {
    this.#bench = bench;
    this.#habits = habits;
    this.#random = seededRandom(seed);
    this.#name = name;
  }

  get account() {
    return this.#bench.game.accounts.openedBy(this.#name, 1);
  }

  /** Sends a request. Returns the response, or undefined if the server refuses the request. */
  #ask<Reply extends object>(id: Message, request: object): Reply | undefined {
    const answer: unknown = this.#bench.ask(this.#player, id as never, request as never);
    return typeof answer === 'object' ? (answer as Reply) : undefined;
  }

  /** Logs in and collects all gifts and rewards that are waiting in the hall. */
  arrive(inviter?: SimulatedPlayer) {
    const { account } = this;
    const { game } = this.#bench;
    const connection = Object.assign(this.#bench.newPlayer().connection, { game });
    const invite_uid = inviter?.account.uid ?? 0;
    login(connection, { uid: account.uid, token: game.accounts.newToken(account), invite_uid } as never);
    this.#player = connection.player as Player;
    const phone = String(13_000_000_000 + Number(account.uid));
    this.#ask(Message.CS_MSG_GAME_EXCHANGE_ADD_INFO, {
      address: { name: '李雷', phone, address: '云霄路一号' },
    });
    this.#ask(Message.CS_MSG_GAME_DAILY_SIGN, {});
    this.#ask(Message.CS_MSG_GAME_PLAYER_ATTACH_MAIL, { mail_id: 0 });
    this.#ask(Message.CS_MSG_GAME_GET_SHARE_AWARDS, {});
  }

  leave() {
    this.#player.visit?.end();
    this.#bench.game.players.delete(this.#player);
    endOnlineTime(this.#player.account, this.#bench.game.clock);
  }

  playDay(inviter?: SimulatedPlayer) {
    this.arrive(inviter);
    if (this.paid < this.#habits.payments * DIAMONDS.yuan) this.#pay();
    this.#seekTreasure();
    for (let minute = 0; minute < this.#habits.minutesPerDay; minute++) {
      if (!this.#prepare()) break;
      this.#fight(60, minute >= this.#habits.rankingMinutes);
    }
    this.exchange();
    this.#claimMissions();
    this.leave();
  }

  #pay() {
    const { account, game } = this.#player;
    const level = account.user.vip_level;
    this.#ask(Message.CS_MSG_GAME_PAY_GET_ORDER, { product_id: DIAMONDS.product_id, pay_type: 1 });
    confirmOrder(game, account, Object.keys(account.orders).at(-1) ?? '');
    this.paid += DIAMONDS.yuan;
    this.#ask(Message.CS_MSG_GAME_SHOP_EXCHANGE_DELIVERY, { product_id: GOLD_OFFER });
    for (const money of [600, 3000, 6800, 12_800, 32_800, 64_800]) {
      const activity_id = game.clock.month();
      this.#ask(Message.CS_MSG_WORLD_ACTIVITY_TOTAL_RECHARGE_REWARD, { activity_id, money });
    }
    // customer service gives players the gift packs of their VIP levels
    for (let reached = level + 1; reached <= account.user.vip_level; reached++) {
      changeItems(account, tables.getVipDicVoByLevel(reached)?.rewards ?? []);
    }
  }

  /**
   * Chooses bet and room, and uses prize wheel, missiles and skills. Returns false if the player has too little gold to
   * go on today.
   */
  #prepare(): boolean {
    const { account } = this.#player;
    while (this.#ask(Message.CS_MSG_ROOM_PAY_PAO_LEVEL_UP, {}));
    if (account.user.gold < 1000) this.#ask(Message.CS_MSG_GAME_TAKE_DOLE, {});
    const { gold, pay_pao2 } = account.user;
    const highest = Math.min(pay_pao2, gold / this.#habits.shotsInReserve);
    const bets = [...tables.roomBetIndexValueVo.betIndexValueMap.values()];
    const pao = Math.max(bets[0], ...bets.filter((bet) => bet <= highest));
    const rooms = [...tables.m_roomMap.values()].filter(
      ({ ROOM_TYPE, Guns, mingolds }) => ROOM_TYPE !== TREASURE && Guns[0] <= pao && mingolds <= gold,
    );
    const room = Math.max(...rooms.map(({ ROOM_TYPE }) => ROOM_TYPE));
    if (this.#player.visit?.room.type !== room) this.#bench.play(this.#player, room);
    this.#ask(Message.CS_MSG_ROOM_CHANGE_PAO, { pao });
    this.#ask(Message.CS_MSG_ROOM_DRAW_REWARD, {});
    this.#use(ITEM_ID.DAODAN, countOf(account, ITEM_ID.DAODAN));
    for (const skill of SKILLS) if (countOf(account, skill) > 0) this.#use(skill, 1);
    return account.user.gold >= bets[0];
  }

  #use(item_id: number, item_count: number) {
    const scene_fish_ids = this.#player.visit?.room.targets().map(({ fish_id }) => fish_id) ?? [];
    this.#ask(Message.CS_MSG_ROOM_USE_ITEM, { item_id, item_count, scene_fish_ids });
  }

  #fight(seconds: number, wantsTickets: boolean) {
    let targets: PBRoomFishInfo[] = [];
    for (let second = 0; second < seconds; second++) {
      vi.advanceTimersByTime(1000);
      if (second % LOOK_INTERVAL === 0) {
        targets = this.#player.visit?.room.targets() ?? [];
        if (this.#habits.isCareful) targets.sort((one, other) => sizeOf(one) - sizeOf(other));
      }
      for (let shot = 0; shot < SHOTS_PER_SECOND; shot++) this.#shoot(targets, wantsTickets);
    }
  }

  #shoot(targets: PBRoomFishInfo[], wantsTickets: boolean) {
    const target = this.#aim(targets, wantsTickets);
    const bullet_id = ++this.#shots;
    if (!target || !this.#ask(Message.CS_MSG_ROOM_BULLET, { bullet_id })) return;
    const hit = this.#ask<Hit>(Message.CS_MSG_ROOM_HIT, { bullet_id, fish_id: target.fish_id });
    if (hit?.drops) targets.splice(targets.indexOf(target), 1);
  }

  #aim(targets: PBRoomFishInfo[], wantsTickets: boolean) {
    const ticket =
      wantsTickets && this.#player.account.user.gold > this.#habits.savings && targets.find(isTicket);
    if (ticket) return ticket;
    const others = targets.filter((target) => !isTicket(target));
    return others[this.#habits.isCareful ? 0 : Math.floor(this.#random.next() * others.length)];
  }

  #seekTreasure() {
    const { timeLimite, needItemNum } = tables.getTDicRoomVoByRoomType(TREASURE) as TDicRoomVo;
    while (countOf(this.#player.account, ITEM_ID.STAR_MAP) >= Number(needItemNum)) {
      if (!this.#bench.play(this.#player, TREASURE).enter) return;
      this.#fight(Number(timeLimite), false);
    }
  }

  #claimMissions() {
    for (const task_d_type of [MissionDayOrWeek.DAY, MissionDayOrWeek.WEEK]) {
      const { task = [], reward = [] } = periodOf(task_d_type)?.table ?? {};
      for (const { id: task_id } of task) {
        this.#ask(Message.CS_MSG_GAME_TASK_POINTS, { task_id, task_d_type });
      }
      for (const { points } of reward) {
        this.#ask(Message.CS_MSG_GAME_TASK_REWARD, { points, task_d_type });
      }
    }
  }

  /**
   * Exchanges tickets, dragon coins and phone credit for prizes that are worth money, starting with the best offers.
   */
  exchange() {
    const offers = [...tables.m_exchangeMap.values()]
      .filter(({ isShow, itemType }) => isShow === 1 && itemType !== EXCHANGE_ITEMTYPE.GAME_TYPE)
      .sort((one, other) => priceOf(one) / yuanOf(one) - priceOf(other) / yuanOf(other));
    for (const offer of offers) {
      const request = { exchange_id: offer.exchangeID, quantity: 1 };
      while (this.#ask(Message.CS_MSG_GAME_EXCHANGE_BY_LOTTERY, request)) this.earned += yuanOf(offer);
    }
  }
}

/** Moves the server's clock to noon of the next day. Meanwhile, the rankings send their prizes. */
export async function sleep({ game }: ReturnType<typeof openGame>) {
  const { accounts, clock } = game;
  clock.offset += clock.dayStart(clock.day() + 1) * 1000 + DAY / 2 - clock.now();
  vi.advanceTimersByTime(1000);
  // waits for all earlier commits, so that the prizes are saved
  await accounts.ledger.commit(() => {});
}
