import type { EventHandler, EventId } from '../../framework/events/EventValues.ts';
import { Ky } from '../../framework/Ky.ts';
import { Fish } from './Fish.ts';
import { KyModule } from './KyModule.ts';

/**
 * A part of the logic with a name and a switch. On a node it enters the root's modules by itself; one made without a
 * node is entered by the root, if it is to be stepped, and hears its events from its constructor on.
 */
export class DuDoreingModule extends KyModule {
  static override readonly className: string = 'DuDoreingModule';

  /** Set in the constructor. */
  moduleName = '';
  bEnable = false;
  readonly #heard: number[] = [];

  /** False when the module is switched off: then a subclass does nothing either. */
  override OnUpdate(fDelta: number, fFixedDelta = 0, flag = false): boolean {
    super.OnUpdate(fDelta, fFixedDelta, flag);
    return this.bEnable;
  }

  /** For as long as the module lives. */
  protected hear<Id extends EventId>(event: Id, handler: EventHandler<Id>) {
    Ky.KyGameWorld.GetEventComponent().AddListener(handler, event, this.moduleName, this);
    this.#heard.push(event);
  }

  override onLoad() {
    this.RegisterToRootNode();
  }

  RegisterToRootNode() {
    Fish.GetCurrentGameRoot().RegisterModule(this.moduleName, this);
  }

  GetModuleName() {
    return this.moduleName;
  }

  SetModuleEnable(bEnable: boolean) {
    this.bEnable = bEnable;
  }

  GetModuleEnable() {
    return this.bEnable;
  }

  override onDestroy() {
    const events = Ky.KyGameWorld.GetEventComponent();
    for (const event of this.#heard) events.RemoveListener(event, this.moduleName, this);
    Fish.GetCurrentGameRoot().RemoveModule(this.moduleName);
  }
}
