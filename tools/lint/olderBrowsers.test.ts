import compatibility, { type Identifier } from '@mdn/browser-compat-data/forLegacyNode';
import { build, parseSync, type Rolldown, Visitor } from 'vite';
import { expect, it } from 'vitest';

/** The oldest browsers that the game supports. */
const OLDEST = { safari_ios: 15, chrome_android: 92 } as const;

/** Functions that `src/engine/page/olderBrowsers.ts` defines in browsers that lack them. */
const POLYFILLED = ['at', 'findLast', 'findLastIndex', 'Object.hasOwn', 'AbortSignal.timeout'];

/** Functions that packages use only after checking that the browser has them. */
const CHECKED_BEFORE_USE = [
  ...['Error.captureStackTrace', 'convertToBlob'],
  ...['requestVideoFrameCallback', 'cancelVideoFrameCallback'],
  ...['getPreferredCanvasFormat', 'drawBuffersWEBGL'],
];

/** Functions of the mini-game host that have the same names as new browser functions. */
const HOST_FUNCTIONS = ['showModal'];

type Features = Record<string, Identifier>;

const isTooNew = (feature: Identifier) =>
  Object.entries(OLDEST).some(([browser, version]) => {
    const [support] = [feature.__compat?.support[browser as keyof typeof OLDEST]].flat();
    return !(Number.parseFloat(String(support?.version_added).replace('≤', '')) <= version);
  });

/**
 * Lists everything that the oldest browsers lack: classes, functions such as `Object.hasOwn`, and methods of objects.
 */
function listTooNew() {
  const globals = new Set<string>();
  const methods = new Set<string>();
  const oldMethods = new Set<string>();
  const owners = { ...compatibility.api, ...compatibility.javascript.builtins } as Features;
  for (const [owner, members] of Object.entries(owners)) {
    if (isTooNew(members)) globals.add(owner);
    for (const [name, member] of Object.entries(members as Features)) {
      if (isTooNew(member)) globals.add(`${owner}.${name.replace('_static', '')}`);
      (isTooNew(member) ? methods : oldMethods).add(name);
    }
  }
  for (const name of oldMethods) methods.delete(name);
  return { globals, methods };
}

type Node = { type: string; name?: unknown };
const nameOf = (node: Node) => (node.type === 'Identifier' ? String(node.name) : '');

/**
 * Returns everything in the scripts that the oldest browsers lack. Ignores methods that the scripts define themselves.
 */
function findTooNew(scripts: readonly string[]) {
  const tooNew = listTooNew();
  const found = new Set<string>();
  const called = new Set<string>();
  const own = new Set<string>();
  const note = (name: string) => tooNew.globals.has(name) && found.add(name);
  const define = ({ key }: { key: Node }) => void own.add(nameOf(key));
  const visitor = new Visitor({
    MethodDefinition: define,
    PropertyDefinition: define,
    Property: define,
    AssignmentExpression({ left }) {
      if (left.type === 'MemberExpression') own.add(nameOf(left.property));
    },
    NewExpression: ({ callee }) => void note(nameOf(callee)),
    CallExpression({ callee, optional }) {
      note(nameOf(callee));
      if (optional || callee.type !== 'MemberExpression') return;
      const [object, method] = [nameOf(callee.object), nameOf(callee.property)];
      note(`${object}.${method}`);
      if (!/^[A-Z]/.test(object)) called.add(method);
    },
    StaticBlock: () => void found.add('static {}'),
    Literal(node) {
      const { pattern, flags } = 'regex' in node ? node.regex : { pattern: String(node.value), flags: '' };
      // if a browser doesn't know a regular expression's syntax, it refuses the whole script
      if (/\(\?<[=!]/.test(pattern) || flags.includes('v')) found.add(pattern);
    },
  });
  for (const script of scripts) visitor.visit(parseSync('script.js', script).program);
  for (const name of called) if (tooNew.methods.has(name) && !own.has(name)) found.add(name);
  return [...found];
}

/** Builds the scripts of the players' pages, including packages. */
async function buildScripts() {
  const { output } = (await build({
    logLevel: 'error',
    build: { write: false, minify: false, copyPublicDir: false },
  })) as Rolldown.RolldownOutput;
  const chunks = new Map(output.map((file) => [file.fileName, file]));
  const needed = new Set([...chunks.keys()].filter((name) => /^assets\/(index|phone|game)\b/.test(name)));
  const scripts: string[] = [];
  for (const name of needed) {
    const chunk = chunks.get(name);
    if (chunk?.type !== 'chunk') continue;
    // skips the polyfills, which may use new functions
    if (!name.includes('olderBrowsers')) scripts.push(chunk.code);
    for (const other of [...chunk.imports, ...chunk.dynamicImports]) needed.add(other);
  }
  return scripts;
}

it('finds functions and syntax that the oldest phones lack', () => {
  const scripts = [
    'list.toSorted(); Promise.withResolvers(); new DecompressionStream("gzip"); structuredClone({});',
    'text.match(/(?<=a)b/); class Ship { static { start(); } }',
    'ship.toReversed(); fleet = { toReversed() {} }; list.map(Math.abs); list.toSpliced?.(1);',
  ];
  expect(findTooNew(scripts)).toEqual([
    'Promise.withResolvers',
    'DecompressionStream',
    'structuredClone',
    '(?<=a)b',
    'static {}',
    'toSorted',
  ]);
});

// slow, because this builds the whole page
it('uses nothing that the oldest phones lack', { timeout: 120_000 }, async () => {
  const scripts = await buildScripts();
  expect(scripts.length).toBeGreaterThan(5);
  const known = [...POLYFILLED, ...CHECKED_BEFORE_USE, ...HOST_FUNCTIONS];
  expect(findTooNew(scripts).filter((name) => !known.includes(name))).toEqual([]);
});
