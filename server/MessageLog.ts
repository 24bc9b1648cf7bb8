import type { Connection } from './Connection.ts';
import type { Frame } from './frame.ts';

export interface MessageLogEntry {
  time: number;
  direction: 'in' | 'out';
  id: number;
  length: number;
  /** User id in the message's header. */
  uid: Frame['uid'];
}

const KEPT = 20_000;

/** The last messages of all connections, without their bodies, which can contain tokens and addresses. */
export class MessageLog {
  #entries: { connection: Connection; entry: MessageLogEntry }[] = [];

  add(connection: Connection, entry: MessageLogEntry) {
    // removes the older half
    if (this.#entries.length >= KEPT) this.#entries = this.#entries.slice(KEPT / 2);
    this.#entries.push({ connection, entry });
  }

  of(uid: Frame['uid']): MessageLogEntry[] {
    return this.#entries
      .filter(({ connection }) => connection.player?.account.uid === uid)
      .map(({ entry }) => entry);
  }
}
