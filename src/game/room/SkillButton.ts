import { type Button, Component, type Label, type SceneNode, type Sprite } from '../../engine/index.ts';
import type { SkillInfoVo } from '../data/SkillInfoVo.ts';

/** A skill on its disc: what a use costs, and how long it takes until the next one. */
export class SkillButton extends Component {
  static override readonly className: string = 'SkillButton';

  // bound by the template
  button!: Button;
  icon!: Sprite;
  /** Runs out around the disc. */
  cooldown!: Sprite;
  /** Holds the count or the price. */
  badge!: SceneNode;
  /** Stands beside a price. */
  diamond!: SceneNode;
  countLabel!: Label;

  /** The use that runs; whoever counts it down keeps it too. */
  running: SkillInfoVo | null = null;
  /** It costs nothing, and goes on by itself. */
  isFree = false;
  /** A use was asked for. */
  #isAwaitingResponse = false;
  /** The use was granted, and its name is being shown. */
  #isStarting = false;

  /** How many items the player has, or what he pays without one. */
  showCost(count: number, price: number) {
    this.badge.active = price > 0;
    this.diamond.active = count === 0;
    this.countLabel.text = count || price;
    this.countLabel.node.x = count === 0 ? 12 : 0;
  }

  get isLocked() {
    return this.#isAwaitingResponse || (!this.isFree && (this.#isStarting || this.running !== null));
  }

  /** Takes no further press until it has been answered, or for so many seconds. */
  awaitResponse(seconds: number) {
    this.#isAwaitingResponse = true;
    this.unschedule(this.endWait);
    this.scheduleOnce(this.endWait, seconds);
    this.#lock();
  }

  endWait() {
    this.unschedule(this.endWait);
    this.#isAwaitingResponse = false;
    this.#lock();
  }

  /** One that is free keeps its pause: a hasty second press would switch it off again. */
  begin() {
    this.#isStarting = true;
    if (!this.isFree) this.endWait();
  }

  run(skillInfo: SkillInfoVo | undefined) {
    this.#isStarting = false;
    this.running = skillInfo ?? null;
    this.#show();
  }

  override update() {
    if (!this.isFree && this.running?.isUseOver()) this.running = null;
    this.#show();
  }

  #show() {
    const { running, cooldown, isFree } = this;
    cooldown.node.active = running !== null && !isFree;
    cooldown.filled = running ? running.getCdProgeress() : 0;
    this.#lock();
  }

  /** Setting it anew would end a press that has begun. */
  #lock() {
    if (this.button.interactable === this.isLocked) this.button.interactable = !this.isLocked;
  }
}
