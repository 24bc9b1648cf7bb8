import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { allTables } from '../../rules/tables.ts';
import { waveTables } from '../../rules/waves.ts';

function write(folder: string, tables: object, log: (line: string) => void) {
  mkdirSync(folder, { recursive: true });
  for (const [name, table] of Object.entries(tables)) {
    const file = `${folder}/${name}.json`;
    const text = JSON.stringify(table);
    if (existsSync(file) && readFileSync(file, 'utf8') === text) continue;
    writeFileSync(file, text);
    log(`tables: ${name}`);
  }
}

/** Writes the tables that have changed. Returns the names of all files. */
export function buildTables(log: (line: string) => void) {
  const folders = { config: { dicJson: allTables() }, 'config/randSwatch': waveTables() };
  return Object.entries(folders).flatMap(([folder, tables]) => {
    write(`generated/resources/${folder}`, tables, log);
    return Object.keys(tables).map((name) => `${folder}/${name}.json`);
  });
}
