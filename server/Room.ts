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
/** Of the first wave: its opening is in the air, however long the player's device took to load the room. */
const FIRST_FRAME = 140;
/** Frames by which a client's wave may be ahead. */
const MAX_CLIENT_LEAD = 200;
/** A storm holds its targets when its name has been shown. */
const STORM_DELAY = 20;
/** Milliseconds after its fall in which a target can be hit: on a slow line the player still sees it, and has paid. */
const LATE_HIT_TIME = 500;

/** How long a target has stood and will stand, in frames of its wave. */
interface Standing {
  before: number;
  from: number;
  until: number;
}

/** A room as one player has it. Its waves follow each other whether he is there or not. */
export class Room {
  readonly type: number;
  readonly clock = new RoomClock();
  readonly #waves: number[];
  readonly #waveLength: number;
  #wave: number | undefined;
  /** Its last targets may still fly. */
  #lastWave: number | undefined;
  /** When each target was shot down first, by its id. */
  readonly #dead = new Map<string, number>();
  /** Targets that storms have held, by their ids. */
  readonly #standing = new Map<string, Standing>();
  /** Nobody has seen it yet. */
  #isNew = true;
  #onWave: ((wave: number) => void) | undefined;
  #cancelNextWave = () => {};

  constructor(type: number) {
    this.type = type;
    this.#waves = [...wavesOf(type).mapRandSwatchInfo.keys()];
    this.#waveLength = type === DuDoreingRoomType.ROOM_STAR_TREASURE ? TIMED_WAVE_LENGTH : WAVE_LENGTH;
    this.#wave = this.#waves[0];
  }

  /** What is played now. A test can leave a room without a wave. */
  now() {
    while (this.#wave !== undefined && this.clock.frame >= this.#waveLength) {
      this.clock.startWave(this.#waveLength);
      this.#lastWave = this.#wave;
      this.#begin(this.#waves[(this.#waves.indexOf(this.#wave) + 1) % this.#waves.length]);
    }
    return { wave: this.#wave, frame: this.clock.frame };
  }

  /** The same wave comes again and again, with the same targets. */
  #begin(wave: number | undefined) {
    this.#wave = wave;
    const isOfWave = (id: string) => id.startsWith(`${wave}_`);
    for (const marks of [this.#dead, this.#standing]) {
      for (const id of [...marks.keys()].filter(isOfWave)) marks.delete(id);
    }
  }

  /** Those whose targets can be in the air, each with its frame. */
  #wavesNow() {
    const { wave, frame } = this.now();
    const waves: [wave: number | undefined, frame: number][] = [
      [this.#lastWave, frame + this.#waveLength],
      [wave, frame],
    ];
    return waves.flatMap(([id, waveFrame]) => (id === undefined ? [] : { id, frame: waveFrame }));
  }

  /** Those under way, with what is left of their tracks. */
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

  /**
   * The target that a client names, if it can still be hit. It may have left the field: a client's waves lag after its
   * player was hidden or flew in.
   */
  livingTarget(fish_id: string): WaveTarget | undefined {
    const target = findWaveTarget(wavesOf(this.type), parseTargetId(fish_id));
    const fall = target && this.#dead.get(targetIdOf(target));
    if (!target || (fall !== undefined && performance.now() - fall >= LATE_HIT_TIME)) return undefined;
    const wave = this.#wavesNow().find(({ id }) => id === target.nRandSwatchID);
    return wave && target.nDueFrame <= wave.frame + MAX_CLIENT_LEAD ? target : undefined;
  }

  /** As `livingTarget`, but it has neither fallen nor come to the end of its track. */
  flyingTarget(fish_id: string): WaveTarget | undefined {
    const target = this.livingTarget(fish_id);
    const wave = this.#wavesNow().find(({ id }) => id === target?.nRandSwatchID);
    if (!target || !wave || this.#dead.has(targetIdOf(target))) return undefined;
    const end = target.nDueFrame + target.nTrackPoints + this.#delayOf(target, wave.frame);
    return wave.frame < end + MAX_CLIENT_LEAD ? target : undefined;
  }

  /** Lets targets stand for so many milliseconds. Then they fly on from where they were. */
  hold(fish_ids: string[], time: number) {
    for (const id of fish_ids) {
      const wave = this.#wavesNow().find((other) => id.startsWith(`${other.id}_`));
      if (!wave) continue;
      const from = wave.frame + STORM_DELAY;
      const until = from + time / FRAME_LENGTH;
      const last = this.#standing.get(id) ?? { before: 0, from, until: from };
      // a second storm can reach them before the first one ends
      if (from <= last.until) this.#standing.set(id, { ...last, until });
      else this.#standing.set(id, { before: last.before + last.until - last.from, from, until });
    }
  }

  /** The frames by which a target is late. */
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

  /** Somebody is there, and hears of each new wave. */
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

  /** For tests: another wave or none, from a frame of it on. */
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

/** Until the server ends. */
const rooms = new WeakMap<Account, Map<number, Room>>();

export function roomOf(account: Account, type: number): Room {
  const own = rooms.get(account) ?? new Map<number, Room>();
  const room = own.get(type) ?? new Room(type);
  rooms.set(account, own.set(type, room));
  return room;
}
