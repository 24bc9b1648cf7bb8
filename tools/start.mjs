// npm start: installs, builds and serves the game. What follows `--` goes to the server, as in
// `npm start -- --port 8090`.

import { existsSync } from 'node:fs';
import { buildContent, buildPage, install, launch, must, TYPESCRIPT } from './steps.mjs';

await install();
console.log(`Building ...${existsSync('generated') ? '' : ' The first time takes about a minute.'}`);
must('content', await buildContent({ show: true }));
must('page', await buildPage());
launch([...TYPESCRIPT, 'server/main.ts', '--phone', '--page', 'dist', ...process.argv.slice(2)]).once(
  'exit',
  (code) => {
    process.exitCode = code ?? 1;
  },
);
