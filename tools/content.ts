/** Builds everything that the game loads beside its script, to `generated/`. Each part skips what hasn't changed. */

import { cpSync, existsSync, readdirSync, writeFileSync } from 'node:fs';
import { extname } from 'node:path';

type Build = (log: (line: string) => void) => Promise<void>;

const parts = {
  atlases: 'buildPictures',
  fonts: 'buildFonts',
  sounds: 'buildSounds',
  schema: 'buildSchema',
  tables: 'buildTables',
};

async function build(file: string, name: string) {
  const path = `${import.meta.dirname}/content/${file}.ts`;
  if (!existsSync(path)) return;
  const part: Record<string, Build> = await import(path);
  await part[name](console.log);
}

cpSync('resources', 'generated/resources', {
  recursive: true,
  preserveTimestamps: true,
  filter: (path) => ['', '.json'].includes(extname(path)),
});
await Promise.all(Object.entries(parts).map(([file, name]) => build(file, name)));

// so that the game can load a whole folder
const files = readdirSync('generated/resources', { recursive: true, withFileTypes: true })
  .filter((entry) => entry.isFile())
  .map((entry) => `${entry.parentPath}/${entry.name}`.slice('generated/resources/'.length))
  .sort();
writeFileSync('generated/resources/files.json', JSON.stringify(files));
