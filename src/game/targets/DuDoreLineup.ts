import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { scriptsData } from './DuDoreScriptsDataModule.ts';
import type { LineupInfo, ScriptInLineupInfo } from './WaveTables.ts';

/** Formations that replace a part of a wave. No room uses them yet. */
export class DuDoreLineup {
  nLineupID = 0;
  lineupInfo: LineupInfo | undefined;

  InitFishLineupInfo(nLineupID: number | null) {
    this.nLineupID = nLineupID ?? 0;
    this.lineupInfo = scriptsData().GetOneLineupInfoByLinupID(this.nLineupID);
    if (!this.lineupInfo) KyGameUtils.FishLog('Ky', `InitFishLineupInfo: none LineupID:${this.nLineupID}`);
  }

  ResetFishLineupInfo() {
    this.nLineupID = 0;
    this.lineupInfo = undefined;
  }

  /**
   * Adds the formations that appear at this frame to `list`. Returns true if the wave's own targets must not appear at
   * this frame.
   */
  GetCurFrameCreateLineupInfo(nFrame: number, list: ScriptInLineupInfo[]) {
    let isInSection = false;
    for (const { nStartFrame, nEndFrame, scriptInLineupArr } of this.lineupInfo?.sectionLineupArr ?? []) {
      if (nFrame < nStartFrame || nFrame > nEndFrame) continue;
      isInSection = true;
      for (const script of scriptInLineupArr) if (script.nAppearFrame === nFrame) list.push(script);
    }
    return isInSection;
  }
}
