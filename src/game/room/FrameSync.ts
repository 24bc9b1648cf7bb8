import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { PBCsRoomSyncRoomInfoResMsg } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';

/** If the client is at most this many frames ahead of the server or behind it, nothing is corrected. */
const MOST_IGNORED = 10;
/** Differences of up to this many frames between client and server are corrected gradually. */
const MOST_SMOOTHED = 200;
const LONGEST_WAVE = 6000;
/** Number of steps in 15 seconds. A client that is behind catches up with the server in this time. */
const CATCH_UP_STEPS = 300;
const FAREWELL_SECONDS = 3;

/** Keeps the client's waves in step with the server's. */
export class FrameSync {
  /** Steps between two requests for the number of the server's current frame. */
  fSendSynFrameInterval = 300;
  /** Steps since the last request for the number of the server's current frame. */
  fTempTime = 0;

  /** Every 15 seconds, asks the server for the number of its current frame. */
  OnUpdate() {
    if (!Fish.GetServerData().IsReceiveServerRoomLogicInitOver()) return;
    if (this.fTempTime++ < this.fSendSynFrameInterval) return;
    this.fTempTime = 0;
    KyNetFishingSender.SendSynFramesReq();
  }

  ProcessSynTollgateFrames(_event: number, { time_offset, xjdb_play_second }: PBCsRoomSyncRoomInfoResMsg) {
    if (KyAppDefine.bFrameUseFTP) return;
    sendEvent(DuDoreingEvent.EVENT_REFRESH_XJDB_LEFTTIME, xjdb_play_second);
    const root = Fish.GetCurrentGameRoot();
    const ahead = root.GetFishScriptManager().CurrentRunningFrames() - time_offset;
    KyGameUtils.FishLog('Ky', `ProcessSynTollgateFrames server:${time_offset} ahead:${ahead}`);
    if (ahead >= MOST_SMOOTHED) {
      const leave = () => KyNetFishingSender.SendLeaveGameReq();
      Ky.KyUIWorldShowCommonPopBox('您的操作过于频繁，即将回到大厅', leave, 1, FAREWELL_SECONDS);
    } else if (ahead > MOST_IGNORED) root.SetSynFramesInfo(ahead, root.fFrameDelta);
    else if (ahead < -LONGEST_WAVE)
      KyGameUtils.FishWarn('Ky', `the server is at frame ${time_offset}, which no wave has`);
    else if (ahead < -MOST_SMOOTHED) root.UpdateFishModuleTimes(-ahead);
    else if (ahead < -MOST_IGNORED) {
      const steps = CATCH_UP_STEPS - ahead;
      root.SetSynFramesInfo(steps, (root.fFrameDelta * ahead) / steps);
    }
  }
}
