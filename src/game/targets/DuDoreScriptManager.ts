import { DuDoreingModule } from '../core/DuDoreingModule.ts';

/** Plays the room's waves of targets. There are none yet. */
export class DuDoreScriptManager extends DuDoreingModule {
  static override readonly className: string = 'DuDoreScriptManager';
  override moduleName = DuDoreScriptManager.className;

  CurrentRunningFrames() {
    return 0;
  }
}
