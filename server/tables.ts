import { ConfigTables } from '../src/game/data/ConfigTables.ts';
import { allTables } from '../tools/content/tables.ts';

/** The rules of the game, in the client's own reading. */
export const tables = new ConfigTables();
tables.readTables(allTables());
