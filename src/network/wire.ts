import { host, phoneShell } from '../engine/index.ts';

const TIMEOUT = 5000;
/** Path of the certificate with which the phone app checks the server. */
const CERTIFICATE = 'config/cacert';

/** Opens sockets and sends HTTP requests. Tests and the gallery replace these functions. */
export const wire = {
  openSocket(address: string): WebSocket {
    const socket = phoneShell()?.openSocket?.(address, [], CERTIFICATE) ?? host.openSocket(address);
    socket.binaryType = 'arraybuffer';
    return socket;
  },

  /** Sends a GET request. Calls `done` with status 0 if there was no complete response. */
  async get(address: string, done: (status: number, text: string) => void) {
    let status = 0;
    let text = '';
    try {
      // without "no-store", browsers let a repeated request wait for the response to the first one
      const reply = await host.fetch(address, { cache: 'no-store', signal: AbortSignal.timeout(TIMEOUT) });
      text = await reply.text();
      status = reply.status;
    } catch {
      // without a complete response, `status` stays 0
    }
    done(status, text);
  },
};
