import type { KyNetFishingManager } from '../messages/KyNetFishingManager.ts';
import type { Steppable } from './KyModule.ts';

/** What messages and data ask of the game root. */
export interface GameRoot {
  RegisterModule(strName: string, module: Steppable): void;
  RemoveModule(strName: string): void;
  GetFishingNetManager(): KyNetFishingManager;
  GetFishingTableLogicModule(): { GetCurrentRoomType(): number };
}
