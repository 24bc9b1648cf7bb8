import { Component } from '../../engine/index.ts';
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

  override onLoad() {
    this.RegisterToDataComponent();
    this.eventComponent = Ky.KyGameWorld.GetEventComponent();
    this.registerListeners();
  }

  registerListeners() {}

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
    KyGameUtils.FishLog('Ky', `卸载Module ${this.GetName()}`);
    this.GetDataComponent().RemoveDataModule(this.GetName());
  }
}
