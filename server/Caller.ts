import type { IncomingMessage } from 'node:http';

/** The sender of an HTTP request. `host` is the name or address by which the sender called the server. */
export interface Caller {
  address: string;
  host: string;
  isSecure: boolean;
}

const isLocal = (address: string) => /^(::1|(::ffff:)?127\..*)$/.test(address);

/** Returns the last value of a header, which comes from the proxy. The client can forge the values before it. */
const lastOf = (header: string | string[] | undefined) =>
  String(header ?? '')
    .split(',')
    .at(-1)
    ?.trim();

/** Returns the sender of a request. Without a proxy, it ignores `X-Forwarded-` headers, which clients can forge. */
export function callerOf({ headers, socket }: IncomingMessage, isBehindProxy: boolean): Caller {
  const forwarded = (name: string) => (isBehindProxy ? lastOf(headers[`x-forwarded-${name}`]) : undefined);
  const host = forwarded('host') || (headers.host ?? '');
  return {
    address: forwarded('for') || (socket.remoteAddress ?? ''),
    host: /^[\w.:[\]-]+$/.test(host) ? host : `localhost:${socket.localPort}`,
    isSecure: forwarded('proto') === 'https',
  };
}

/**
 * True if the request was made on this computer. Requests that a local proxy passes on for other computers don't count.
 */
export const isFromThisComputer = ({ socket }: IncomingMessage, { address }: Caller) =>
  isLocal(socket.remoteAddress ?? '') && isLocal(address);

export const pageAddress = ({ host, isSecure }: Caller) => `${isSecure ? 'https' : 'http'}://${host}`;
export const gateAddress = ({ host, isSecure }: Caller) => `${isSecure ? 'wss' : 'ws'}://${host}/gate`;
