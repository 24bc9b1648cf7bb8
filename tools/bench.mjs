// npm run bench: measures how fast our engine draws the busiest room and, for comparison, how fast PixiJS alone draws
// it.

import { needChromium } from './chromium.mjs';
import { buildContent, buildPage, exitOnFailure, install, run, TYPESCRIPT } from './steps.mjs';

await install();
needChromium();
exitOnFailure('content', await buildContent());
exitOnFailure('page', await buildPage());
process.exitCode = (await run([...TYPESCRIPT, 'tools/bench.ts'], { show: true })).code;
