import type { SceneNode } from '../scene/SceneNode.ts';
import { Button } from './Button.ts';
import type { Tabs } from './Tabs.ts';

export class Tab extends Button {
  static override readonly className: string = 'Tab';

  /** Text that is passed to the handlers of `tabs` when this tab is chosen. */
  text = '';
  /** `chosenLook` is shown while the tab is chosen, `restLook` while it isn't. */
  chosenLook: SceneNode | null = null;
  restLook: SceneNode | null = null;
  tabs: Tabs | null = null;

  get isChosen() {
    return this.tabs?.chosen === this;
  }

  override click() {
    this.tabs?.choose(this);
    super.click();
  }

  /** Shows `chosenLook` or `restLook`. Called by `tabs` when another tab is chosen. */
  show() {
    if (this.chosenLook) this.chosenLook.active = this.isChosen;
    if (this.restLook) this.restLook.active = !this.isChosen;
  }
}
