// npm test: runs all checks and tests. Prints the result of each step, and the output of those that failed.

import { existsSync, readFileSync, rmSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { needChromium, tryInstallSafari } from './chromium.mjs';
import { buildContent, buildPage, install, run } from './steps.mjs';

/** Largest compressed size of the scripts that load before the first frame, in bytes. */
const MAX_SCRIPT_SIZE = 300_000;

const count = { passed: 0, failed: 0 };
const failedSteps = [];

async function step(name, work) {
  const begun = Date.now();
  const { code, output, tests = { passed: 0, failed: 0 }, note = '' } = await work();
  const seconds = ((Date.now() - begun) / 1000).toFixed(1);
  console.log(`${code === 0 ? 'ok    ' : 'FAILED'} ${name}${note && `: ${note}`} (${seconds} s)`);
  count.passed += tests.passed;
  // A step can fail without a failed test, for example if a file doesn't compile. It then counts as one failed test.
  if (code !== 0) count.failed += Math.max(1, tests.failed);
  if (code === 0) return true;
  failedSteps.push(name);
  console.log(output.trim());
  return false;
}

function finish() {
  if (failedSteps.length > 0) console.log(`Failed: ${failedSteps.join(', ')}`);
  console.log(`${count.passed} passed, ${count.failed} failed`);
  process.exit(count.failed === 0 ? 0 : 1);
}

async function vitest(report, options, env) {
  const file = `.cache/tests/${report}.json`;
  rmSync(file, { force: true });
  const reporters = ['--reporter=dot', '--reporter=json', `--outputFile.json=${file}`];
  const result = await run(['node_modules/vitest/vitest.mjs', 'run', ...reporters, ...options], { env });
  if (!existsSync(file)) return result;
  const results = JSON.parse(readFileSync(file, 'utf8'));
  const { numPassedTests: passed, numFailedTests: failed } = results;
  const tests = results.testResults.flatMap(({ assertionResults }) => assertionResults);
  for (const { status, title } of tests) if (status === 'skipped') console.log(`Skipped: ${title}`);
  return { ...result, tests: { passed, failed }, note: `${passed} passed` };
}

/** Measures the scripts that load before the first frame. They are the ones that `index.html` names. */
function weighScript() {
  const scripts = [...readFileSync('dist/index.html', 'utf8').matchAll(/"\/(assets\/[^"]+\.js)"/g)];
  const weight = scripts.reduce((sum, [, file]) => sum + gzipSync(readFileSync(`dist/${file}`)).length, 0);
  const note = `${Math.round(weight / 1000)} of ${MAX_SCRIPT_SIZE / 1000} KB`;
  const code = scripts.length > 0 && weight <= MAX_SCRIPT_SIZE ? 0 : 1;
  return { code, output: scripts.map(([, file]) => file).join('\n'), note };
}

await install();
needChromium();
tryInstallSafari();
if (!(await step('content', buildContent))) finish();

const [built] = await Promise.all([
  step('page', buildPage),
  step('types', () => run(['node_modules/typescript/bin/tsc'])),
  step('lint', () => run(['node_modules/@biomejs/biome/bin/biome', 'check', '--error-on-warnings'])),
  ...['Asia/Shanghai', 'America/New_York'].map((TZ) =>
    step(`fast tests in ${TZ}`, () => vitest(TZ.replace('/', '-'), [], { TZ })),
  ),
]);
if (built) {
  await step('script before the first frame', weighScript);
  // These tests run alone, because other steps would slow down the browser.
  await step('end-to-end tests', () => vitest('journeys', ['--config', 'tools/journeys/vitest.config.ts']));
}
finish();
