// npm run bench: what the busiest room costs in our engine, beside the bare renderer.

import { needChromium } from './chromium.mjs';
import { buildContent, buildPage, exitOnFailure, install, run, TYPESCRIPT } from './steps.mjs';

await install();
needChromium();
exitOnFailure('content', await buildContent());
exitOnFailure('page', await buildPage());
process.exitCode = (await run([...TYPESCRIPT, 'tools/bench.ts'], { show: true })).code;
