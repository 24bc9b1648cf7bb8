/** Applies the server's messages about waves, targets and bets of a room. */

import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { PBRoomFishInfo } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { mainPlayer, toast } from '../core/shortcuts.ts';
import { scriptsData } from '../targets/DuDoreScriptsDataModule.ts';
import { parseTargetId } from '../targets/targetId.ts';
import { findWaveTarget } from '../targets/waveTargets.ts';

const BET_ERROR = 'FISHING_CHANGE_BET_ERROR_TIME';

/** A room's next wave, and the frame with which it begins. */
export interface WaveStart {
  nTollgateID: number;
  nRandSwatchID: number;
  /** Lineup that replaces parts of the wave. Always null, because no room uses lineups. */
  nLineupID: number | null;
  nRunningFrame: number;
  /** 0 to play the wave, 1 to pause it. Only 0 is used. */
  nStatus: number;
}

export const startWave = (nRandSwatchID: number, nRunningFrame: number) =>
  sendEvent(DuDoreingEvent.EVENT_FISH_LOGIC_INIT_TOLLGATE, {
    nTollgateID: nRandSwatchID,
    nRandSwatchID,
    nLineupID: null,
    nRunningFrame,
    nStatus: 0,
  });

/** Starts the next wave. The targets of the previous wave keep flying. */
export function ProcessChangeTollgateResponse(nRandSwatchID: number) {
  KyGameUtils.FishLog('Ky', `ProcessChangeTollgateResponse wave:${nRandSwatchID}`);
  sendEvent(DuDoreingEvent.EVENT_SHOW_ROOM_BG_SPEED_UP, 1, 1);
  sendEvent(DuDoreingEvent.EVENT_FISH_LOGIC_MAINPLAYER_SHOTSTUTAS, true, '');
  startWave(nRandSwatchID, 0);
}

/** Creates the targets that are already flying when the player enters. */
export function ProcessRoomRecoveryFish(list: PBRoomFishInfo[]) {
  const root = Fish.GetCurrentGameRoot();
  const targets = root.GetFishManager();
  const tables = scriptsData();
  KyGameUtils.FishLog('Ky', `ProcessRoomRecoveryFish ${list.length} targets`);
  targets.ClearAllLivingFish();
  targets.ClearAllLivingFishGroup();
  for (const { fish_id, fish_type: nFishType, track_id: nTrackID, left_offset } of list) {
    const track = tables.GetOneTrackByTrackID(nTrackID);
    if (!track) {
      KyGameUtils.FishError('Ky', `server and client trackconfig is not same! trackId :${nTrackID}`);
      continue;
    }
    const numbers = parseTargetId(fish_id);
    if (targets.CheckFishIsAlreadyDead(numbers)) continue;
    const flown = Math.max(track.trackInfoArr.length - left_offset, 0);
    const nAppearFrame = root.GetFishScriptManager().CurrentRunningFrames() - flown;
    // members of a formation fly beside their track
    const { nOffsetX, nOffsetY } = findWaveTarget(tables, numbers) ?? {};
    const place = { ...numbers, nFishType, nTrackID, nAppearFrame, nOffsetX, nOffsetY };
    targets.CreateSingleTrackFish(place, flown);
  }
}

/** Called when the player's bet has changed, or when the server has refused the change. */
export function ProcessPlayerChangeGunResponse(
  nResult: number,
  nSeatID: number,
  nBetIndex: number,
  nSkinConfIndex: number | null,
  nBetValue: number,
) {
  const memory = Fish.GetLocalData();
  const change = [nSeatID, nBetIndex, nSkinConfIndex, nBetValue] as const;
  if (nResult === 0) {
    memory.SetGlobalLocalData(BET_ERROR, 0);
    sendEvent(DuDoreingEvent.EVENT_DATA_FSIHING_GUNINDEX_CHANGE, ...change);
    return;
  }
  const player = mainPlayer();
  if (player?.GetSeatID() !== nSeatID) return;
  if (memory.GetGlobalLocalData(BET_ERROR) === 1) {
    const skin = nSkinConfIndex ?? '';
    toast(`切换炮台失败 ${nResult}Bet${nBetIndex} Skin:${skin}`);
  }
  memory.SetGlobalLocalData(BET_ERROR, 1);
  sendEvent(DuDoreingEvent.EVENT_DATA_FSIHING_GUNINDEX_CHANGE_ERROR, ...change);
}
