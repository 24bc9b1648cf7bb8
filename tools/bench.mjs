// npm run bench: measures the busiest room in our engine and, for comparison, in the bare renderer.

import { needChromium } from './chromium.mjs';
import { buildContent, buildPage, exitOnFailure, install, run, TYPESCRIPT } from './steps.mjs';

await install();
needChromium();
exitOnFailure('content', await buildContent());
exitOnFailure('page', await buildPage());
process.exitCode = (await run([...TYPESCRIPT, 'tools/bench.ts'], { show: true })).code;
