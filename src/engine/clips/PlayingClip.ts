import { linear } from '../actions/easings.ts';
import { Sprite } from '../pictures/Sprite.ts';
import type { SceneNode } from '../scene/SceneNode.ts';
import { type Clip, durationOf, type Key, type PlayMode, rateOf } from './Clip.ts';

type Setter = (time: number) => void;

/** Tolerance, because sums of frame times aren't exact. */
const ROUNDING = 1e-6;

export class PlayingClip {
  readonly clip: Clip;
  /** Speed and mode can be changed while the clip is playing. */
  speed: number;
  mode: PlayMode;

  readonly #duration: number;
  readonly #setters: Setter[];
  #passed = 0;

  constructor(node: SceneNode, clip: Clip, mode?: PlayMode, speed?: number) {
    this.clip = clip;
    this.mode = mode ?? clip.mode ?? 'once';
    this.speed = speed || clip.speed || 1;
    this.#duration = durationOf(clip);
    this.#setters = settersOf(node, clip);
    this.step(0);
  }

  /** Advances the clip. Returns false when it has ended. */
  step(dt: number): boolean {
    this.#passed += dt * this.speed;
    const isOver = this.#passed >= this.#duration - ROUNDING;
    if (isOver) this.#passed = this.mode === 'loop' ? this.#passed % (this.#duration || 1) : this.#duration;
    const time = this.mode === 'backwards' ? this.#duration - this.#passed : this.#passed;
    for (const set of this.#setters) set(time);
    return !isOver || this.mode === 'loop';
  }
}

function settersOf(node: SceneNode, clip: Clip): Setter[] {
  const setters: Setter[] = [];
  const { frames = [], tracks = {} } = clip;
  if (frames.length > 0) {
    const rate = rateOf(clip);
    const sprite = node.getComponent(Sprite);
    setters.push((time) => {
      const index = Math.min(Math.floor(time * rate + ROUNDING), frames.length - 1);
      if (sprite) sprite.frame = frames[index];
    });
  }
  for (const [path, { frame, ...values }] of Object.entries(tracks)) {
    const target = path === '' ? node : node.find(path);
    if (!target) continue;
    for (const [name, keys] of Object.entries(values)) {
      setters.push((time) => {
        target[name as keyof typeof values] = valueAt(keys, time);
      });
    }
    const sprite = target.getComponent(Sprite);
    if (!frame || !sprite) continue;
    setters.push((time) => {
      sprite.frame = (frame.findLast(([start]) => start <= time + ROUNDING) ?? frame[0])[1];
    });
  }
  return setters;
}

function valueAt(keys: readonly Key[], time: number): number {
  const next = keys.findIndex(([end]) => end > time);
  if (next === 0) return keys[0][1];
  if (next < 0) return keys[keys.length - 1][1];
  const [[start, from], [end, to, ease = linear]] = [keys[next - 1], keys[next]];
  return from + (to - from) * ease((time - start) / (end - start));
}
