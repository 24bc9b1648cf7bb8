/**
 * Builds the atlases and pictures that `art/atlases.ts` lists. Draws only pictures that have changed. To run it alone:
 * `npx tsx tools/content/atlases.ts`.
 */

import { createHash } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir, readFile, rm, writeFile } from 'node:fs/promises';
import { basename, dirname, extname, join, relative, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { times } from '../../art/kit/math.ts';
import { listFiles } from './listFiles.ts';
import { type DrawnPictures, drawPictures } from './picture-pool.ts';
import type { DrawnFrame } from './picture-sheet.ts';
import { processCount } from './processes.ts';

const root = resolve(import.meta.dirname, '../..');

export interface PictureBuild {
  /** The module that exports `atlases` and `singles`. */
  table: string;
  /** Folders and files with the code that draws the pictures. */
  sources: string[];
  cache: string;
  output: string;
}

const MAKERS = ['picture-table', 'picture-sheet'].map((name) => join(import.meta.dirname, `${name}.ts`));

export const buildPictures = (log: (line: string) => void) =>
  buildTable(
    {
      table: join(root, 'art/atlases.ts'),
      sources: ['art', 'math', 'package-lock.json'].map((source) => join(root, source)),
      cache: join(root, '.cache/pictures'),
      output: join(root, 'generated/resources'),
    },
    log,
  );

/** A record of the last build. Files with the same hashes aren't built again. */
interface Built {
  sources: string;
  files: Record<string, string>;
  /** Names of all files that the build made, including the descriptions of the atlases. */
  written: string[];
}

/**
 * Builds the atlases and pictures that the module `table` lists. Returns the names of all their files, even of those
 * that haven't changed.
 */
export async function buildTable(
  { table, sources, cache, output }: PictureBuild,
  log: (line: string) => void,
) {
  const start = performance.now();
  const recordFile = join(cache, 'built.json');
  const last: Built = existsSync(recordFile)
    ? JSON.parse(await readFile(recordFile, 'utf8'))
    : { sources: '', files: {}, written: [] };
  const tools = await hashSources(MAKERS);
  const now = digest(tools + (await hashSources(sources)));
  const areThere = (files: string[]) => files.every((file) => existsSync(join(output, file)));
  if (last.sources === now && areThere(last.written)) {
    log('Pictures: nothing has changed, 0 rendered');
    return last.written;
  }

  await mkdir(cache, { recursive: true });
  const drawn = await drawPictures(pathToFileURL(table), cache);
  // loaded only when needed, because loading the image library takes long
  const { packAtlas, toWebp } = await import('./picture-sheet.ts');
  const wanted = filesOf(drawn);
  const built: Built = { sources: now, files: {}, written: [] };
  let written = 0;
  // deletes the old record first: if this build is stopped, the next build writes all pictures again
  await rm(recordFile, { force: true });
  const entries = wanted.entries();
  const write = async () => {
    // Several calls of `write` run at once. They share the iterator `entries`, so that each file is written only once.
    for (const [path, { frames, isAtlas }] of entries) {
      const kind = drawn.kinds[path];
      // leaves out the folder, so that the hashes stay the same when the repository is moved
      const unplaced = frames.map((frame) => ({ ...frame, file: basename(frame.file) }));
      built.files[path] = digest(JSON.stringify([tools, isAtlas, kind, unplaced]));
      const files = isAtlas ? [`${path}.webp`, `${path}.json`] : [`${path}.webp`];
      built.written.push(...files);
      if (last.files[path] === built.files[path] && areThere(files)) continue;
      await mkdir(dirname(join(output, path)), { recursive: true });
      if (isAtlas) {
        const { image, description } = await packAtlas(path, frames, kind);
        await writeFile(join(output, `${path}.json`), JSON.stringify(description));
        await writeFile(join(output, `${path}.webp`), image);
      } else await writeFile(join(output, `${path}.webp`), await toWebp(frames[0].file, kind));
      written++;
    }
  };
  await Promise.all(times(processCount(), write));
  await writeFile(recordFile, JSON.stringify(built));
  const seconds = ((performance.now() - start) / 1000).toFixed(1);
  log(
    `Pictures: ${drawn.rendered} of ${drawn.pictures.length} rendered, ` +
      `${written} of ${wanted.size} files written, ${seconds} s`,
  );
  return built.written;
}

interface WantedFile {
  isAtlas: boolean;
  frames: DrawnFrame[];
}

function filesOf({ atlases, pictures, files }: DrawnPictures) {
  const wanted = new Map<string, WantedFile>(atlases.map((path) => [path, { isAtlas: true, frames: [] }]));
  pictures.forEach((picture, i) => {
    const frame = { ...picture, file: files[i] };
    if (picture.atlas) wanted.get(picture.atlas)?.frames.push(frame);
    else wanted.set(picture.name, { isAtlas: false, frames: [frame] });
  });
  return wanted;
}

const digest = (text: string | Buffer) => createHash('sha256').update(text).digest('hex');

async function hashSources(sources: readonly string[]) {
  const files: string[] = [];
  for (const source of sources) {
    if (extname(source)) files.push(source);
    else files.push(...listFiles(source).map((file) => join(source, file)));
  }
  const read = files.filter((file) => ['.ts', '.json'].includes(extname(file))).sort();
  const contents = await Promise.all(
    read.map(async (file) => `${relative(root, file)}\n${digest(await readFile(file))}`),
  );
  return digest(contents.join('\n'));
}

if (process.argv[1] === import.meta.filename) await buildPictures(console.log);
