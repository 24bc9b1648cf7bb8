// npm run look -- NAME...: saves screenshots of the game to pictures/. Without a name, it lists all screens.

import { needChromium } from './chromium.mjs';
import { buildContent, buildPage, exitOnFailure, install, run, TYPESCRIPT } from './steps.mjs';

const options = process.argv.slice(2);
await install();
needChromium();
// With --at, the screenshots come from a server that is already running, such as `npm run dev`.
if (!options.some((option) => option.startsWith('--at'))) {
  exitOnFailure('content', await buildContent());
  exitOnFailure('page', await buildPage());
}
process.exitCode = (await run([...TYPESCRIPT, 'tools/look/look.ts', ...options], { show: true })).code;
