import { DuDoreingRoomType } from '../src/game/core/DuDoreingRoomType.ts';
import { parseTargetId, targetIdOf } from '../src/game/targets/targetId.ts';
import {
  findWaveTarget,
  flyingTargets,
  pointsLeft,
  type WaveTarget,
} from '../src/game/targets/waveTargets.ts';
import type { PBRoomFishInfo } from '../src/network/schema/World.ts';
import type { Account } from './Account.ts';
import { FRAME_LENGTH, RoomClock } from './RoomClock.ts';
import { wavesOf } from './tables.ts';

const WAVE_LENGTH = 6000;
const TIMED_WAVE_LENGTH = 3600;
/** A new room's first wave skips this many frames, to show targets at once. */
const FIRST_FRAME = 140;
/** Maximum number of frames by which the client's wave can be ahead of the server's. */
const MAX_CLIENT_LEAD = 200;
/** Number of frames between the use of a storm and the moment when the targets stop. */
const STORM_DELAY = 20;
/** Milliseconds for which a destroyed target can still be hit: players with slow connections still see it. */
const LATE_HIT_TIME = 500;

/**
 * The last storm that stopped a target. The target stands still from frame `from` to frame `until` of the wave.
 * `before` is the number of frames that it stood still in earlier storms.
 */
interface Standing {
  before: number;
  from: number;
  until: number;
}

/** A player's own copy of a room. Its waves go on while the player is away. */
export class Room {
  readonly type: number;
  readonly clock = new RoomClock();
  readonly #waves: number[];
  readonly #waveLength: number;
  #wave: number | undefined;
  /** The previous wave, whose last targets may still be flying. */
  #lastWave: number | undefined;
  /** Time at which each target was destroyed, by target id. */
  readonly #dead = new Map<string, number>();
  readonly #standing = new Map<string, Standing>();
  /** True until the player enters this room for the first time. */
  #isNew = true;
  #onWave: ((wave: number) => void) | undefined;
  #cancelNextWave = () => {};

  constructor(type: number) {
    this.type = type;
    this.#waves = [...wavesOf(type).mapRandSwatchInfo.keys()];
    this.#waveLength = type === DuDoreingRoomType.ROOM_STAR_TREASURE ? TIMED_WAVE_LENGTH : WAVE_LENGTH;
    this.#wave = this.#waves[0];
  }

