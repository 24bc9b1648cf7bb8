import { beforeEach, expect, it, vi } from 'vitest';
import { loader, registerTemplates, SceneNode, type Template, timers } from '../../engine/index.ts';
import { KyEventComponent } from '../events/KyEventComponent.ts';
import { KyEventType } from '../events/KyEventType.ts';
import { Ky } from '../Ky.ts';
import { SetKyAppRoomType } from './DuDoreingRoomScriptsResource.ts';
import { KyAtlasCached } from './KyAtlasCached.ts';
import { KyResourceComponent } from './KyResourceComponent.ts';

const template = (more: Partial<Template> = {}): Template => ({ build: () => new SceneNode(), ...more });
const mail = template();
registerTemplates({
  'prefab/mail': mail,
  'prefab/reward': template({ atlases: ['coins'] }),
  'prefab/box': template({ immediate: true }),
});

const files: Record<string, unknown> = {
  'config/KyPrefabConfig': {
    mail: { prefabPath: 'prefab/mail', plistArr: ['letters', ''], animationClipArr: ['wave'] },
    reward: { prefabPath: 'prefab/reward', plistArr: ['coins'] },
    box: { prefabPath: 'prefab/box' },
    unbuilt: { prefabPath: 'prefab/unbuilt', plistArr: ['letters'] },
  },
  'config/KyPlistConfig': {
    hall: { pathArr: ['common', 'coins', 'hall', 'coins'] },
    room1: { pathArr: ['common', 'coins', 'room', 'coins'] },
  },
};

/** Requests that the test has to answer. */
let held: {
  path: string;
  progress?: (done: number, total: number) => void;
  answer(): void;
  refuse(): void;
}[];
/** Paths of slow files. Their requests wait in `held` until the test answers them. All other files load at once. */
let slow: string[];
let asked: string[];
let reports: string[];
let resources: KyResourceComponent;
const events = new KyEventComponent();
const tables = { rooms: [] as number[], areLost: false };
const error = vi.spyOn(console, 'error').mockImplementation(() => {});

vi.spyOn(loader, 'load').mockImplementation((kind, path, progress) => {
  asked.push(path);
  const assets: Record<string, unknown> = {
    json: files[path],
    template: path === 'prefab/mail' ? mail : template(),
    clip: { name: path },
    atlas: { frames: new Map([[`${path}_1`, { name: `${path}_1` }]]) },
  };
  return new Promise((resolve, reject) => {
    const answer = () => resolve(assets[kind] as never);
    if (slow.includes(path))
      held.push({ path, progress, answer, refuse: () => reject(new Error('refused')) });
    else answer();
  });
});

/** Runs frames. All pending responses arrive before each frame. */
async function frame(dt = 0.02, count = 1) {
  for (let i = 0; i < count; i++) {
    await new Promise((resolve) => setImmediate(resolve));
    resources.OnUpdate(dt);
    timers.step(dt);
  }
  await new Promise((resolve) => setImmediate(resolve));
}

const loaded = () =>
  [...resources.mapPlistRes.values()]
    .filter((atlas) => atlas.IsLoaded())
    .map((atlas) => `${atlas.strPath} ${atlas.GetReference()}`)
    .sort();

beforeEach(async () => {
  held = [];
  slow = [];
  asked = [];
  reports = [];
  Object.assign(tables, { rooms: [], areLost: false });
  events.InitEventComponent();
  const done = (callback: () => void) => callback();
  Ky.KyGameWorld = {
    GetEventComponent: () => events,
    GetDataComponent: () => ({
      GetDataModule: () => ({
        LoadNormalTrackInfo: done,
        LoadScriptInfo: done,
        LoadFishLineupInfo: done,
        LoadRandswatchInfo(room: number, callback: () => void) {
          tables.rooms.push(room);
          if (!tables.areLost) callback();
        },
      }),
    }),
  } as unknown as typeof Ky.KyGameWorld;
  Ky.bInRoomLoading = false;
  resources = new KyResourceComponent();
  resources.InitResourceComponent();
  const report = (_event: number, name: string) => reports.push(name);
  events.AddListener(report, KyEventType.EVENT_RESOURCE_LOADRESFINISHED, 'test', reports);
  await frame();
  asked = [];
  error.mockClear();
});

it('requests the configuration until it arrives', async () => {
  slow = ['config/KyPlistConfig'];
  resources = new KyResourceComponent();
  resources.InitResourceComponent();
  await frame();
  expect(resources.GetPrefabConfigLoadNum()).toBe(1);
  held[0].refuse();
  slow = [];
  await frame(1.9);
  expect(resources.GetPrefabConfigLoadNum()).toBe(1);
  await frame(0.2);
  expect(resources.GetPrefabConfigLoadNum()).toBe(2);
});

