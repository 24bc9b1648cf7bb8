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

  constructor(readonly line: Line) {
    super();
  }

  send(data: Data) {
    const message = typeof data === 'string' ? data : Uint8Array.from(data).buffer;
    this.line.carry(() => this.line.isDeaf || this.line.onmessage({ data: message }));
  }

  ping() {
    this.line.carry(() => this.emit('pong'));
  }

  close() {
    this.line.carry(() => this.line.end());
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
export class Line {
  // the game's end
  readyState = CONNECTING;
  binaryType = '';
  onopen = () => {};
  onmessage = (_event: { data: unknown }) => {};
  onerror = () => {};

  readonly far = new ServerEnd(this);
  /** Milliseconds that a message takes at least, and up to how many more. */
  travel = 5;
  delay = 0;
  isDead = false;
  /** Nothing reaches the game any more. */
  isDeaf = false;
  #lastArrival = 0;

  constructor(accept: (line: Line) => boolean) {
    this.carry(() => {
      this.readyState = accept(this) ? OPEN : CLOSED;
      if (this.readyState === OPEN) this.onopen();
      else this.onerror();
    });
  }

  carry(arrive: () => void) {
    const now = performance.now();
    this.#lastArrival = Math.max(now + this.travel + this.delay * Math.random(), this.#lastArrival);
    setTimeout(() => {
      if (!this.isDead && this.readyState !== CLOSED) arrive();
    }, this.#lastArrival - now);
  }

  send(frame: Uint8Array) {
    const message = Buffer.from(frame);
    this.carry(() => this.far.emit('message', message, true));
  }

  close() {
    this.end();
    this.far.end();
  }

  /** The game hears nothing of it: its heartbeats find out. */
  end() {
    this.readyState = CLOSED;
  }
}
