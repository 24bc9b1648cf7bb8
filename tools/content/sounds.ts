/** Generates all music and effects of `sound/` as MP3 files in generated/resources/Sound. */

import { fork } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { effects, music } from '../../sound/index.ts';
import { listFiles } from './listFiles.ts';
import { processCount, waitForSuccess } from './processes.ts';

const FOLDER = 'generated/resources/Sound';
const INDEX = `${FOLDER}/sounds.json`;
/** File with a hash of the code for the sounds. If the code is unchanged, the sounds are not generated again. */
const CACHE = '.cache/sounds';
const WORKER = join(import.meta.dirname, 'sound-worker.ts');

/**
 * Where each sound starts and ends in its file, in seconds. `onset` is where an effect becomes audible, after the
 * silence at its start. `next` is the following piece of the same music.
 */
export type SoundIndex = Record<string, { start: number; end: number; onset?: number; next?: string }>;

const readIndex = (): SoundIndex => (existsSync(INDEX) ? JSON.parse(readFileSync(INDEX, 'utf8')) : {});
const filesOf = (index: SoundIndex) => [
  'Sound/sounds.json',
  ...Object.keys(index).map((name) => `Sound/${name}.mp3`),
];

/** Returns one hash for the code of all sounds. */
function sourceHash() {
  const sources = listFiles('sound')
    .filter((file) => /(?<!\.test)\.ts$/.test(file))
    .map((file) => join('sound', file));
  const makers = ['math/index.ts', 'src/engine/sound/onsetOf.ts', WORKER, import.meta.filename];
  const hash = createHash('sha256');
  for (const file of [...sources, ...makers]) hash.update(readFileSync(file));
  return hash.digest('hex');
}

async function make(names: string[], failure: AbortSignal) {
  const made: SoundIndex = {};
  const worker = fork(WORKER, [FOLDER, ...names], { execArgv: ['--import', 'tsx'], signal: failure });
  worker.on('message', ([name, place]: [string, SoundIndex[string]]) => {
    made[name] = place;
  });
  await waitForSuccess(worker);
  return made;
}

/** Generates the sounds if their code has changed. Returns the names of all files. */
export async function buildSounds(log: (line: string) => void) {
  const source = sourceHash();
  // music comes first, because it takes longest
  const names = [...Object.keys(music), ...Object.keys(effects)];
  const known = filesOf(readIndex());
  const areThere = known.every((file) => existsSync(`generated/resources/${file}`));
  if (areThere && existsSync(CACHE) && readFileSync(CACHE, 'utf8') === source) return known;
  mkdirSync(FOLDER, { recursive: true });
  mkdirSync('.cache', { recursive: true });
  const workers = processCount();
  const shares = Array.from({ length: workers }, (_, worker) =>
    names.filter((_, i) => i % workers === worker),
  );
  // deletes the old hash first: if this build is stopped, the next build generates all sounds again
  rmSync(CACHE, { force: true });
  const failure = new AbortController();
  const making = shares.map((share) => make(share, failure.signal));
  const index: SoundIndex = Object.assign({}, ...(await Promise.all(making).finally(() => failure.abort())));
  writeFileSync(INDEX, JSON.stringify(index, null, 1));
  writeFileSync(CACHE, source);
  const files = filesOf(index);
  const size = files.reduce((sum, file) => sum + statSync(`generated/resources/${file}`).size, 0);
  log(`sounds: ${names.length} clips, ${Math.round(size / 1024)} KB`);
  return files;
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) await buildSounds(console.log);
