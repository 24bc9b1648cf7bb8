import { EventEmitter } from 'node:events';

type Data = Uint8Array | string;
const CONNECTING = 0;
const OPEN = 1;
const CLOSED = 3;

/** The server's end: as much of a WebSocket as `Connection` uses. */
class ServerEnd extends EventEmitter {
  readonly OPEN = OPEN;
  readonly bufferedAmount = 0;
  readyState = OPEN;

  constructor(readonly connection: SimulatedConnection) {
    super();
  }

  send(data: Data) {
    const message = typeof data === 'string' ? data : Uint8Array.from(data).buffer;
    this.connection.deliver(
      () => this.connection.losesResponses || this.connection.onmessage({ data: message }),
    );
  }

  ping() {
    this.connection.deliver(() => this.emit('pong'));
  }

  close() {
    this.connection.deliver(() => this.connection.end());
    this.end();
  }

  terminate = this.close;

  end() {
    if (this.readyState === CLOSED) return;
    this.readyState = CLOSED;
    this.emit('close', 1005);
  }
}

/** A WebSocket with both ends, on the test's clock. Messages arrive in order, or never. */
export class SimulatedConnection {
  // The game's end.
  readyState = CONNECTING;
  binaryType = '';
  onopen = () => {};
  onmessage = (_event: { data: unknown }) => {};
  onerror = () => {};

  readonly serverEnd = new ServerEnd(this);
  /** Shortest travel time of a message, and the largest random delay, in milliseconds. */
  latency = 5;
  extraLatency = 0;
  isLost = false;
  /** If true, the game no longer receives messages. */
  losesResponses = false;
  #lastArrival = 0;

  constructor(accept: (connection: SimulatedConnection) => boolean) {
    this.deliver(() => {
      this.readyState = accept(this) ? OPEN : CLOSED;
      if (this.readyState === OPEN) this.onopen();
      else this.onerror();
    });
  }

  deliver(arrive: () => void) {
    const now = performance.now();
    this.#lastArrival = Math.max(now + this.latency + this.extraLatency * Math.random(), this.#lastArrival);
    setTimeout(() => {
      if (!this.isLost && this.readyState !== CLOSED) arrive();
    }, this.#lastArrival - now);
  }

  send(frame: Uint8Array) {
    const message = Buffer.from(frame);
    this.deliver(() => this.serverEnd.emit('message', message, true));
  }

  close() {
    this.end();
    this.serverEnd.end();
  }

  /** Closes the game's end without telling the game, which notices it only by missing heartbeats. */
  end() {
    this.readyState = CLOSED;
  }
}
