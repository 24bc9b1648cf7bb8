import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { PBCsRoomSyncRoomInfoResMsg } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';

/** Differences in frames that are let be, closed gently, and not closed any more. */
const MOST_IGNORED = 10;
const MOST_SMOOTHED = 200;
/** The longest wave. */
const LONGEST_WAVE = 6000;
/** Steps over which a client that lags catches up: 15 seconds. */
const CATCH_UP_STEPS = 300;
const FAREWELL_SECONDS = 3;

/** Server and client count the steps of a wave each for himself. Now and then the client asks, and falls into step. */
export class FrameSync {
  /** Steps between two questions. */
  fSendSynFrameInterval = 300;
  /** Those since the last one. They count on into the next room. */
  fTempTime = 0;

  /** Once a step. */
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
    else if (ahead < -LONGEST_WAVE) KyGameUtils.FishWarn('Ky', `no wave has the frame ${time_offset}`);
    else if (ahead < -MOST_SMOOTHED) root.UpdateFishModuleTimes(-ahead);
    else if (ahead < -MOST_IGNORED) {
      const steps = CATCH_UP_STEPS - ahead;
      root.SetSynFramesInfo(steps, (root.fFrameDelta * ahead) / steps);
    }
  }
}
