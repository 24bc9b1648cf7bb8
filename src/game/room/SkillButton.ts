import { type Button, Component, type Label, type SceneNode, type Sprite } from '../../engine/index.ts';
import type { SkillInfoVo } from '../data/SkillInfoVo.ts';

/** The round button of a skill. Shows the price of the skill, and the time until it can be used again. */
export class SkillButton extends Component {
  static override readonly className: string = 'SkillButton';

  // set by the template
  button!: Button;
  icon!: Sprite;
  /** Dark disc over the button. During the cooldown, it disappears slice by slice. */
  cooldown!: Sprite;
  /** Holds the number of items or the price. */
  badge!: SceneNode;
  /** Icon of a diamond, visible beside a price. */
  diamond!: SceneNode;
  countLabel!: Label;

  /** The skill while it is in use or cooling down. `TSkillManager` counts down the time in this object. */
  running: SkillInfoVo | null = null;
  /** True while the skill is free and repeats by itself. */
  isFree = false;
  /** True while waiting for the server's response. */
  #isAwaitingResponse = false;
  /** True while the skill's name is shown, before the skill takes effect. */
  #isStarting = false;

  /** Shows how many items for this skill the player has. If there are none, shows the price in diamonds. */
  showCost(count: number, price: number) {
    this.badge.active = price > 0;
    this.diamond.active = count === 0;
    this.countLabel.text = count || price;
    this.countLabel.node.x = count === 0 ? 12 : 0;
  }

  get isLocked() {
    return this.#isAwaitingResponse || (!this.isFree && (this.#isStarting || this.running !== null));
  }

  /** Ignores taps until the server has responded, but at most for `seconds`. */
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

  /** Called when the server has allowed the skill. */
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

  /** Sets `interactable` only if it changes, because every assignment cancels a tap. */
  #lock() {
    if (this.button.interactable === this.isLocked) this.button.interactable = !this.isLocked;
  }
}
