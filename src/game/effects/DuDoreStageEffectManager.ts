import type { Point } from '../../engine/index.ts';
import { DuDoreingModule } from '../core/DuDoreingModule.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';

/** Shows what a room sees of its events: coins, explosions, amounts. There is nothing to show yet. */
export class DuDoreStageEffectManager extends DuDoreingModule {
  static override readonly className: string = 'DuDoreStageEffectManager';
  override moduleName = DuDoreStageEffectManager.className;

  /** Where the counters of a room lie on the drop layer, by item. */
  readonly mapSpecialGamePanelMovePos = new Map<number, Point>([
    [ITEM_ID.GOLD, { x: 47, y: 31 }],
    [ITEM_ID.TICKET, { x: 565, y: 31 }],
  ]);
}
