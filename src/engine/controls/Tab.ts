import type { SceneNode } from '../scene/SceneNode.ts';
import { Button } from './Button.ts';
import type { Tabs } from './Tabs.ts';

/** One choice of several. */
export class Tab extends Button {
  static override readonly className: string = 'Tab';

  /** What the group's handlers hear of it. */
  text = '';
  /** Shown only while it is chosen, and only while it isn't. */
  chosenLook: SceneNode | null = null;
  restLook: SceneNode | null = null;
  /** The group that it belongs to. */
  tabs: Tabs | null = null;

  get isChosen() {
    return this.tabs?.chosen === this;
  }

  override click() {
    this.tabs?.choose(this);
    super.click();
  }

  /** Called by the group when the choice has changed. */
  show() {
    if (this.chosenLook) this.chosenLook.active = this.isChosen;
    if (this.restLook) this.restLook.active = !this.isChosen;
  }
}
