import { Component } from '../../engine/index.ts';
import type { EventHandler, EventId } from '../events/EventValues.ts';
import type { KyEventComponent } from '../events/KyEventComponent.ts';
import { Ky } from '../Ky.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';

/** Base class of the data modules. `onLoad` registers the module. Call `onLoad` yourself if the module has no node. */
export class KyDataBasicModule extends Component {
  static override readonly className: string = 'KyDataBasicModule';

  eventComponent!: KyEventComponent;
  #strName: string | null = null;
  #heard: { nEvent: number; strKey: string }[] = [];

  override onLoad() {
    this.RegisterToDataComponent();
    this.eventComponent = Ky.KyGameWorld.GetEventComponent();
    this.registerListeners();
  }

  registerListeners() {}

  /** Calls `handler` whenever the event is sent, until the module is destroyed. */
  protected hear<Id extends EventId>(event: Id, handler: EventHandler<Id>) {
    this.AddEventListener(handler, event, this.className);
  }

  AddEventListener<Id extends EventId>(listener: EventHandler<Id>, nEvent: Id, strKey: string) {
    Ky.KyGameWorld.GetEventComponent().AddListener(listener, nEvent, strKey, this);
    this.#heard.push({ nEvent, strKey });
  }

  /** Removes all listeners in the next frame. They can't be removed now if their event is being sent. */
  RemoveEventListeners() {
    const events = Ky.KyGameWorld.GetEventComponent();
    for (const { nEvent, strKey } of this.#heard) events.DelayRemoveListener(nEvent, strKey, this);
    this.#heard = [];
  }

  /** Must be called before `onLoad`. */
  SetName(strName: string) {
    this.#strName = strName;
  }

  GetName() {
    return this.#strName ?? this.name;
  }

  GetDataComponent() {
    return Ky.KyGameWorld.GetDataComponent();
  }

  RegisterToDataComponent() {
    KyGameUtils.FishLog('Ky', `注入Module ${this.GetName()}`);
    this.GetDataComponent().RegisterDataModule(this.GetName(), this);
  }

  override onDestroy() {
    this.RemoveEventListeners();
    KyGameUtils.FishLog('Ky', `卸载Module ${this.GetName()}`);
    this.GetDataComponent().RemoveDataModule(this.GetName());
  }
}
