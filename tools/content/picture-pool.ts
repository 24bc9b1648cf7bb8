/** Draws all pictures of a `PictureTable` in several processes. */

import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { join } from 'node:path';
import { times } from '../../math/index.ts';
import { checkTable, type TableListing } from './picture-table.ts';
import { processCount, reasonOf } from './processes.ts';

export interface DrawnPictures extends TableListing {
  /** Paths of the drawn pictures, in the order of `pictures`. */
  files: string[];
  rendered: number;
}
interface Answer {
  index: number;
  file: string;
  rendered: boolean;
  error?: string;
}

/** Number of pictures for which it is worth starting another process. */
const MIN_PICTURES_PER_PROCESS = 8;

/**
 * Draws all pictures of a `PictureTable`. Starts new processes each time, because a running process such as
 * `npm run dev` doesn't notice changes in drawing code that it has already loaded.
 */
export async function drawPictures(table: URL, cache: string): Promise<DrawnPictures> {
  const workers: ChildProcess[] = [];
  const start = async () => {
    const worker = fork(join(import.meta.dirname, 'picture-worker.ts'), [table.href, cache], {
      cwd: import.meta.dirname,
      execArgv: ['--import', 'tsx'],
    });
    workers.push(worker);
    return { worker, listing: await answerOf<TableListing>(worker) };
  };
  try {
    const first = await start();
    const { pictures } = first.listing;
    checkTable(first.listing);
    const answers: Answer[] = [];
    // draws the largest pictures first, so that all processes end at about the same time
    const sizes = pictures.map(({ width, height }) => width * height);
    const order = [...pictures.keys()].sort((one, other) => sizes[other] - sizes[one]).values();
    const work = async ({ worker }: { worker: ChildProcess }) => {
      // all workers share this iterator, so that each picture is drawn once
      for (const index of order) {
        worker.send(index);
        const answer = await answerOf<Answer>(worker);
        if (answer.error) throw new Error(answer.error);
        answers[answer.index] = answer;
      }
    };
    const helpers = Math.min(processCount(), Math.ceil(pictures.length / MIN_PICTURES_PER_PROCESS)) - 1;
    await Promise.all([work(first), ...times(helpers, () => start().then(work))]);
    return {
      ...first.listing,
      files: answers.map(({ file }) => file),
      rendered: answers.filter(({ rendered }) => rendered).length,
    };
  } finally {
    for (const worker of workers) worker.kill();
  }
}

async function answerOf<Message>(worker: ChildProcess): Promise<Message> {
  const ended = new AbortController();
  const [message] = await Promise.race([
    once(worker, 'message', ended),
    once(worker, 'exit', ended).then(([, signal]) => {
      throw new Error(`A process that draws pictures ended too early: ${reasonOf(signal)}.`);
    }),
  ]).finally(() => ended.abort());
  return message;
}
