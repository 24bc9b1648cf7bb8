import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { GameType, KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingSceneProcedureDefine } from '../core/DuDoreingSceneProcedureDefine.ts';
import { Fish } from '../core/Fish.ts';
import type { Steppable } from '../core/KyModule.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { changeProcedure } from '../core/shortcuts.ts';
import { KyNetFishingSender } from './KyNetFishingSender.ts';

/** The notification with which the host of the mini-game tells that the player is back. */
const SHOWN = 'GAME_SHOW';

/**
 * Watches the line: a heartbeat every five seconds, and one soon after the player has come back to the game. When the
 * answer stays out, the scene reconnects. All times are sums of the game's steps, in seconds.
 */
export class KyNetFishingManager implements Steppable {
  // the regular heartbeat
  bStartSendKeepHeartbeat = false;
  readonly fSendHeatbeatInterval = 5;
  fTempTime = 0;
  /** Heartbeats due since the last answer. */
  nUnreceiveResponse = 0;

  // the check after coming back: first a pause, then the wait for the answer
  bStartCheckNetHeartbeat = false;
  nWaitTimeBeforeCheckNetStart = 0;
  nTempWaitTimeBeforeCheckNetStart = 0;
  bWaitNetHeartbeatOutTime = false;
  nWaitTimeCheckNetHeartbeat = 2;
  nTempWaitTimeCheckNetHeartbeat = 0;

  /** Steps that catch up with the server take no time: nothing could have been answered meanwhile. */
  OnUpdate(fixedDelta: number, _fFixedDelta: number, flag: boolean) {
    if (flag) return;
    if (this.bStartSendKeepHeartbeat) this.#keepAlive(fixedDelta);
    if (this.bStartCheckNetHeartbeat) this.#beforeCheck(fixedDelta);
    if (this.bWaitNetHeartbeatOutTime) this.#awaitCheck(fixedDelta);
  }

  #keepAlive(delta: number) {
    this.fTempTime += delta;
    if (this.fTempTime < this.fSendHeatbeatInterval) return;
    this.fTempTime = 0;
    this.nUnreceiveResponse++;
    if (this.nUnreceiveResponse === 1) KyNetFishingSender.SendHeartbeatReq();
    else this.#reconnect();
  }

  #beforeCheck(delta: number) {
    this.nTempWaitTimeBeforeCheckNetStart += delta;
    if (this.nTempWaitTimeBeforeCheckNetStart < this.nWaitTimeBeforeCheckNetStart) return;
    KyNetFishingSender.SendHeartbeatReq();
    this.bStartCheckNetHeartbeat = false;
    this.bWaitNetHeartbeatOutTime = true;
    this.nTempWaitTimeCheckNetHeartbeat = 0;
    this.StartSendKeepHeartbeat(this.fSendHeatbeatInterval);
  }

  #awaitCheck(delta: number) {
    this.nTempWaitTimeCheckNetHeartbeat += delta;
    if (this.nTempWaitTimeCheckNetHeartbeat >= this.nWaitTimeCheckNetHeartbeat) this.#endCheck(false);
  }

  #endCheck(isAnswered: boolean) {
    this.bWaitNetHeartbeatOutTime = false;
    if (isAnswered) sendEvent(KyEventType.EVENT_ENTER_FOREGROUND_WITH_NET);
    else this.#reconnect();
  }

  /** The first heartbeat goes out with the next step, or after so many seconds. */
  StartSendKeepHeartbeat(nWaitTime = 0) {
    this.fTempTime = this.fSendHeatbeatInterval - nWaitTime;
    this.nUnreceiveResponse = 0;
    this.bStartSendKeepHeartbeat = true;
  }

  StopSendKeepHeartbeat() {
    this.bStartSendKeepHeartbeat = false;
  }

  /** Any answer counts, whichever heartbeat it belongs to. */
  ReceiveHeartbeat() {
    this.nUnreceiveResponse = 0;
    if (this.bWaitNetHeartbeatOutTime) this.#endCheck(true);
  }

  /** Asks after `nWaitTimeBefore` seconds whether the line still stands, and takes `nWaitTime` seconds for the answer. */
  StartCheckNetSendKeepHeartbeat(nWaitTimeBefore: number, nWaitTime: number) {
    this.StopSendKeepHeartbeat();
    this.bStartCheckNetHeartbeat = true;
    this.bWaitNetHeartbeatOutTime = false;
    this.nWaitTimeBeforeCheckNetStart = nWaitTimeBefore;
    this.nWaitTimeCheckNetHeartbeat = nWaitTime;
    this.nTempWaitTimeBeforeCheckNetStart = 0;
    this.nTempWaitTimeCheckNetHeartbeat = 0;
  }

  #reconnect() {
    this.StopSendKeepHeartbeat();
    const inHall = Fish.IsInFishingLobby();
    // Until the login is answered, the channel itself looks after the line.
    const loggingIn = KyAppDefine.GetGameType() !== GameType.enumGameTypeFishingOnline;
    if (inHall && loggingIn && Fish.GetLocalData().GetGlobalLocalData('IS_ENTERFISH_FROMLOGIN')) return;
    KyGameUtils.FishError('Net', 'no heartbeat is answered: reconnecting');
    changeProcedure(
      inHall
        ? DuDoreingSceneProcedureDefine.PROCEDURE_WORLDRECONNECT
        : DuDoreingSceneProcedureDefine.PROCEDURE_ROOMRECONNECT,
    );
  }

  StartFishingGameListenEvent() {
    this.RemoveFishingNetListener();
    Ky.notification.on(SHOWN, this.ApplicationWillEnterForeground, this);
  }

  RemoveFishingNetListener() {
    Ky.notification.off(SHOWN);
  }

  ApplicationWillEnterForeground() {
    this.StartCheckNetSendKeepHeartbeat(0.2, 2);
  }
}
