import { KyModNamS } from '../../../framework/data/KyModNamS.ts';
import { Ky } from '../../../framework/Ky.ts';
import { KyProcedure } from '../../../framework/states/KyProcedure.ts';
import { DuDoreingRoomType } from '../../core/DuDoreingRoomType.ts';
import { DuDoreingSceneProcedureDefine } from '../../core/DuDoreingSceneProcedureDefine.ts';
import { currentRoom, mainPlayer } from '../../core/shortcuts.ts';
import { TDrawInfoCacheData } from '../../data/TDrawInfoCacheData.ts';
import { DuDoreScriptsDataModule } from '../../targets/DuDoreScriptsDataModule.ts';

/** Waits for one frame, in which the hall or the previous room is destroyed, and then loads the next room. */
export class KySceneFishingProcedureRoomInit extends KyProcedure {
  override OnUpdate() {
    const modules = Ky.KyGameWorld.GetDataComponent();
    // all rooms share one `DuDoreScriptsDataModule`
    if (!modules.mapDataModule.has(KyModNamS.FishScriptsData)) new DuDoreScriptsDataModule();
    mainPlayer()?.ResetInitRoomPlayerDataInfoFlag();
    const room = currentRoom();
    if (DuDoreingRoomType.IsRoomCanDraw(room)) TDrawInfoCacheData.getInstance().resetData();
    this.owner.ChangeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_ROOMLOADING);
  }
}
