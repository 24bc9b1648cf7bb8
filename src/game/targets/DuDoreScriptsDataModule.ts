import { KyDataBasicModule } from '../../framework/data/KyDataBasicModule.ts';

/** The tracks, formations and waves of the targets. There are none yet, so each load answers at once. */
export class DuDoreScriptsDataModule extends KyDataBasicModule {
  static override readonly className: string = 'DuDoreScriptsDataModule';

  constructor() {
    super();
    this.SetName(DuDoreScriptsDataModule.className);
    this.onLoad();
  }

  LoadNormalTrackInfo(callback: () => void) {
    callback();
  }

  LoadScriptInfo(callback: () => void) {
    callback();
  }

  LoadFishLineupInfo(callback: () => void) {
    callback();
  }

  LoadRandswatchInfo(_nRoomType: number, callback: () => void) {
    callback();
  }
}
