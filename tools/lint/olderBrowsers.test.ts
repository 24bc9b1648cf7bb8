import compatibility, { type Identifier } from '@mdn/browser-compat-data/forLegacyNode';
import { build, parseSync, type Rolldown, Visitor } from 'vite';
import { expect, it } from 'vitest';

/** Phones with these get no more updates. */
const OLDEST = { safari_ios: 15, chrome_android: 92 } as const;

/** `src/engine/page/olderBrowsers.ts` defines them where they are missing. */
const POLYFILLED = ['at', 'findLast', 'findLastIndex', 'Object.hasOwn', 'AbortSignal.timeout'];

/** The packages ask first whether the browser has them. */
const CHECKED_BEFORE_USE = [
  ...['Error.captureStackTrace', 'convertToBlob'],
  ...['requestVideoFrameCallback', 'cancelVideoFrameCallback'],
  ...['getPreferredCanvasFormat', 'drawBuffersWEBGL'],
];

/** Functions of the mini-game's host, not of browsers. */
const HOST_FUNCTIONS = ['showModal'];

type Features = Record<string, Identifier>;

const isTooNew = (feature: Identifier) =>
  Object.entries(OLDEST).some(([browser, version]) => {
    const [support] = [feature.__compat?.support[browser as keyof typeof OLDEST]].flat();
    return !(Number.parseFloat(String(support?.version_added).replace('≤', '')) <= version);
  });

/** What is younger than the oldest browsers: globals and their functions, as in `Object.hasOwn`, and methods. */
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

/** What the scripts use of that. A method that one of them has itself is taken for theirs. */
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
      // one that a browser can't read takes the whole script with it
      if (/\(\?<[=!]/.test(pattern) || flags.includes('v')) found.add(pattern);
    },
  });
  for (const script of scripts) visitor.visit(parseSync('script.js', script).program);
  for (const name of called) if (tooNew.methods.has(name) && !own.has(name)) found.add(name);
  return [...found];
}

/** All that the players' pages load, as it is built, with the packages. */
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
    // what that one defines isn't there without it
    if (!name.includes('olderBrowsers')) scripts.push(chunk.code);
    for (const other of [...chunk.imports, ...chunk.dynamicImports]) needed.add(other);
  }
  return scripts;
}

it('finds what the oldest phones lack', () => {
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

// it builds the whole page
it('runs on the oldest phones', { timeout: 120_000 }, async () => {
  const scripts = await buildScripts();
  expect(scripts.length).toBeGreaterThan(5);
  const known = [...POLYFILLED, ...CHECKED_BEFORE_USE, ...HOST_FUNCTIONS];
  expect(findTooNew(scripts).filter((name) => !known.includes(name))).toEqual([]);
});
