import { DuDoreingModule } from '../core/DuDoreingModule.ts';

/** The bullets in flight. There are none yet. */
export class KyShotManager extends DuDoreingModule {
  static override readonly className: string = 'KyShotManager';

  /** 1 after a step, when the bullets have yet to be tested against the targets; 2 once they were. */
  static CHECK_STEP = 0;

  /** Every frame, unlike `OnUpdate`, which tests for hits. */
  updateLivingShotMove(_fDelta: number) {}
}
