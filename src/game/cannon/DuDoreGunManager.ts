import { DuDoreingModule } from '../core/DuDoreingModule.ts';

/** The planes of the seats. There are none yet. */
export class DuDoreGunManager extends DuDoreingModule {
  static override readonly className: string = 'DuDoreGunManager';
}
