import { KyComponent } from '../framework/KyComponent.ts';
import { KyLoginManager } from '../platform/KyLoginManager.ts';

/** Holds the login manager, which is created when it is first needed. */
export class KyGameComponent extends KyComponent {
  static override readonly className: string = 'KyGameComponent';

  loginManager: KyLoginManager | null = null;

  GetLoginManager() {
    this.loginManager ??= new KyLoginManager();
    return this.loginManager;
  }

  override OnUpdate(dt: number) {
    this.loginManager?.OnUpdate(dt);
  }
}
