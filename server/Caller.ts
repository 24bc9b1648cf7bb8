import type { IncomingMessage } from 'node:http';

/** Who asks, and under which name he has found this server: it gives him all its addresses under the same. */
export interface Caller {
  address: string;
  host: string;
  isSecure: boolean;
}

const isLocal = (address: string) => /^(::1|(::ffff:)?127\..*)$/.test(address);

/** Of several values the last one counts: the proxy adds it, and a player can send the others himself. */
const lastOf = (header: string | string[] | undefined) =>
  String(header ?? '')
    .split(',')
    .at(-1)
    ?.trim();

/** Behind a proxy that encrypts, only its headers tell. Without one anybody could have written them. */
export function callerOf({ headers, socket }: IncomingMessage, isBehindProxy: boolean): Caller {
  const forwarded = (name: string) => (isBehindProxy ? lastOf(headers[`x-forwarded-${name}`]) : undefined);
  const host = forwarded('host') || (headers.host ?? '');
  return {
    address: forwarded('for') || (socket.remoteAddress ?? ''),
    host: /^[\w.:[\]-]+$/.test(host) ? host : `localhost:${socket.localPort}`,
    isSecure: forwarded('proto') === 'https',
  };
}

/** Whether the request comes from this very computer, with no proxy between that brings it from elsewhere. */
export const isFromThisComputer = ({ socket }: IncomingMessage, { address }: Caller) =>
  isLocal(socket.remoteAddress ?? '') && isLocal(address);

export const pageAddress = ({ host, isSecure }: Caller) => `${isSecure ? 'https' : 'http'}://${host}`;
export const gateAddress = ({ host, isSecure }: Caller) => `${isSecure ? 'wss' : 'ws'}://${host}/gate`;
