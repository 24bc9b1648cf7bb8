import { Component } from '../../engine/index.ts';
import type { EventHandler, EventId } from '../events/EventValues.ts';
import type { KyEventComponent } from '../events/KyEventComponent.ts';
import { Ky } from '../Ky.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';

/**
 * Long-lived data of one kind. It is found at the data registry from its `onLoad` on; one that hangs on no node
 * calls that itself.
 */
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

  /** For as long as the module lives. */
  protected hear<Id extends EventId>(event: Id, handler: EventHandler<Id>) {
    this.AddEventListener(handler, event, this.className);
  }

  AddEventListener<Id extends EventId>(listener: EventHandler<Id>, nEvent: Id, strKey: string) {
    Ky.KyGameWorld.GetEventComponent().AddListener(listener, nEvent, strKey, this);
    this.#heard.push({ nEvent, strKey });
  }

  /** With the next frame, because one of the events may be on its way. */
  RemoveEventListeners() {
    const events = Ky.KyGameWorld.GetEventComponent();
    for (const { nEvent, strKey } of this.#heard) events.DelayRemoveListener(nEvent, strKey, this);
    this.#heard = [];
  }

  /** Before the module loads. */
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
