import { DuDoreingRoomType } from '../src/game/core/DuDoreingRoomType.ts';
import { targetIdOf } from '../src/game/targets/targetId.ts';
import { flyingTargets, pointsLeft } from '../src/game/targets/waveTargets.ts';
import type { PBRoomFishInfo } from '../src/network/schema/World.ts';
import type { Account } from './Account.ts';
import { RoomClock } from './RoomClock.ts';
import { wavesOf } from './tables.ts';

const WAVE_LENGTH = 6000;
const TIMED_WAVE_LENGTH = 3600;

/** A room as one player has it. Its waves follow each other whether he is there or not. */
export class Room {
  readonly type: number;
  readonly clock = new RoomClock();
  readonly #waves: number[];
  readonly #waveLength: number;
  #wave: number | undefined;
  /** Its last targets may still fly. */
  #lastWave: number | undefined;
  #tell: ((wave: number) => void) | undefined;
  #callOff = () => {};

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
      this.#wave = this.#waves[(this.#waves.indexOf(this.#wave) + 1) % this.#waves.length];
    }
    return { wave: this.#wave, frame: this.clock.frame };
  }

  /** Those under way, with what is left of their tracks. */
  targets(): PBRoomFishInfo[] {
    const { wave, frame } = this.now();
    const flying = (id: number | undefined, waveFrame: number) =>
      (id === undefined ? [] : flyingTargets(wavesOf(this.type), id, waveFrame)).map((target) => ({
        fish_type: target.nFishType,
        fish_id: targetIdOf(target),
        track_id: target.nTrackID,
        left_offset: pointsLeft(target, waveFrame),
      }));
    return [...flying(this.#lastWave, frame + this.#waveLength), ...flying(wave, frame)];
  }

  /** Somebody is there, and hears of each new wave. */
  open(tell: (wave: number) => void) {
    this.#tell = tell;
    this.#awaitNextWave();
  }

  close() {
    this.#tell = undefined;
    this.clock.stop();
  }

  #awaitNextWave() {
    this.#callOff();
    if (!this.#tell || this.now().wave === undefined) return;
    this.#callOff = this.clock.at(this.#waveLength, () => {
      this.#tell?.(this.now().wave as number);
      this.#awaitNextWave();
    });
  }

  /** For tests: another wave or none, from a frame of it on. */
  play(wave: number | undefined, frame: number) {
    if (wave !== undefined && !this.#waves.includes(wave))
      throw new Error(`no wave ${wave} in room ${this.type}`);
    const isNew = wave !== this.#wave;
    this.#lastWave = undefined;
    this.#wave = wave;
    this.moveTo(frame);
    if (isNew && wave !== undefined) this.#tell?.(wave);
  }

  moveTo(frame: number) {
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
