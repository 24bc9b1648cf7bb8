import { KyEventType } from '../framework/events/KyEventType.ts';
import { Ky } from '../framework/Ky.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import type { KyFSMState } from '../framework/states/KyFSMState.ts';
import type { KyFSMStateMachine } from '../framework/states/KyFSMStateMachine.ts';
import type { Frame } from './DuDoreingNewPBM.ts';
import { DuDoreingNetConnectedDispatchState } from './states/DuDoreingNetConnectedDispatchState.ts';
import { DuDoreingNetDisconnectDispatchState } from './states/DuDoreingNetDisconnectDispatchState.ts';
import { DuDoreingNetFailedConnectServerState } from './states/DuDoreingNetFailedConnectServerState.ts';
import { DuDoreingNetLoginSuccessState } from './states/DuDoreingNetLoginSuccessState.ts';
import { DuDoreingNetState } from './states/DuDoreingNetState.ts';
import { DuDoreingNetTryLoginState } from './states/DuDoreingNetTryLoginState.ts';
import { DuDoreingNetTryToConnectDispatchState } from './states/DuDoreingNetTryToConnectDispatchState.ts';
import { DuDoreingNetTryToGetLoginInfoDispatchState } from './states/DuDoreingNetTryToGetLoginInfoDispatchState.ts';
import { KyNetStateDefine } from './states/KyNetStateDefine.ts';
import { SOCKETEVENT, ZFnet } from './ZFnet.ts';

/** The connection to the game server. Logs in over HTTP, opens the socket and sends the login request. */
export class KyNetWorkChannel {
  readonly strName = 'KyH5NetWorkChannel';
  readonly networkChannel = new ZFnet();
  networkChannelStateMachine: KyFSMStateMachine | null = null;
  bInTryToConnect = false;

  constructor() {
    this.networkChannel.on_open_room = () => this.OnConnectServer();
    this.networkChannel.on_open_room_error = () => this.OnOpenRoomError();
    this.networkChannel.on_message = (data) =>
      Ky.KyGameWorld.GetNetWorkComponent().GetNetReceiver().OnMessage(data);
  }

  /** Starts the login from the first step, even if a login is in progress. */
  Run() {
    this.#makeStates();
    this.bInTryToConnect = true;
    this.ChangeState(KyNetStateDefine.NETSTATE_GETHTTPLOGININFO);
    Ky.KyGameWorld.GetEventComponent().SendEvent(
      KyEventType.EVENT_UI_DATA_LOGIN_STATUS,
      '网络连接成功,开始登录...',
    );
  }

  /** Closes the socket and stops a login that is in progress. */
  Rest() {
    this.CloseSocket();
    this.ChangeState(KyNetStateDefine.NETSTATE_RESTING);
  }

  ChangeState(strState: KyNetStateDefine) {
    this.networkChannelStateMachine?.ChangeState(strState);
  }

  IsCurrent(state: KyFSMState) {
    return this.networkChannelStateMachine?.CurrentState() === state;
  }

  ChannelSend(buffer: Frame) {
    this.networkChannel.send_room(buffer);
  }

  CloseSocket() {
    this.networkChannel.close_room();
  }

  /** Opens a socket. Returns false if one is open already. */
  TryToConnect(strUrl: string) {
    if (this.IsSocketConnected()) {
      KyGameUtils.FishError('Net', "DuDoreingChannel Error! socket's status is not STATE_CLOSE");
      return false;
    }
    this.networkChannel.open_room(strUrl);
    return true;
  }

  IsSocketConnected() {
    return this.networkChannel.get_room_Status() === SOCKETEVENT.STATE_OPEN;
  }

  IsSocketClosed() {
    return this.networkChannel.get_room_Status() === SOCKETEVENT.STATE_CLOSED;
  }

  IsSocketDisconnect() {
    return !this.IsSocketConnected();
  }

  IsSocketConnecting() {
    return this.networkChannel.get_room_Status() === SOCKETEVENT.STATE_CONNECTING;
  }

  OnConnectServer() {
    this.ChangeState(KyNetStateDefine.NETSTATE_CONNECTED);
  }

  OnOpenRoomError() {
    KyGameUtils.FishError('Net', 'the socket reports an error');
    if (this.bInTryToConnect) {
      Ky.KyGameWorld.GetEventComponent().SendEvent(KyEventType.EVENT_DATA_OPENSOCKTROOM_ERROR);
      return;
    }
    this.#makeStates();
    this.ChangeState(KyNetStateDefine.NETSTATE_DISCONNECTED);
    this.bInTryToConnect = true;
  }

  #makeStates() {
    if (this.networkChannelStateMachine) return;
    const name = `KyNetChannel${this.strName}.StateFSM`;
    const machine = Ky.KyGameWorld.GetFSMComponent().AddFSM(name, this);
    if (!machine) return;
    this.networkChannelStateMachine = machine;
    const {
      NETSTATE_RESTING,
      NETSTATE_DISCONNECTED,
      NETSTATE_GETHTTPLOGININFO,
      NETSTATE_TRYTOCONNECT,
      NETSTATE_CONNECTED,
      NETSTATE_FAILEDCONNECTED,
      NETSTATE_TRYTOLOGIN,
      NETSTATE_LOGINSUCCESS,
    } = KyNetStateDefine;
    machine.AddState(new DuDoreingNetState(NETSTATE_RESTING, this));
    machine.AddState(new DuDoreingNetDisconnectDispatchState(NETSTATE_DISCONNECTED, this));
    machine.AddState(new DuDoreingNetTryToGetLoginInfoDispatchState(NETSTATE_GETHTTPLOGININFO, this));
    machine.AddState(new DuDoreingNetTryToConnectDispatchState(NETSTATE_TRYTOCONNECT, this));
    machine.AddState(new DuDoreingNetConnectedDispatchState(NETSTATE_CONNECTED, this));
    machine.AddState(new DuDoreingNetFailedConnectServerState(NETSTATE_FAILEDCONNECTED, this));
    machine.AddState(new DuDoreingNetTryLoginState(NETSTATE_TRYTOLOGIN, this));
    machine.AddState(new DuDoreingNetLoginSuccessState(NETSTATE_LOGINSUCCESS, this));
  }
}
