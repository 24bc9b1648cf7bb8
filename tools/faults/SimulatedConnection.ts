import { EventEmitter } from 'node:events';

type Data = Uint8Array | string;
const CONNECTING = 0;
const OPEN = 1;
const CLOSED = 3;

/** The server's side of a connection. It has only the parts of a WebSocket that the class `Connection` uses. */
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

/**
 * A simulated connection between the game and the server, which uses the test's clock. Messages arrive in the order in
 * which they were sent. If the connection is lost, they never arrive.
 */
export class SimulatedConnection {
  // The game's side of the connection, with the fields of a WebSocket that the game uses.
  readyState = CONNECTING;
  binaryType = '';
  onopen = () => {};
  onmessage = (_event: { data: unknown }) => {};
  onerror = () => {};

  readonly serverEnd = new ServerEnd(this);
  /** Shortest travel time of a message, in milliseconds. */
  latency = 5;
  /** Largest random delay that is added to `latency`, in milliseconds. */
  extraLatency = 0;
  isLost = false;
  /** True if the game no longer receives messages. The server still does. */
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

  /** Closes the game's side of the connection, but doesn't tell the game. */
  end() {
    this.readyState = CLOSED;
  }
}