it('loads atlases, then clips, then the template, only once for several requests', async () => {
  slow = ['letters'];
  const answers: unknown[] = [];
  for (let i = 0; i < 5; i++) resources.LoadPrefabModuleByName('mail', (prefab) => answers.push(i, prefab));
  await frame(0.02, 3);
  expect([asked, answers]).toEqual([['letters'], []]);
  held[0].answer();
  await frame(0.02, 3);
  expect(asked).toEqual(['letters', 'wave', 'prefab/mail']);
  expect(answers).toEqual([0, mail, 1, mail, 2, mail, 3, mail, 4, mail]);
  expect(loaded()).toEqual(['letters 5']);
  expect(KyAtlasCached.GetSpriteFrame('letters_1.png')).toMatchObject({ name: 'letters_1' });

  answers.length = 0;
  resources.LoadPrefabModuleByName('mail', (prefab) => answers.push(prefab));
  expect(answers).toEqual([mail]);
  for (let i = 0; i < 6; i++) resources.ReleasePrefabModuleRes('mail', true);
  expect([loaded(), resources.GetPrefabByName('mail')]).toEqual([[], null]);
  expect(KyAtlasCached.GetSpriteFrame('letters_1')).toBeFalsy();
});

it('skips a template that does not exist', async () => {
  expect([resources.HasPrefab('mail'), resources.HasPrefab('unbuilt')]).toEqual([true, false]);
  const callback = vi.fn();
  resources.LoadPrefabModuleByName('unbuilt', callback);
  resources.LoadPrefabByPrefabArr(['unbuilt', 'reward']);
  expect(error).toHaveBeenCalledTimes(2);
  resources.StartLoadLoadingViewRes();
  await frame(0.02, 3);
  expect([loaded(), reports, callback.mock.calls]).toEqual([['coins 1'], [''], []]);
});

it('repeats a load that fails or makes no progress for 10 seconds', async () => {
  slow = ['letters'];
  const callback = vi.fn();
  resources.LoadPrefabModuleByName('mail', callback);
  held[0].refuse();
  await frame(1);
  expect(asked).toHaveLength(1);
  await frame(1.1);
  expect(asked).toHaveLength(2);

  await frame(1, 7);
  held[1].progress?.(500, 1000);
  await frame(1, 9);
  expect(asked).toHaveLength(2);
  await frame(1, 2);
  expect(asked).toHaveLength(3);
  // the second request fails, but the third one is still loading
  held[1].refuse();
  await frame(1, 3);
  expect(asked).toHaveLength(3);
  held[2].answer();
  await frame(0.02, 3);
  expect(callback).toHaveBeenCalledOnce();
});

it('keeps atlases that hall and room share, and reports the end of loading under the name of the new group', async () => {
  const change = async (next: string, last?: string) => {
    resources.LoadPrefabByPrefabArr(['reward']);
    resources.LoadPlistModuleByModuleName(next);
    if (last) {
      resources.ReleasePlistModuleByModuleName(last);
      resources.ReleasePrefabByPrefabArr(['reward']);
    }
    resources.StartLoadLoadingViewRes();
    expect(reports).toEqual([]);
    resources.LoadPrefabModuleByName('mail', () => resources.ReleasePrefabModuleRes('mail', true));
    await frame(0.02, 5);
    expect(reports.splice(0)).toEqual([next]);
    expect(resources.GetPrefabByName('reward')).not.toBeNull();
  };
  await change('room1');
  for (let i = 0; i < 20; i++) {
    await change('hall', 'room1');
    expect(loaded()).toEqual(['coins 3', 'common 1', 'hall 1']);
    await change('room1', 'hall');
    expect(loaded()).toEqual(['coins 3', 'common 1', 'room 1']);
  }
});

it('opens the hall without its deferred atlases, and loads them once the connection is idle', async () => {
  const line = new EventTarget();
  const isFree = new Promise<void>((resolve) => line.addEventListener('free', () => resolve()));
  vi.spyOn(loader, 'fetchEarly').mockReturnValue(isFree);
  resources.LoadPlistModuleByModuleName('hall', ['hall']);
  await frame(0.02, 3);
  expect([loaded(), reports]).toEqual([['coins 2', 'common 1'], ['hall']]);
  resources.LoadDeferredAtlases();
  line.dispatchEvent(new Event('free'));
  await frame();
  expect(loaded()).toEqual(['coins 2', 'common 1', 'hall 1']);
  resources.ReleasePlistModuleByModuleName('hall');
  expect(loaded()).toEqual([]);
});

it('releases an atlas whose group was released while it was loading', async () => {
  slow = ['room'];
  resources.LoadPlistModuleByModuleName('room1');
  resources.StartLoadLoadingViewRes();
  await frame();
  resources.ReleasePlistModuleByModuleName('room1');
  held[0].answer();
  await frame();
  expect([loaded(), reports]).toEqual([[], ['room1']]);
});

