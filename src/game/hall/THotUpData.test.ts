import { createHash } from 'node:crypto';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { files, Label, ProgressBar, SceneNode, setHost, storage, world } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { THotUpData } from './THotUpData.ts';

const BASE = 'https://server/resource/yxly/res/';
const PLACE = 'data/_update/yxly';
const untouched = { ...KyAppDefine };

/** Files on the phone, by path. A folder exists if it contains a file. */
const disk = new Map<string, string>();
let searchPaths: string[];
const restart = vi.fn();
const below = (path: string) => [...disk.keys()].filter((file) => file === path || file.startsWith(path));
const phoneFiles = {
  writablePath: 'data/',
  get searchPaths() {
    return searchPaths;
  },
  set searchPaths(paths) {
    searchPaths = paths;
  },
  exists: (path: string) => disk.has(path),
  read(path: string) {
    const text = disk.get(path);
    if (text === undefined) throw new Error(`no ${path}`);
    return text;
  },
  write: (path: string, content: string | Uint8Array) =>
    Boolean(disk.set(path, typeof content === 'string' ? content : new TextDecoder().decode(content))),
  createFolder: () => true,
  remove: (path: string) => below(path).every((file) => disk.delete(file)),
  rename(from: string, to: string) {
    for (const file of below(from)) {
      disk.set(to + file.slice(from.length), disk.get(file) as string);
      disk.delete(file);
    }
    return true;
  },
};

/** Contents of the files on the server, by the last part of their address. */
let published: Record<string, string>;
let fetched: string[];
let boxes: { text: string; ok: () => void; cancel: () => void }[];
let signIns: number;

const md5 = (text: string) => createHash('md5').update(text).digest('hex').toUpperCase();
const manifestOf = (version: string, contents: Record<string, string>) => {
  const folder = `${BASE}1.8/yxly/`;
  const assets = Object.entries(contents).map(([path, text]) => [
    path,
    { md5: md5(text), size: text.length },
  ]);
  return JSON.stringify({
    version,
    packageUrl: folder,
    remoteManifestUrl: `${folder}project.manifest`,
    remoteVersionUrl: `${folder}version.manifest`,
    assets: Object.fromEntries(assets),
  });
};
function release(version: string, contents: Record<string, string>) {
  const manifest = manifestOf(version, contents);
  published = { ...contents, 'project.manifest': manifest, 'version.manifest': manifest };
}

beforeEach(() => {
  disk.clear();
  [searchPaths, fetched, boxes, signIns] = [['app/'], [], [], 0];
  restart.mockClear();
  vi.stubGlobal('phoneShell', { call: () => '', files: phoneFiles, restart });
  vi.stubGlobal('document', { hidden: true });
  const texts = new Map<string, string>();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => texts.get(key) ?? null,
    setItem: (key: string, text: string) => texts.set(key, text),
    removeItem: (key: string) => texts.delete(key),
  });
  setHost({ kind: 'app', system: 'android' });
  Object.assign(KyAppDefine, { strZipDownUrl: BASE, app_version: '1.8' });
  files.fetch = async (address) => {
    fetched.push(address.slice(`${BASE}1.8/yxly/`.length).split('?')[0]);
    const text = published[fetched[fetched.length - 1]];
    return text === undefined ? new Response('', { status: 404 }) : new Response(text);
  };
  Ky.KyUIWorldShowCommonPopBox = (text, ok, cancel) =>
    boxes.push({ text, ok: ok as () => void, cancel: cancel as () => void });
  const manager = { CheckAndAutoLogin: () => signIns++ };
  Ky.KyGameWorld = {
    GetEventComponent: () => ({ SendEvent() {} }),
    GetGameComponent: () => ({ GetLoginManager: () => manager }),
  } as unknown as typeof Ky.KyGameWorld;
  disk.set('project.manifest', manifestOf('1.0', { a: 'old', b: 'same' }));
});

afterEach(() => {
  world.root.destroyAllChildren();
  world.step(0);
  vi.unstubAllGlobals();
  setHost();
  Object.assign(KyAppDefine, untouched);
});

const settle = async () => {
  for (let turn = 0; turn < 20; turn++) await new Promise((resolve) => setImmediate(resolve));
};

/** Opens the component, as the app does at each start. */
async function open() {
  const add = () => world.root.addChild(new SceneNode());
  const update = Object.assign(new THotUpData(), {
    stateLabel: add().addComponent(new Label('')),
    progressLabel: add().addComponent(new Label('')),
    progressBar: add().addComponent(new ProgressBar()),
    agreeNode: add(),
    wxLoginNode: add(),
  });
  add().addComponent(update);
  world.step(0.01);
  await settle();
  return update;
}

