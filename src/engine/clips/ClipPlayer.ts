import { attempt } from '../attempt.ts';
import { Emitter } from '../emitter.ts';
import { Component } from '../scene/Component.ts';
import { world } from '../scene/world.ts';
import type { Clip, PlayMode } from './Clip.ts';
import { PlayingClip } from './PlayingClip.ts';

const playing = new Set<ClipPlayer>();
world.onClips((dt) => {
  for (const player of playing) attempt(player, player.step, dt);
});

/** Plays clips by name on its node, one at a time. Pauses while the node is inactive. */
export class ClipPlayer extends Component {
  static override readonly className: string = 'ClipPlayer';

  /** Emits "finished" with the clip's name when a clip has ended by itself. */
  readonly events = new Emitter();
  readonly #clips = new Map<string, Clip>();
  readonly #first: string | undefined;
  #play: PlayingClip | null = null;

  /** `first` is the name of a clip that starts when the node becomes active for the first time. */
  constructor(clips: readonly Clip[] = [], first?: string) {
    super();
    for (const clip of clips) this.add(clip);
    this.#first = first;
  }

  add(clip: Clip) {
    this.#clips.set(clip.name, clip);
  }

  get current() {
    return this.#play;
  }

  /** Plays a clip from its start, even if it is already playing. By default, mode and speed are those of the clip. */
  play(name: string, { mode, speed }: { mode?: PlayMode; speed?: number } = {}): PlayingClip | null {
    const clip = this.#clips.get(name);
    if (!clip) {
      console.error(`The node "${this.node.name}" has no clip "${name}".`);
      return null;
    }
    this.#play = new PlayingClip(this.node, clip, mode, speed);
    if (this.life.shown) playing.add(this);
    return this.#play;
  }

  stop() {
    this.#play = null;
    playing.delete(this);
  }

  step(dt: number) {
    const play = this.#play;
    if (!play || play.step(dt)) return;
    this.stop();
    this.events.emit('finished', play.clip.name);
  }

  override onLoad() {
    if (this.#first !== undefined && !this.#play) this.play(this.#first);
  }

  override onEnable() {
    if (this.#play) playing.add(this);
  }

  override onDisable() {
    playing.delete(this);
  }
}
