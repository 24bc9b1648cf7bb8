import type { EventHandler, EventId } from '../../framework/events/EventValues.ts';
import { Ky } from '../../framework/Ky.ts';
import { Fish } from './Fish.ts';
import { KyModule } from './KyModule.ts';

/**
 * A part of the game's logic that can be switched off. The game's root updates all modules that are registered with it.
 */
export class DuDoreingModule extends KyModule {
  static override readonly className: string = 'DuDoreingModule';

  /** Set in the constructors of the subclasses. */
  moduleName = '';
  bEnable = false;
  readonly #heard: number[] = [];

  /** Returns false if the module is switched off. Subclasses must then do nothing. */
  override OnUpdate(fDelta: number, fFixedDelta = 0, flag = false): boolean {
    super.OnUpdate(fDelta, fFixedDelta, flag);
    return this.bEnable;
  }

  /** Listens for an event until the module is destroyed. */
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

  /** No code calls this yet. */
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