it('downloads only changed files, and installs them in one step', async () => {
  release('1.1', { a: 'new', b: 'same', 'c/d': 'more' });
  const update = await open();
  expect(fetched).toEqual(['version.manifest', 'project.manifest', 'a', 'c/d']);
  expect([restart.mock.calls.length, update.progressLabel.text]).toEqual([1, '0.0KB/0.0KB']);
  expect(searchPaths).toEqual([`${PLACE}/1.1/`, 'app/']);
  expect(JSON.parse(storage.get('HotUpdateSearchPaths') ?? '')).toEqual(searchPaths);
  expect([disk.get(`${PLACE}/1.1/a`), disk.get(`${PLACE}/1.1/c/d`)]).toEqual(['new', 'more']);

  // if the app was closed before the search paths were stored, the next start stores them
  searchPaths = ['app/'];
  storage.remove('HotUpdateSearchPaths');
  await open();
  expect([restart.mock.calls.length, searchPaths, signIns]).toEqual([2, [`${PLACE}/1.1/`, 'app/'], 0]);

  fetched = [];
  await open();
  expect([fetched, signIns, KyAppDefine.strHotUpdateVersion]).toEqual([['version.manifest'], 1, '1.1']);

  // a new version of the app deletes the downloads
  KyAppDefine.app_version = '1.9';
  await open();
  expect([restart.mock.calls.length, storage.get('HotUpdateSearchPaths')]).toEqual([3, null]);
  expect(below(PLACE)).toEqual([`${PLACE}/project.manifest`]);
});

it('retries a failed file three times, then continues with the installed version', async () => {
  release('1.1', { a: 'new', b: 'same' });
  published.a = 'changed on its way';
  await open();
  for (let retry = 0; retry < 3; retry++) {
    expect(boxes).toHaveLength(retry + 1);
    boxes[retry].ok();
    await settle();
  }
  expect(fetched.filter((path) => path === 'a')).toHaveLength(4);
  expect(boxes[3].text).toBe('当前网络不稳定，更新失败！');
  boxes[3].cancel();
  expect([signIns, restart.mock.calls.length, searchPaths]).toEqual([1, 0, ['app/']]);
});

it.each([
  ['a path outside of its folder', () => release('1.1', { '../a': 'new' })],
  [
    'a file without a checksum',
    () => {
      release('1.1', { a: 'new' });
      published['project.manifest'] = published['project.manifest'].replace(md5('new'), '');
    },
  ],
])('refuses %s', async (_fault, publish) => {
  publish();
  await open();
  expect([boxes.length, fetched]).toEqual([1, ['version.manifest', 'project.manifest']]);
});

it.each([
  ['of the previous version', () => manifestOf('1.1', { a: 'new', b: 'same' })],
  ['with only the version', () => JSON.stringify({ version: '1.2' })],
  ['without files', () => JSON.stringify({ version: '1.2', assets: null })],
  ['without the details of a file', () => JSON.stringify({ version: '1.2', assets: { a: null } })],
])('keeps the current version if the new one has a manifest %s', async (_fault, spoilt) => {
  release('1.1', { a: 'new', b: 'same' });
  await open();
  release('1.2', { a: 'newer', b: 'same' });
  published['project.manifest'] = spoilt();
  await open();
  expect([disk.get(`${PLACE}/1.1/a`), restart.mock.calls.length, boxes.length]).toEqual(['new', 1, 1]);
});

it('downloads nothing over an unencrypted connection', async () => {
  release('1.1', { a: 'new' });
  KyAppDefine.strZipDownUrl = BASE.replace('https', 'http');
  await open();
  expect([fetched, boxes.length]).toEqual([[], 1]);
});

it.each([
  ['1.2', '1.2.0', -1],
  ['1.2.0', '1.2', 0],
  ['1.0.10', '1.0.9', 1],
  ['1.07', '1.7', 0],
])('compares %s with %s', (ours, theirs, sign) => {
  const update = new THotUpData();
  expect(Math.sign(update.versionCompareHandle(ours, theirs))).toBe(sign);
  expect(storage.get('version-yxly')).toBe(ours);
});

it('shows sizes in KB and MB', () => {
  const update = new THotUpData();
  expect([512, 1048575, 1048576].map((size) => update.GetFileSizeByBytes(size))).toEqual([
    '0.5KB',
    '1024.0KB',
    '1.0MB',
  ]);
});
