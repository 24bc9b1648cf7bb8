import { readFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import { zipSync } from 'fflate';
import { isInPack } from '../src/platform/isInPack.ts';
import { listFiles } from '../tools/content/listFiles.ts';
import { compressible } from './contentTypes.ts';

/** Version of the resources. Must equal `nFileVersionCode` in `KyAppDefine`: the mini-game rejects other versions. */
const VERSION = '10013';

/** Returns a zip file with the resources of the built page, which the mini-game downloads. */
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
