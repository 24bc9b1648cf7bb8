// npm run look -- NAME...: writes pictures of the game to pictures/. Without a name it lists them all.

import { needChromium } from './chromium.mjs';
import { buildContent, buildPage, exitOnFailure, install, run, TYPESCRIPT } from './steps.mjs';

const options = process.argv.slice(2);
await install();
needChromium();
// A page that runs already, as that of `npm run dev`, needs no building.
if (!options.some((option) => option.startsWith('--at'))) {
  exitOnFailure('content', await buildContent());
  exitOnFailure('page', await buildPage());
}
process.exitCode = (await run([...TYPESCRIPT, 'tools/look/look.ts', ...options], { show: true })).code;
