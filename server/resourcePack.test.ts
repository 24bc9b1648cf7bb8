import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { strFromU8, unzipSync } from 'fflate';
import { expect, test } from 'vitest';
import { makeResourcePack } from './resourcePack.ts';

test('the resource pack contains its version, but not the files that the game loads before it', () => {
  const page = mkdtempSync(join(tmpdir(), 'page-'));
  const early = ['launch/sky.webp', 'interface.webp', 'interface.json', 'config/dicJson.json'];
  const later = ['config/dicJson/fish.json', 'files.json', 'launches.webp', 'Sound/click.mp3'];
  for (const path of [...early, ...later]) {
    const file = join(page, 'resources', path);
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, path);
  }
  writeFileSync(join(page, 'index.html'), 'the page');
  const files = Object.entries(unzipSync(makeResourcePack(page)));
  rmSync(page, { recursive: true });
  expect(Object.fromEntries(files.map(([path, content]) => [path, strFromU8(content)]))).toEqual({
    'res/version.txt': '10013',
    ...Object.fromEntries(later.map((path) => [`res/${path}`, path])),
  });
});
