import { host, phoneShell } from '../engine/index.ts';

const TIMEOUT = 5000;
/** Travels with the phone app. */
const CERTIFICATE = 'config/cacert';

/** The ways out of the game. Tests and the gallery put their own in place of these. */
export const wire = {
  openSocket(address: string): WebSocket {
    const socket = phoneShell()?.openSocket?.(address, [], CERTIFICATE) ?? host.openSocket(address);
    socket.binaryType = 'arraybuffer';
    return socket;
  },

  /** Status 0 says that no whole answer came. */
  async get(address: string, done: (status: number, text: string) => void) {
    let status = 0;
    let text = '';
    try {
      // With a cache the browser lets a repeated request wait for the answer to the first.
      const reply = await host.fetch(address, { cache: 'no-store', signal: AbortSignal.timeout(TIMEOUT) });
      text = await reply.text();
      status = reply.status;
    } catch {
      // told by the status
    }
    done(status, text);
  },
};
