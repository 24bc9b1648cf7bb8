/** Builds everything that the game loads beside its script, to `generated/`. Each part skips what hasn't changed. */

import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { buildPictures } from './content/atlases.ts';
import { buildFonts } from './content/fonts.ts';
import { buildSchema } from './content/schema.ts';
import { buildSounds } from './content/sounds.ts';
import { buildTables } from './content/tables.ts';

const BUILT = 'generated/resources';
/** They come to the game in one file. */
const TABLES = 'config/dicJson/';
/** What was copied the last time, so that a file that is gone from the sources goes here too. */
const COPIES = '.cache/copies.json';

const filesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => `${entry.parentPath}/${entry.name}`.slice(folder.length + 1))
    .sort();

/** An untouched file tells that the page needn't be built again. */
function write(path: string, text: string) {
  if (existsSync(path) && readFileSync(path, 'utf8') === text) return;
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, text);
}

function copyTables() {
  const copies = filesIn('resources').filter((file) => file.endsWith('.json') && !file.startsWith(TABLES));
  const earlier: string[] = existsSync(COPIES) ? JSON.parse(readFileSync(COPIES, 'utf8')) : [];
  for (const file of earlier) if (!copies.includes(file)) rmSync(`${BUILT}/${file}`, { force: true });
  for (const file of copies) write(`${BUILT}/${file}`, readFileSync(`resources/${file}`, 'utf8'));
  write(COPIES, JSON.stringify(copies));
}

/** So that the game can load a whole folder. */
function listFiles() {
  const list = 'files.json';
  write(`${BUILT}/${list}`, JSON.stringify(filesIn(BUILT).filter((file) => file !== list)));
}

copyTables();
await Promise.all(
  [buildPictures, buildFonts, buildSchema, buildSounds, buildTables].map((build) => build(console.log)),
);
listFiles();
