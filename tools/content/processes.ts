import type { ChildProcess } from 'node:child_process';
import { once } from 'node:events';
import { availableParallelism } from 'node:os';

/** What a process that draws pictures takes at most, with the one that makes sounds beside it. */
const MEMORY = 900e6;

/** How many processes the machine can run at once, for pictures or for sounds. */
export const processCount = () =>
  Math.max(1, Math.min(availableParallelism(), Math.floor(process.availableMemory() / MEMORY)));

/** Why a process has failed. Linux ends one without a word when the memory runs out. */
export const reasonOf = (signal: NodeJS.Signals | null) =>
  signal === 'SIGKILL' ? 'the machine may have too little memory' : 'its own message stands above';

/** Waits until the process has done all its work. */
export async function waitForSuccess(process: ChildProcess) {
  const [code, signal] = await once(process, 'exit');
  if (code !== 0) throw new Error(`A process has ended early: ${reasonOf(signal)}.`);
}
