/** Builds everything that the game loads beside its script, to `generated/`. Each part skips what hasn't changed. */

import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, sep } from 'node:path';
import { buildPictures } from './content/atlases.ts';
import { buildFonts } from './content/fonts.ts';
import { buildSchema } from './content/schema.ts';
import { buildSounds } from './content/sounds.ts';
import { buildTables } from './content/tables.ts';

const BUILT = 'generated/resources';
/** They come to the game in one file. */
const TABLES = 'config/dicJson/';

const filesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => `${entry.parentPath}/${entry.name}`.slice(folder.length + 1).replaceAll(sep, '/'))
    .sort();

/** An untouched file tells that the page needn't be built again. */
function write(path: string, text: string) {
  if (existsSync(path) && readFileSync(path, 'utf8') === text) return;
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, text);
}

function copyTables() {
  const copies = filesIn('resources').filter((file) => file.endsWith('.json') && !file.startsWith(TABLES));
  for (const file of copies) write(`${BUILT}/${file}`, readFileSync(`resources/${file}`, 'utf8'));
  return copies;
}

/** What nobody has made any more goes, and the game gets a list of the rest, so that it can load a whole folder. */
function listFiles(made: readonly string[]) {
  const list = 'files.json';
  const files = filesIn(BUILT).filter((file) => file !== list);
  for (const file of files) if (!made.includes(file)) rmSync(`${BUILT}/${file}`);
  write(`${BUILT}/${list}`, JSON.stringify(files.filter((file) => made.includes(file))));
}

const [pictures, sounds, tables] = await Promise.all([
  buildPictures(console.log),
  buildSounds(console.log),
  buildTables(console.log),
  buildFonts(console.log),
  buildSchema(console.log),
]);
listFiles([...copyTables(), ...pictures, ...sounds, ...tables]);
