import { readFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import { zipSync } from 'fflate';
import { isInPack } from '../src/platform/isInPack.ts';
import { listFiles } from '../tools/content/listFiles.ts';
import { compressible } from './contentTypes.ts';

/** The one that the mini-game asks for; whoever asks for another gets this one too. */
const VERSION = '10013';

/** The archive with which the mini-game brings its resources in, made of the built page. */
export function makeResourcePack(page: string): Buffer {
  const resources = join(page, 'resources');
  const files = listFiles(resources)
    .map((path) => ({ path, type: extname(path) }))
    .filter(({ path, type }) => isInPack(path.slice(0, path.length - type.length)));
  return Buffer.from(
    zipSync({
      'res/version.txt': Buffer.from(VERSION),
      ...Object.fromEntries(
        files.map(({ path, type }) => [
          `res/${path}`,
          [readFileSync(join(resources, path)), { level: compressible.has(type) ? 6 : 0 }],
        ]),
      ),
    }),
  );
}
