import { availableParallelism } from 'node:os';

/** Pictures and sounds are made side by side, and a process of either takes up to 400 MB. */
const MEMORY = 800e6;

/** How many processes the machine can run at once, for pictures or for sounds. */
export const processes = () =>
  Math.max(1, Math.min(availableParallelism(), Math.floor(process.availableMemory() / MEMORY)));
