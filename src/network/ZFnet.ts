/*
 * Keeps at most one WebSocket to the game server and passes its events to three replaceable
 * callbacks. `open_room` drops the previous socket first and reports a missing address or a failed
 * opening through `on_open_room_error`, so the callbacks should be set before it is called.
 */
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import type { Frame } from './DuDoreingNewPBM.ts';
import { wire } from './wire.ts';

export enum SOCKETEVENT {
  STATE_CLOSED = 1,
  STATE_CONNECTING,
  STATE_OPEN,
}

const ignore = () => {};

/** The WebSocket to the game server. Events of a socket that was closed or replaced are ignored. */
export class ZFnet {
  WS_room: WebSocket | null = null;
  on_open_room: () => void = ignore;
  on_open_room_error: () => void = ignore;
  on_message: (data: ArrayBuffer | string) => void = ignore;

  open_room(strUrl: string) {
    this.close_room();
    if (!strUrl) {
      KyGameUtils.FishError('Net', 'createWebSocketRoom error no strUrl!');
      this.on_open_room_error();
      return;
    }
    let socket: WebSocket;
    try {
      socket = wire.openSocket(strUrl);
    } catch (error) {
      KyGameUtils.FishError('Net', `the socket could not be opened: ${(error as Error).message}`);
      this.on_open_room_error();
      return;
    }
    this.WS_room = socket;
    const whileCurrent = (act: () => void) => {
      // If socket A was replaced by B, a late message of A finds B here and is dropped.
      if (this.WS_room === socket) act();
    };
    socket.onopen = () => whileCurrent(() => this.on_open_room());
    socket.onmessage = ({ data }) => whileCurrent(() => this.on_message(data));
    socket.onerror = () => whileCurrent(() => this.on_open_room_error());
  }

  close_room() {
    const socket = this.WS_room;
    // Cleared before closing, so that events fired by the closing socket no longer reach the
    // callbacks.
    this.WS_room = null;
    socket?.close();
  }

  get_room_Status() {
    switch (this.WS_room?.readyState) {
      case 0:
        return SOCKETEVENT.STATE_CONNECTING;
      case 1:
        return SOCKETEVENT.STATE_OPEN;
      // Covers 2 (closing), 3 (closed) and no socket at all.
      default:
        return SOCKETEVENT.STATE_CLOSED;
    }
  }

  /** Sends a frame. If the socket is not open, drops the frame and logs that. */
  send_room(buffer: Frame) {
    const status = this.get_room_Status();
    if (status === SOCKETEVENT.STATE_OPEN) this.WS_room?.send(buffer);
    else KyGameUtils.FishError('Net', `dropped a frame, because the socket is in ${SOCKETEVENT[status]}`);
  }
}
