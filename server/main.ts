import { parseArgs } from 'node:util';
import { GameServer } from './GameServer.ts';

const { values } = parseArgs({
  options: {
    port: { type: 'string' },
    page: { type: 'string', default: 'dist' },
    data: { type: 'string', default: 'data' },
    test: { type: 'boolean', default: false },
  },
});

const server = new GameServer(values);

/** A port that was asked for is taken or refused; otherwise any near 8080 will do. */
async function listen(): Promise<number> {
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

try {
  console.log(`Open http://localhost:${await listen()}/`);
} catch (error) {
  console.error(`The server cannot start: ${(error as Error).message}`);
  process.exit(1);
}

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) {
  process.once(signal, async () => {
    await server.close();
    process.exit(0);
  });
}
