import { EventEmitter } from 'node:events';

type Data = Uint8Array | string;
const CONNECTING = 0;
const OPEN = 1;
const CLOSED = 3;

/** The server's end, as far as a `Connection` uses it. */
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

/** A socket with both its ends, on the test's clock. What is sent arrives in its order, or never. */
export class SimulatedConnection {
  // the game's end
  readyState = CONNECTING;
  binaryType = '';
  onopen = () => {};
  onmessage = (_event: { data: unknown }) => {};
  onerror = () => {};

  readonly serverEnd = new ServerEnd(this);
  /** Milliseconds that a message takes at least, and up to how many more. */
  latency = 5;
  extraLatency = 0;
  isLost = false;
  /** Nothing reaches the game any more. */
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

  /** The game hears nothing of it: its heartbeats find out. */
  end() {
    this.readyState = CLOSED;
  }
}