  /**
   * Returns the current wave and the number of frames since it started. `wave` is undefined if a test has switched off
   * the waves.
   */
  now() {
    while (this.#wave !== undefined && this.clock.frame >= this.#waveLength) {
      this.clock.startWave(this.#waveLength);
      this.#lastWave = this.#wave;
      this.#begin(this.#waves[(this.#waves.indexOf(this.#wave) + 1) % this.#waves.length]);
    }
    return { wave: this.#wave, frame: this.clock.frame };
  }

  /** Starts a wave. All its targets fly again, even those that were destroyed when it was last played. */
  #begin(wave: number | undefined) {
    this.#wave = wave;
    const isOfWave = (id: string) => id.startsWith(`${wave}_`);
    for (const marks of [this.#dead, this.#standing]) {
      for (const id of [...marks.keys()].filter(isOfWave)) marks.delete(id);
    }
  }

  /**
   * Returns the current wave and the previous one, whose last targets can still be flying. The `frame` of each wave is
   * the number of frames since it began.
   */
  #wavesNow() {
    const { wave, frame } = this.now();
    const waves: [wave: number | undefined, frame: number][] = [
      [this.#lastWave, frame + this.#waveLength],
      [wave, frame],
    ];
    return waves.flatMap(([id, waveFrame]) => (id === undefined ? [] : { id, frame: waveFrame }));
  }

  /** Returns the flying targets. `left_offset` is the number of points that are left on the target's track. */
  targets(): PBRoomFishInfo[] {
    return this.#wavesNow().flatMap(({ id, frame }) =>
      flyingTargets(wavesOf(this.type), id, frame, (target) => this.#delayOf(target, frame))
        .filter((target) => !this.#dead.has(targetIdOf(target)))
        .map((target) => ({
          fish_type: target.nFishType,
          fish_id: targetIdOf(target),
          track_id: target.nTrackID,
          left_offset: pointsLeft(target, frame - this.#delayOf(target, frame)),
        })),
    );
  }

  /** Returns the target with this id if the player can hit it. */
  livingTarget(fish_id: string): WaveTarget | undefined {
    const target = findWaveTarget(wavesOf(this.type), parseTargetId(fish_id));
    const fall = target && this.#dead.get(targetIdOf(target));
    if (!target || (fall !== undefined && performance.now() - fall >= LATE_HIT_TIME)) return undefined;
    const wave = this.#wavesNow().find(({ id }) => id === target.nRandSwatchID);
    return wave && target.nDueFrame <= wave.frame + MAX_CLIENT_LEAD ? target : undefined;
  }

  /** Returns the target with this id if it is flying: neither destroyed nor at the end of its track. */
  flyingTarget(fish_id: string): WaveTarget | undefined {
    const target = this.livingTarget(fish_id);
    const wave = this.#wavesNow().find(({ id }) => id === target?.nRandSwatchID);
    if (!target || !wave || this.#dead.has(targetIdOf(target))) return undefined;
    const end = target.nDueFrame + target.nTrackPoints + this.#delayOf(target, wave.frame);
    return wave.frame < end + MAX_CLIENT_LEAD ? target : undefined;
  }

  /** Stops targets for `time` milliseconds. Then they fly on from where they were. */
  hold(fish_ids: string[], time: number) {
    for (const id of fish_ids) {
      const wave = this.#wavesNow().find((other) => id.startsWith(`${other.id}_`));
      if (!wave) continue;
      const from = wave.frame + STORM_DELAY;
      const until = from + time / FRAME_LENGTH;
      const last = this.#standing.get(id) ?? { before: 0, from, until: from };
      // if a second storm begins before the first one ends, they count as one long storm
      if (from <= last.until) this.#standing.set(id, { ...last, until });
      else this.#standing.set(id, { before: last.before + last.until - last.from, from, until });
    }
  }

  #delayOf(target: WaveTarget, frame: number): number {
    const standing = this.#standing.get(targetIdOf(target));
    if (!standing) return 0;
    const { before, from, until } = standing;
    return before + Math.max(Math.min(frame, until) - from, 0);
  }

  kill(target: WaveTarget) {
    const id = targetIdOf(target);
    if (!this.#dead.has(id)) this.#dead.set(id, performance.now());
  }

  /** Called when the player starts to play. From then on, `tell` is called for each new wave. */
  open(tell: (wave: number) => void) {
    if (this.#isNew) this.play(this.#waves[0], FIRST_FRAME);
    this.#onWave = tell;
    this.#awaitNextWave();
  }

  close() {
    this.#onWave = undefined;
    this.clock.stop();
  }

  #awaitNextWave() {
    this.#cancelNextWave();
    if (!this.#onWave || this.now().wave === undefined) return;
    this.#cancelNextWave = this.clock.at(this.#waveLength, () => {
      this.#onWave?.(this.now().wave as number);
      this.#awaitNextWave();
    });
  }

  /** Switches to another wave and starts it at its frame `frame`. If `wave` is undefined, no targets fly. */
  play(wave: number | undefined, frame: number) {
    if (wave !== undefined && !this.#waves.includes(wave))
      throw new Error(`no wave ${wave} in room ${this.type}`);
    const isNew = wave !== this.#wave;
    this.#lastWave = undefined;
    this.#begin(wave);
    this.moveTo(frame);
    if (isNew && wave !== undefined) this.#onWave?.(wave);
  }

  moveTo(frame: number) {
    this.#isNew = false;
    this.clock.startWave(this.clock.frame - frame);
    this.#awaitNextWave();
  }
}

/** The rooms of each account, by room type. They are kept as long as the account is in memory. */
const rooms = new WeakMap<Account, Map<number, Room>>();

export function roomOf(account: Account, type: number): Room {
  const own = rooms.get(account) ?? new Map<number, Room>();
  const room = own.get(type) ?? new Room(type);
  rooms.set(account, own.set(type, room));
  return room;
}
