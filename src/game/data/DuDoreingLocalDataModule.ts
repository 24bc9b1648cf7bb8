import { KyDataBasicModule } from '../../framework/data/KyDataBasicModule.ts';

/** The game's own settings on this device. There are none yet. */
export class DuDoreingLocalDataModule extends KyDataBasicModule {
  static override readonly className: string = 'DuDoreingLocalDataModule';
}
