import { escapeMarkup } from '../engine/index.ts';
import { KyEventType } from '../framework/events/KyEventType.ts';
import { Ky } from '../framework/Ky.ts';
import { GameType, KyAppDefine } from '../framework/KyAppDefine.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import { DuDoreingNetQueue } from './DuDoreingNetQueue.ts';
import { DuDoreingNewPBM, HEADER_SIZE } from './DuDoreingNewPBM.ts';
import { ZbNetCommond } from './KyNetCommand.ts';
import { setLoginTryTotal } from './loginTryTotal.ts';
import { platform } from './NetworkPlatform.ts';
import { userIdOf } from './schema/codec.ts';
import { answerClasses } from './schema/messages.ts';
import type { UserId } from './schema/World.ts';
import { KyNetStateDefine } from './states/KyNetStateDefine.ts';

/**
 * Handles the server's messages while the game runs. If a message had to wait in `msgQueue`, `userID` and `nSequence`
 * are missing.
 */
export interface GameReceiver {
  OnNetMessage(nCommand: number, serialized: Uint8Array, userID?: UserId, nSequence?: number): void;
}

/**
 * Receives all messages of the server. Each login request locks `msgQueue`: messages then wait there until the game is
 * ready and unlocks it.
 */
export class KyNetReceiver {
  readonly msgQueue = new DuDoreingNetQueue((command, msgData) => this.OnUnlockMessage(command, msgData));
  FishNetReceiver: GameReceiver | null = null;

  GetMsgQueue() {
    return this.msgQueue;
  }

  SetFishNetReciver(FishNetReceiver: GameReceiver | null) {
    this.FishNetReceiver = FishNetReceiver;
  }

  OnMessage(data: ArrayBuffer | string) {
    if (typeof data === 'string' || data.byteLength < HEADER_SIZE) {
      KyGameUtils.FishError('Net', 'dropped a message without a complete header');
      return;
    }
    const header = new DataView(data);
    const body = new Uint8Array(data.slice(HEADER_SIZE));
    const userID = userIdOf(String(header.getBigUint64(8)));
    this.OnNewGameMessage(KyAppDefine.GetGameType(), header.getUint32(0), body, userID, header.getUint32(4));
  }

  /** Passes a message to the game, or to the queue if the game can't handle it yet. */
  OnNewGameMessage(
    nGameType: GameType,
    nCommand: number,
    serialized: Uint8Array,
    userID?: UserId,
    nSequence?: number,
  ) {
    const inHall = nGameType === GameType.enumGameTypeWorld;
    if (!inHall && nGameType !== GameType.enumGameTypeFishingOnline) return;
    if (this.msgQueue.IsLocked()) this.OnMsgResponseWhenLockedNew(nCommand, serialized);
    else if (inHall) this.OnWorldMessage(nCommand, serialized);
    else this.FishNetReceiver?.OnNetMessage(nCommand, serialized, userID, nSequence);
  }

  OnUnlockMessage(nCommand: number, serialized: Uint8Array) {
    this.OnNewGameMessage(KyAppDefine.GetGameType(), nCommand, serialized);
  }

  OnMsgResponseWhenLockedNew(nCommand: number, serialized: Uint8Array) {
    if (nCommand === ZbNetCommond.CS_MSG_PLAYER_LOGIN) this.HandleServerLoginResponseLockedNew(serialized);
    else this.OnWorldMessage(nCommand, serialized);
  }

  OnWorldMessage(nCommand: number, serialized: Uint8Array) {
    if (nCommand === ZbNetCommond.CS_MSG_HEART_BEAT) this.HandleNetHeartbeatResponse();
    else this.msgQueue.PushMsg(nCommand, serialized);
  }

  HandleNetHeartbeatResponse() {
    Ky.KyGameWorld.GetEventComponent().SendEvent(KyEventType.EVENT_UI_DATA_KEEP_ALIVE);
    KyGameUtils.FishLog('Net', 'heartbeat answered');
  }

  HandleServerLoginResponseLockedNew(serialized: Uint8Array) {
    const answer = DuDoreingNewPBM.get_json(
      'ProtoMsg',
      answerClasses[ZbNetCommond.CS_MSG_PLAYER_LOGIN],
      serialized,
    );
    if (!answer) return;
    const events = Ky.KyGameWorld.GetEventComponent();
    const code = answer.ret?.err_code ?? 0;
    KyGameUtils.FishLog('Net', `login answered, err_code ${code}`);
    if (code !== 0) {
      this.msgQueue.Reset();
      const reason = answer.ret?.err_msg || code;
      Ky.KyUIWorldShowCommonPopBox(escapeMarkup(String(reason)));
      events.SendEvent(KyEventType.EVENT_UI_DATA_LOGIN_FAIL, reason);
      return;
    }
    // queues the response, so that the game first handles all messages that arrived before it
    this.msgQueue.PushMsg(ZbNetCommond.CS_MSG_PLAYER_LOGIN, serialized);
    setLoginTryTotal(0);
    Ky.KyGameWorld.GetNetWorkComponent().GetChannel().ChangeState(KyNetStateDefine.NETSTATE_LOGINSUCCESS);
    platform.SetLoginResponded(true);
    events.SendEvent(KyEventType.EVENT_UI_DATA_LOGIN_SUCCESS, 0);
  }
}
