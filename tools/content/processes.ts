import type { ChildProcess } from 'node:child_process';
import { once } from 'node:events';
import { availableParallelism } from 'node:os';

/** Bytes of memory that one picture process and one sound process need together. */
const MEMORY = 900e6;

/** Returns how many processes of each kind can run at the same time. */
export const processCount = () =>
  Math.max(1, Math.min(availableParallelism(), Math.floor(process.availableMemory() / MEMORY)));

/** Explains why a process ended. Linux kills processes without a message when memory runs out. */
export const reasonOf = (signal: NodeJS.Signals | null) =>
  signal === 'SIGKILL' ? 'the machine may have too little memory' : 'see its message above';

/** Waits until the process has ended. Throws if it failed. */
export async function waitForSuccess(process: ChildProcess) {
  const [code, signal] = await once(process, 'exit');
  if (code !== 0) throw new Error(`A process ended too early: ${reasonOf(signal)}.`);
}
