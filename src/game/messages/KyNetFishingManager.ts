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

/** Notification from the mini-game's host that the game is visible again. */
const SHOWN = 'GAME_SHOW';

/**
 * Sends a short message, the heartbeat, every five seconds and when the player returns to the game. If there is no
 * response, the game reconnects. Times are in seconds.
 */
export class KyNetFishingManager implements Steppable {
  // the regular heartbeat
  bStartSendKeepHeartbeat = false;
  readonly fSendHeatbeatInterval = 5;
  fTempTime = 0;
  /** Number of heartbeats without a response. */
  nUnreceiveResponse = 0;

  // the heartbeat that is sent shortly after the player has returned to the game
  bStartCheckNetHeartbeat = false;
  nWaitTimeBeforeCheckNetStart = 0;
  nTempWaitTimeBeforeCheckNetStart = 0;
  bWaitNetHeartbeatOutTime = false;
  nWaitTimeCheckNetHeartbeat = 2;
  nTempWaitTimeCheckNetHeartbeat = 0;

  /**
   * Called in each step of the game. `flag` is true while the game makes several steps at once to catch up with the
   * server. No real time passes between these steps, so no heartbeat can be due.
   */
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

  /** Starts to send heartbeats. The first one is sent after `nWaitTime` seconds. */
  StartSendKeepHeartbeat(nWaitTime = 0) {
    this.fTempTime = this.fSendHeatbeatInterval - nWaitTime;
    this.nUnreceiveResponse = 0;
    this.bStartSendKeepHeartbeat = true;
  }

  StopSendKeepHeartbeat() {
    this.bStartSendKeepHeartbeat = false;
  }

  ReceiveHeartbeat() {
    this.nUnreceiveResponse = 0;
    if (this.bWaitNetHeartbeatOutTime) this.#endCheck(true);
  }

  /** Sends a heartbeat after `nWaitTimeBefore` seconds, and waits `nWaitTime` seconds for the response. */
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
    // before the login response, the network layer handles lost connections itself
    const loggingIn = KyAppDefine.GetGameType() !== GameType.enumGameTypeFishingOnline;
    if (inHall && loggingIn && Fish.GetLocalData().GetGlobalLocalData('IS_ENTERFISH_FROMLOGIN')) return;
    KyGameUtils.FishError('Net', 'no response to the heartbeats: reconnecting');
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
