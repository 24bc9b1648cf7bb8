import { DuDoreingModule } from '../core/DuDoreingModule.ts';

/** Shows what a room sees of its events: coins, explosions, amounts. There is nothing to show yet. */
export class DuDoreStageEffectManager extends DuDoreingModule {
  static override readonly className: string = 'DuDoreStageEffectManager';
  override moduleName = DuDoreStageEffectManager.className;
}
