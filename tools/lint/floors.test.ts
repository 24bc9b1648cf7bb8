import { spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join, resolve } from 'node:path';
import { afterAll, expect, it } from 'vitest';

const folder = mkdtempSync(join(tmpdir(), 'floors-'));
afterAll(() => rmSync(folder, { recursive: true }));

/** Files that the linter checks in this test. It must report exactly the lines marked "refused". */
const files = {
  'src/engine/text/Engine.ts': [
    "import { one } from '../../framework/One.ts'; // refused",
    "import two, { type Three } from '../../game/Two.ts'; // refused",
    "import type { Four } from '../../app/Four.ts';",
    "import { Text } from 'pixi.js';",
    "export { five } from '../../network/Five.ts'; // refused",
    "export type { Six } from '../../platform/Six.ts';",
    "import('../../app/Seven.ts'); // refused",
    "import eight from '../../../resources/config/eight.json'; // refused",
  ],
  'src/framework/panels/Framework.ts': [
    "import { one } from '../resources/One.ts';",
    "import { two } from '../../../server/Two.ts'; // refused",
  ],
  'src/network/Network.ts': [
    "import { one } from '../platform/One.ts'; // refused",
    "import { two } from '../engine/index.ts';",
    "import type { Text } from 'pixi.js'; // refused",
  ],
  'src/app/App.ts': ["import { one } from '../game/One.ts'; // refused", "import('../game/index.ts');"],
  'src/game/room/Room.ts': [
    "import { one } from '../../app/One.ts';",
    "import 'pixi.js/events'; // refused",
    "import { two } from '../core/Two.ts';",
    "import { three } from '../hall/Three.ts'; // refused",
    "import type { Four } from '../flow/Four.ts';",
    "import { five } from './Five.ts';",
  ],
  'src/game/core/steps/Core.ts': [
    "import { one } from '../../data/One.ts'; // refused",
    "export { two } from '../../flow/Two.ts'; // refused",
    "import { three } from '../../../framework/data/Three.ts';",
  ],
  'src/game/core/Core.test.ts': ["import { one } from '../flow/One.ts';"],
  'server/Files.ts': [
    "readdirSync('page');",
    "readdirSync('page', { recursive: true, encoding: 'utf8' }); // refused",
    "await readdir('page', { withFileTypes: true, recursive: true }); // refused",
    "fs.globSync('*.ts'); // refused",
  ],
};

it('reports imports from higher layers, imports of the renderer, and path lists that break on Windows', () => {
  const { vcs: _, ...config } = JSON.parse(readFileSync('biome.json', 'utf8'));
  config.plugins = config.plugins.map((path: string) => resolve(path));
  writeFileSync(join(folder, 'biome.json'), JSON.stringify(config));
  const wanted: string[] = [];
  for (const [name, lines] of Object.entries(files)) {
    mkdirSync(dirname(join(folder, name)), { recursive: true });
    writeFileSync(join(folder, name), lines.join('\n'));
    for (const [i, line] of lines.entries()) if (line.endsWith('refused')) wanted.push(`${name}:${i + 1}`);
  }
  const { stdout, stderr } = spawnSync(
    process.execPath,
    [resolve('node_modules/@biomejs/biome/bin/biome'), 'lint', '--colors=off', '--max-diagnostics=none'],
    {
      cwd: folder,
      encoding: 'utf8',
    },
  );
  const reports = (stdout + stderr).matchAll(
    /^(\S+\.ts:\d+):\d+ (plugin|lint\/style\/noRestrictedImports)/gm,
  );
  const found = [...reports].map(([, place]) => place);
  expect(found.sort()).toEqual(wanted.sort());
});
