import { parseArgs } from 'node:util';
import { GameServer } from './GameServer.ts';
import { networkAddress, qrCodeFor } from './networkAddress.ts';

const { values } = parseArgs({
  options: {
    port: { type: 'string' },
    page: { type: 'string', default: 'dist' },
    data: { type: 'string', default: 'data' },
    test: { type: 'boolean', default: false },
    proxy: { type: 'boolean', default: false },
    phone: { type: 'boolean', default: false },
  },
});

/** Uses the port from the command line, or else the first free one from 8080 on. */
async function listen(server: GameServer): Promise<number> {
  if (values.port) return server.listen(Number(values.port));
  for (let port = 8080; port < 8100; port++) {
    try {
      return await server.listen(port);
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    }
  }
  return server.listen(0);
}

/** Prints the address for phones in the same network. */
async function invitePhones(port: number) {
  const address = await networkAddress();
  if (!address) return;
  const page = `http://${address}:${port}/`;
  console.log(`On a phone in the same network: ${page}\n${qrCodeFor(page)}`);
}

async function start(): Promise<GameServer> {
  try {
    const server = new GameServer(values);
    const port = await listen(server);
    console.log(`Open http://localhost:${port}/`);
    if (!server.game.trustsPayments)
      console.log('Nothing is sold for money until you connect a payment service: see README.md.');
    // Behind a proxy, phones need the proxy's address. The server doesn't know that address, so it prints none.
    if (values.phone && !values.proxy) await invitePhones(port);
    return server;
  } catch (error) {
    console.error(`The server cannot start: ${(error as Error).message}`);
    process.exit(1);
  }
}

const server = await start();
let isStopping = false;

/** Saves the accounts and ends the server. Only the first call has an effect, because several signals can arrive. */
async function stop() {
  if (isStopping) return;
  isStopping = true;
  await server.close();
  process.exit(0);
}

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, stop);
