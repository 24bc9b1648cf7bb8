import { DuDoreingModule } from '../core/DuDoreingModule.ts';

/** Holds the living targets and moves them. There are none yet. */
export class DuDoreManager extends DuDoreingModule {
  static override readonly className: string = 'DuDoreManager';
  override moduleName = DuDoreManager.className;
}
