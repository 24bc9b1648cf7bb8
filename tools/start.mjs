// npm start: installs packages, builds and serves the game.
// Options after `--` go to the server, as in `npm start -- --port 8090`.

import { existsSync } from 'node:fs';
import { buildContent, buildPage, exitOnFailure, install, launch, TYPESCRIPT } from './steps.mjs';

const server = [...TYPESCRIPT, 'server/main.ts', '--phone', '--page', 'dist', ...process.argv.slice(2)];

await install();
console.log(`Building ...${existsSync('generated') ? '' : ' The first time takes about a minute.'}`);
exitOnFailure('content', await buildContent({ show: true }));
exitOnFailure('page', await buildPage());
// The server ends at once if another one already uses the same accounts.
launch(server).once('exit', (code) => {
  process.exitCode = code ?? 1;
});
