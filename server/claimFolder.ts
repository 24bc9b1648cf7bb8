import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { mkdirSync, realpathSync, rmSync } from 'node:fs';
import { connect, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/**
 * Two servers on one folder would each write the accounts as they know them. So each holds a socket that is named
 * after its folder: unlike a note of its process id, nothing but a living server answers there.
 */
export async function claimFolder(folder: string): Promise<void> {
  mkdirSync(folder, { recursive: true });
  const name = `game-${createHash('sha256').update(realpathSync(folder)).digest('hex').slice(0, 16)}`;
  const address = process.platform === 'win32' ? `\\\\.\\pipe\\${name}` : join(tmpdir(), name);
  const claim = createServer().unref();
  try {
    await once(claim.listen(address), 'listening');
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    if (await isAnswered(address)) throw new Error(`another one is running on the accounts in ${folder}`);
    // left behind by a crash
    rmSync(address);
    await once(claim.listen(address), 'listening');
  }
  process.once('exit', () => claim.close());
}

const isAnswered = (address: string) =>
  once(connect(address), 'connect').then(
    () => true,
    () => false,
  );
