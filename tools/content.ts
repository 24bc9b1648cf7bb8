/** Builds everything that the game loads besides its scripts, into `generated/`. Skips what hasn't changed. */

import { existsSync, mkdirSync, readdirSync, readFileSync, rmdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import sharp from 'sharp';
import { buildPictures } from './content/atlases.ts';
import { buildFonts } from './content/fonts.ts';
import { listFiles } from './content/listFiles.ts';
import { processCount } from './content/processes.ts';
import { buildSchema } from './content/schema.ts';
import { buildSounds } from './content/sounds.ts';
import { buildTables } from './content/tables.ts';

const BUILT = 'generated';
const RESOURCES = `${BUILT}/resources`;
/** Folder of the tables that the game loads as one file. */
const TABLES = 'config/dicJson/';

/** Writes a file if its content has changed. */
function write(path: string, content: string | Buffer) {
  const data = Buffer.from(content);
  if (existsSync(path) && readFileSync(path).equals(data)) return;
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, data);
}

function copyTables() {
  const copies = listFiles('resources').filter((file) => file.endsWith('.json') && !file.startsWith(TABLES));
  for (const file of copies) write(`${RESOURCES}/${file}`, readFileSync(`resources/${file}`, 'utf8'));
  return copies;
}

/** Removes files that the build no longer makes, and empty folders. */
function removeOutdated(folder: string, made: ReadonlySet<string>) {
  for (const entry of readdirSync(folder, { withFileTypes: true })) {
    const path = `${folder}/${entry.name}`;
    if (entry.isDirectory()) removeOutdated(path, made);
    else if (!made.has(path)) rmSync(path);
  }
  if (readdirSync(folder).length === 0) rmdirSync(folder);
}

buildSchema(console.log);
const building: (string[] | Promise<string[]>)[] = [];
for (const build of [buildSounds, buildPictures, buildTables, buildFonts]) {
  const files = build(console.log);
  // small machines don't have enough memory to build everything at once
  building.push(processCount() === 1 ? await files : files);
}
const [sounds, pictures, tables, fonts] = await Promise.all(building);
const files = [...copyTables(), ...pictures, ...sounds, ...tables].sort();
// the game reads this list when it loads a whole folder
write(`${RESOURCES}/files.json`, JSON.stringify(files));
// iPhones show only PNG icons on the home screen
const icon = `${BUILT}/icon.png`;
write(icon, await sharp(`${RESOURCES}/launch/icon.webp`).png({ palette: true }).toBuffer());
removeOutdated(
  BUILT,
  new Set([
    ...[...files, 'files.json'].map((file) => `${RESOURCES}/${file}`),
    ...fonts.map((file) => `${BUILT}/fonts/${file}`),
    icon,
  ]),
);
