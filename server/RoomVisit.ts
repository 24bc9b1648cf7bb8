import { DuDoreingRoomType } from '../src/game/core/DuDoreingRoomType.ts';
import { isGold } from '../src/game/data/isGold.ts';
import { READING_SECONDS } from '../src/game/data/readingSeconds.ts';
import { SKILL_TYPE } from '../src/game/data/SKILL_TYPE.ts';
import type { SkillEntry } from '../src/game/data/TDicSkillVo.ts';
import type { ItemCount } from '../src/game/data/tableValues.ts';
import { ZbNetCommond } from '../src/network/KyNetCommand.ts';
import { emRoomKickType } from '../src/network/schema/World.ts';
import type { Player } from './Player.ts';
import type { RunShots } from './prizes.ts';
import type { Room } from './Room.ts';
import { tables } from './tables.ts';

/** Milliseconds from the use of the rage skill until the rage starts on the client. */
const RAGE_DELAY = 3000;

/** A player's visit to a room, from the accepted entry until the player leaves or the connection closes. */
export class RoomVisit {
  readonly player: Player;
  readonly room: Room;
  bet: number;
  /** Bets that were paid for the flying bullets, by bullet id. */
  readonly bullets = new Map<number, number>();
  /** Time of the last use of each skill. All times in this class are as in `performance.now()`. */
  readonly #uses = new Map<SKILL_TYPE, number>();
  /** Time at which the rage skill ends, and the milliseconds between shots until then. */
  #rage = { until: 0, interval: 0 };
  /** True when the client has loaded the room and the player can shoot. */
  isReady = false;
  /** Time at which the treasure run started or resumed in this visit. */
  #runSince: number | undefined;
  #goldAtFirst = 0;
  #foreignGold = 0;
  #timer: NodeJS.Timeout | undefined;
  /** True if the treasure run has ended, but the player may not have seen the result. */
  #endIsUnseen = false;

  constructor(player: Player, room: Room) {
    this.player = player;
    this.room = room;
    this.bet = this.lowestBet;
  }

  get #bets(): readonly number[] {
    return tables.getTDicRoomVoByRoomType(this.room.type)?.Guns ?? [];
  }

  get lowestBet(): number {
    return this.#bets[0];
  }

  /** Sum of the bets of all flying bullets. These bullets can still win gold. */
  get goldInFlight(): number {
    return [...this.bullets.values()].reduce((sum, bet) => sum + bet, 0);
  }

  /** True if the player can use this bet here. The timed room has no locked bets. */
  allowsBet(bet: number): boolean {
    const isUnlocked =
      this.room.type === DuDoreingRoomType.ROOM_STAR_TREASURE || bet <= this.player.account.user.pay_pao2;
    return isUnlocked && this.#bets.includes(bet);
  }

  canUse(skill: SKILL_TYPE, { cd_msec }: SkillEntry): boolean {
    return performance.now() - (this.#uses.get(skill) ?? Number.NEGATIVE_INFINITY) >= cd_msec;
  }

  noteUse(skill: SKILL_TYPE, { cd_msec, effect_msec, shoot_msec }: SkillEntry) {
    const now = performance.now();
    this.#uses.set(skill, now);
    if (skill !== SKILL_TYPE.SKILL_VIOLENT || !shoot_msec) return;
    this.#rage = { until: now + Math.max(cd_msec, effect_msec) + RAGE_DELAY, interval: shoot_msec };
  }

  /** Shots per second during a rage, otherwise undefined. */
  get shotsPerSecond(): number | undefined {
    const { until, interval } = this.#rage;
    return performance.now() < until ? 1000 / interval : undefined;
  }

  /** The player's run in the timed room, which can last for several visits. Undefined in all other rooms. */
  get #run() {
    return this.player.account.xjdb_rooms.find(({ room_type }) => room_type === this.room.type);
  }

  /**
   * Cost of the shots in this treasure run, and the gold that they have won. Undefined in rooms without a time limit.
   */
  get runShots(): RunShots | undefined {
    return this.#run && this.player.account.run_shots;
  }

  get #timeLimit(): number {
    return tables.getTDicRoomVoByRoomType(this.room.type)?.timeLimite ?? 0;
  }

  /** Length of the treasure run so far, in seconds. Time without a connection doesn't count. */
  get playedSeconds(): number {
    if (!this.#run) return 0;
    const { lastHeard } = this.player.connection;
    const visit = this.#runSince === undefined ? 0 : Math.max(lastHeard - this.#runSince, 0) / 1000;
    // if the player hasn't seen the run's result, keeps one second, but only once
    const last = this.#timeLimit - 1;
    const highest = this.#endIsUnseen && this.#run.play_second < last ? last : this.#timeLimit;
    return Math.min(Math.ceil(this.#run.play_second + visit), highest);
  }

  ready() {
    if (this.isReady) return;
    this.isReady = true;
    this.#goldAtFirst = this.player.account.user.gold;
    this.room.open((scene_id) => this.player.send(ZbNetCommond.CS_MSG_ROOM_BROAD_SCENE, { scene_id }));
    if (this.#run) this.#timer = setTimeout(() => this.startRun(), READING_SECONDS * 1000);
  }

  /** Starts the treasure run's clock. Further calls have no effect. */
  startRun() {
    if (!this.#run || this.#runSince !== undefined) return;
    this.#runSince = performance.now();
    clearTimeout(this.#timer);
    const left = this.#timeLimit - this.#run.play_second;
    this.#timer = setTimeout(() => this.#endRun(), left * 1000);
  }

  #endRun() {
    this.#endIsUnseen = true;
    this.player.connection.whenHeard(() => {
      this.#endIsUnseen = false;
      if (this.player.visit === this) this.kick(emRoomKickType.xjdb_room_time_out);
    });
  }

  /** Leaves gold out of the treasure run's result. Called for purchased gold, and for gold from missile hits. */
  excludeFromRun(items: readonly ItemCount[]) {
    for (const { item_id, item_count } of items) if (isGold(item_id)) this.#foreignGold += item_count;
  }

  /** Ends the visit, and saves the player's treasure run if there is one. Also called when the connection is lost. */
  end() {
    if (this.#run && this.isReady) {
      this.#run.play_second = this.playedSeconds;
      this.#run.total_gold_change += this.player.account.user.gold - this.#goldAtFirst - this.#foreignGold;
      this.player.game.accounts.ledger.changed(this.player.account);
    }
    clearTimeout(this.#timer);
    this.room.close();
    this.player.visit = undefined;
  }

  kick(kick_code: number) {
    this.end();
    this.player.send(ZbNetCommond.CS_MSG_ROOM_OVERTIME_KICK_PLAYER, { kick_code });
  }
}
