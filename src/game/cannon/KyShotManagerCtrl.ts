import { DuDoreingModule } from '../core/DuDoreingModule.ts';

/** Decides when the player's plane fires. It never does yet. */
export class KyShotManagerCtrl extends DuDoreingModule {
  static override readonly className: string = 'KyShotManagerCtrl';

  /** Automatic fire is switched off. */
  bSuspendAutoShoot = false;
}
