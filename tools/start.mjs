// npm start: installs, builds and serves the game. What follows `--` goes to the server, as in
// `npm start -- --port 8090`.

import { existsSync } from 'node:fs';
import { buildContent, buildPage, install, isPageOld, launch, must, run, TYPESCRIPT } from './steps.mjs';

const server = [...TYPESCRIPT, 'server/main.ts', '--phone', '--page', 'dist', ...process.argv.slice(2)];

await install();
console.log(`Building ...${existsSync('generated') ? '' : ' The first time takes about a minute.'}`);
const content = buildContent({ show: true });
if (isPageOld()) {
  // A server that still runs on the accounts would show the new page, with prices that it doesn't know.
  const asked = await run([...server, '--ask'], { show: true });
  if (asked.code !== 0) process.exit(1);
}
must('content', await content);
must('page', await buildPage());
launch(server).once('exit', (code) => {
  process.exitCode = code ?? 1;
});
