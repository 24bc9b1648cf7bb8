import { mkdir, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { join, resolve } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { buildTable, type PictureBuild } from './atlases.ts';

const caches = resolve(import.meta.dirname, '../../.cache');
let folder: string;
let place: PictureBuild;
/** Names of the files that the last build returned. */
let files: string[];

beforeAll(async () => {
  await mkdir(caches, { recursive: true });
  folder = await mkdtemp(join(caches, 'atlases-test-'));
  const table = join(folder, 'table.ts');
  place = { table, sources: [table], cache: join(folder, 'cache'), output: join(folder, 'output') };
});
afterAll(() => rm(folder, { recursive: true }));

type Disc = [color: string, density?: number, gaps?: true];

/** Builds atlases from a table. Each picture is 40 x 20 units large and shows a disc in the middle. */
async function build(atlases: Record<string, Record<string, Disc>>) {
  const code = `
    const disc = ([color, density, gaps]) => ({ width: 40, height: 20, bleed: 0, density, gaps, draw: () =>
      '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 20"><circle cx="20" cy="10" r="8" fill="' +
      color + '"/></svg>' });
    const draw = (frames) =>
      Object.fromEntries(Object.entries(frames).map(([name, color]) => [name, disc(color)]));
    export const atlases = Object.fromEntries(
      Object.entries(${JSON.stringify(atlases)}).map(([path, frames]) => [path, draw(frames)]));
    export const singles = {};
    export const kinds = {};`;
  await writeFile(place.table, code);
  const lines: string[] = [];
  files = await buildTable(place, (line) => lines.push(line));
  return lines.join('\n').replace(/, [\d.]+ s$/, '');
}

test('draws and packs only pictures that have changed', { timeout: 60_000 }, async () => {
  const planes: Record<string, Disc> = { red: ['#f00'], blue: ['#00f', 0.75], large: ['#0f0', 12, true] };
  const atlases = { 'a/planes': planes, coins: { gold: ['#fc0'] as [string] }, empty: {} };
  const output = (file: string) => join(place.output, file);
  expect(await build(atlases)).toBe('Pictures: 4 of 4 rendered, 3 of 3 files written');
  expect(await build(atlases)).toBe('Pictures: nothing has changed, 0 rendered');

  const { frames, meta } = JSON.parse(await readFile(output('a/planes.json'), 'utf8'));
  expect(meta).toMatchObject({ image: 'planes.webp', scale: '1.5' });
  // pictures have 1.5 pixels per unit, so 40 units are 60 pixels
  expect(frames.red).toMatchObject({ trimmed: true, sourceSize: { w: 60, h: 30 } });
  expect(frames.red.frame.w).toBeLessThan(40);
  // the blue picture is stored at half the resolution, but shown at the same size
  expect(frames.blue.sourceSize).toEqual(frames.red.sourceSize);
  expect(frames.blue.spriteSourceSize.w).toBe(2 * frames.blue.frame.w);
  // the disc doesn't reach the corners
  expect([0, 4, 8].map((row) => frames.large.filled[row])).toEqual([' ####### ', '#########', ' ####### ']);

  const { empty, ...rest } = { ...atlases, coins: { gold: ['#fd0'] as [string] } };
  expect(await build(rest)).toBe('Pictures: 1 of 4 rendered, 1 of 2 files written');
  expect(files).toEqual(['a/planes.webp', 'a/planes.json', 'coins.webp', 'coins.json']);

  await expect(build({ ...atlases, coins: { blue: ['#00f'] } })).rejects.toThrow(
    'Two atlases contain a picture "blue": "a/planes" and "coins".',
  );
});

test('repeats the unfinished part of a build that was stopped', { timeout: 60_000 }, async () => {
  const first: Record<string, Record<string, Disc>> = {
    planes: { red: ['#f00'] },
    coins: { gold: ['#fc0'] },
  };
  await build(first);
  const sheet = join(place.output, 'coins.webp');
  await rm(sheet);
  await mkdir(sheet);
  await expect(build({ planes: { red: ['#a00'] }, coins: { gold: ['#fa0'] } })).rejects.toThrow('EISDIR');
  await rm(sheet, { recursive: true });
  expect(await build(first)).toBe('Pictures: 0 of 2 rendered, 2 of 2 files written');
});