it('is no longer blocked by an atlas that never arrives, once its request was canceled', async () => {
  slow = ['letters'];
  const [gone, shown] = [vi.fn(), vi.fn()];
  resources.LoadPrefabModuleByName('mail', gone);
  held[0].refuse();
  await frame(1);
  resources.CancelPrefab('mail', gone);
  resources.CancelPrefab('mail', gone);
  resources.LoadPrefabModuleByName('reward', shown);
  resources.LoadPlistModuleByModuleName('hall');
  await frame(0.02, 3);
  expect([shown.mock.calls.length, reports]).toEqual([1, ['hall']]);
  await frame(3, 3);
  // no panel needs the atlas "letters" any more, so it isn't requested again
  expect(asked.filter((path) => path === 'letters')).toHaveLength(1);
  slow = [];
  resources.LoadPrefabModuleByName('mail', shown);
  await frame(0.02, 4);
  expect([shown.mock.calls.length, gone.mock.calls.length]).toEqual([2, 0]);
  expect(loaded()).toEqual(['coins 3', 'common 1', 'hall 1', 'letters 1']);
});

it('reports a permanent atlas as ready only when it is loaded', async () => {
  slow = ['interface'];
  const ready = vi.fn();
  resources.LoadPermanently('interface').then(ready);
  held[0].refuse();
  await frame(1);
  slow = [];
  await frame(1.1);
  expect(ready).not.toHaveBeenCalled();
  await frame();
  expect(ready).toHaveBeenCalled();
  expect(loaded()).toEqual(['interface 1']);
});

it('opens a panel that needs no pictures while another one is loading', async () => {
  slow = ['letters'];
  resources.LoadPrefabModuleByName('mail', () => {});
  const callback = vi.fn();
  resources.LoadPrefabModuleByName('box', callback);
  resources.ReleasePrefabModuleRes('box', true);
  resources.LoadPrefabModuleByName('box', callback);
  expect(callback).toHaveBeenCalledTimes(2);
});

it('cancels requests at a reconnect, but not while a room is loading', async () => {
  slow = ['letters'];
  const callback = vi.fn();
  Ky.bInRoomLoading = true;
  resources.LoadPrefabModuleByName('mail', callback);
  events.SendEvent(KyEventType.EVENT_LOGIC_RECONNECT_START);
  held[0].answer();
  await frame(0.02, 3);
  expect(callback).toHaveBeenCalledOnce();
  resources.ReleasePrefabModuleRes('mail', true);

  Ky.bInRoomLoading = false;
  resources.LoadPrefabModuleByName('mail', callback);
  events.SendEvent(KyEventType.EVENT_LOGIC_RECONNECT_START);
  held[1].answer();
  await frame(0.02, 3);
  expect(callback).toHaveBeenCalledOnce();
  expect(loaded()).toEqual([]);
});

it('loads the waves of the room, and those of rooms 3 and 4 for the rooms 201 and 202', async () => {
  for (const room of [1, 201, 202, 1000]) {
    SetKyAppRoomType(room);
    resources.LoadFishTrackJson();
    resources.StartLoadLoadingViewRes();
    expect(reports).toEqual([]);
    await frame();
    expect(reports.splice(0)).toEqual(['']);
  }
  expect(tables.rooms).toEqual([1, 3, 4, 1000]);
});

it('stops waiting for the waves of a room that the player has left', async () => {
  tables.areLost = true;
  resources.LoadFishTrackJson();
  resources.StartLoadLoadingViewRes();
  await frame(1, 3);
  expect(reports).toEqual([]);
  resources.ReleaseFishTrackJson();
  await frame();
  expect(reports.splice(0)).toEqual(['']);
});

it.each([
  ['released', () => resources.ReleasePrefabModuleRes('mail')],
  ['canceled', () => events.SendEvent(KyEventType.EVENT_LOGIC_RECONNECT_START)],
])('loads the pictures again for a template that was %s while they were loading', async (_, giveUp) => {
  slow = ['letters'];
  const gone = vi.fn();
  resources.LoadPrefabModuleByName('mail', gone);
  giveUp();
  held[0].answer();
  await frame(0.02, 4);
  expect(asked).toEqual(['letters']);
  slow = [];
  const seen: unknown[] = [];
  resources.LoadPrefabModuleByName('mail', () => seen.push(KyAtlasCached.GetSpriteFrame('letters_1')?.name));
  await frame(0.02, 4);
  expect([seen, gone.mock.calls]).toEqual([['letters_1'], []]);
  resources.ReleasePrefabModuleRes('mail');
  expect([loaded(), resources.mapAnimationRes.get('wave')?.IsLoaded()]).toEqual([[], false]);
});
