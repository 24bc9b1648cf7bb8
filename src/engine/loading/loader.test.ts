/*
 * Checks how assets are fetched, queued, cached and released, by calling `loader` while
 * `files.fetch` is answered from a table in memory. The addresses noted in `asked` show which
 * requests went out and in what order, so an asset taken from the cache adds no entry. The cache,
 * the queues and the early files belong to the modules and outlive a test, so the hooks restore
 * the fetcher and release folders. Tests that hold back an answer wrap the recording fetcher,
 * which then notes the address when the answer is let go.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { files, host, loader, registerTemplates, SceneNode, Sprite } from '../index.ts';
import type { PictureFile } from '../pictures/PictureFile.ts';

/**
 * Response bodies by full address. Values are sent as JSON text, even the picture's. Any other
 * address gets status 404, so a test adds an entry here to make a file exist.
 */
const content: Record<string, unknown> = {
  '/resources/files.json': ['config/a/one.json', 'config/a/two.json', 'config/ab/three.json'],
  '/resources/config/a/one.json': { one: 1 },
  '/resources/config/a/two.json': { two: 2 },
  '/resources/ZbImage/coins.json': {
    frames: {
      coin: {
        frame: { x: 3, y: 3, w: 30, h: 45 },
        trimmed: true,
        spriteSourceSize: { x: 15, y: 0, w: 30, h: 45 },
        sourceSize: { w: 60, h: 60 },
      },
    },
    meta: { image: 'coins.webp', size: { w: 90, h: 60 }, scale: '1.5' },
  },
  '/resources/ZbImage/coins.webp': 'a picture',
  '/resources/Sound/sounds.json': {},
};
const answer = (address: string) =>
  address in content ? new Response(JSON.stringify(content[address])) : new Response('', { status: 404 });
const { fetch } = files;
let asked: string[];

beforeEach(() => {
  asked = [];
  // Notes the address before answering, so that refused requests are counted too.
  files.fetch = async (address) => {
    asked.push(address);
    return answer(address);
  };
});
afterEach(() => {
  files.fetch = fetch;
  // Without this, a later test would get its asset from the cache, and its request would be
  // missing from `asked`.
  for (const folder of ['config', 'prefab', 'ZbImage']) loader.release(folder);
});

test('fetches an asset once, and again after its release', async () => {
  const answers: unknown[] = [];
  const progress = vi.fn();
  // The leading slash is removed before the cache key is made, so this asset and `config/a/one`
  // below share one entry.
  const request = loader.load('json', '/config/a/one', progress).then((file) => answers.push(file));
  expect(answers).toEqual([]);
  await request;
  expect(answers).toEqual([{ one: 1 }]);
  // The body `{"one":1}` has 9 bytes. The response has no content-length, which is read as 0, so
  // the total becomes the larger of 9 and 0.
  expect(progress).toHaveBeenCalledWith(9, 9);
  const [again, other] = await Promise.all([
    loader.load('json', 'config/a/one'),
    loader.load('json', 'config/a/two'),
  ]);
  expect([again, other]).toEqual([{ one: 1 }, { two: 2 }]);
  expect(asked).toHaveLength(2);
  expect(loader.count()).toBe(2);
  loader.release('config/a/one');
  await loader.load('json', 'config/a/one');
  expect(asked).toHaveLength(3);
});

test('fetches files early when nothing else is loading, and not again when they are needed', async () => {
  vi.useFakeTimers();
  let answerOne = () => {};
  const { fetch } = files;
  files.fetch = (address) => new Promise((resolve) => (answerOne = () => resolve(fetch(address))));
  const loading = loader.load('json', 'config/a/one');
  // The load above has already called the held fetcher, because nothing is awaited before that
  // call. The early files therefore get the recording one.
  files.fetch = fetch;
  const early = loader.fetchEarly('atlas', 'ZbImage/coins', () => true);
  await vi.advanceTimersByTimeAsync(1000);
  // The unfinished load keeps the queue of needed files busy, so the early reads go on waiting.
  // They start once that queue has been idle for 200 ms.
  expect(asked).toEqual([]);
  answerOne();
  await loading;
  await vi.advanceTimersByTimeAsync(1000);
  await early;
  const coins = ['/resources/ZbImage/coins.json', '/resources/ZbImage/coins.webp'];
  // `splice(0)` also empties the list, so the next check sees only newer requests.
  expect(asked.splice(0)).toEqual(['/resources/config/a/one.json', ...coins]);
  await loader.load('atlas', 'ZbImage/coins');
  expect(asked).toEqual([]);
  loader.release('ZbImage');
  await loader.load('atlas', 'ZbImage/coins');
  // `readFile` removed the early files when it handed them out, so after the release both must be
  // fetched again.
  expect(asked).toEqual(coins);
  vi.useRealTimers();
});

test('fetches early files in the order of the calls, as long as they are wanted', async () => {
  vi.useFakeTimers();
  let isWanted = true;
  files.fetch = async (address, signal) => {
    asked.push(address);
    if (!address.includes('one')) return answer(address);
    // sends data until the request is aborted
    const { readable, writable } = new TransformStream<Uint8Array, Uint8Array>();
    const writer = writable.getWriter();
    // Each byte restarts the silence timer of 10 seconds, so this transfer outlasts the 20 seconds
    // below.
    const timer = setInterval(() => writer.write(new Uint8Array(1)), 100);
    signal?.addEventListener('abort', () => clearInterval(timer));
    return new Response(readable);
  };
  const long = loader.fetchEarly('json', 'config/a/one', () => isWanted);
  // Two early reads run at once. The endless one keeps its place and `two` takes the other. The
  // second `one` comes after it, finds its address among the early files and sends nothing.
  const others = ['config/a/two', 'config/a/one'].map((path) =>
    loader.fetchEarly('json', path, () => isWanted),
  );
  await vi.advanceTimersByTimeAsync(20_000);
  // At the next byte, the progress callback throws because no load has claimed the file. This
  // aborts the transfer and clears the interval.
  isWanted = false;
  await vi.advanceTimersByTimeAsync(200);
  await Promise.all([long, ...others]);
  await loader.load('json', 'config/a/two');
  expect(asked).toEqual(['/resources/config/a/one.json', '/resources/config/a/two.json']);
  vi.useRealTimers();
});

test('answers a second request while the first one hangs, and returns the same asset to both', async () => {
  const { fetch } = files;
  let answer = () => {};
  files.fetch = (address) => new Promise((resolve) => (answer = () => resolve(fetch(address))));
  const slow = loader.load('json', 'config/a/one');
  files.fetch = fetch;
  const fast = await loader.load('json', 'config/a/one');
  answer();
  // Both requests missed the cache. The slow one parses its own copy, but then finds the cached
  // asset and returns that, hence `toBe`.
  expect(await slow).toBe(fast);
});

test('limits simultaneous requests, and fetches no file that has arrived in the meantime', async () => {
  const { fetch } = files;
  const held: (() => void)[] = [];
  files.fetch = async (address) => {
    if (address.includes('one')) await new Promise<void>((resolve) => held.push(resolve));
    return fetch(address);
  };
  // Four loads fill the queue of needed files, so both loads of `two` must wait.
  const slow = Array.from({ length: 4 }, () => loader.load('json', 'config/a/one'));
  const late = [loader.load('json', 'config/a/two'), loader.load('json', 'config/a/two')];
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(asked).toEqual([]);
  // Frees one place. The first load of `two` fetches the file, and the other one then finds it in
  // the cache.
  held.pop()?.();
  expect(await Promise.all(late)).toEqual([{ two: 2 }, { two: 2 }]);
  expect(asked).toEqual(['/resources/config/a/one.json', '/resources/config/a/two.json']);
  for (const answer of held) answer();
  await Promise.all(slow);
});

test.each(['decoder', 'server'])(
  'loads other files even if the %s never responds for sounds',
  async (place) => {
    vi.spyOn(host, 'decodeSound').mockReturnValue(new Promise(() => {}));
    const { fetch } = files;
    files.fetch = (address) =>
      place === 'server' && address.includes('Sound') ? new Promise(() => {}) : fetch(address);
    // Five sounds are one more than the queue of needed files has places, so they would block it
    // if they went through it. They aren't awaited, because they never finish.
    for (const name of ['one', 'two', 'three', 'four', 'five']) {
      content[`/resources/Sound/${name}.mp3`] = name;
      loader.load('sound', `Sound/${name}`);
      loader.fetchEarly('sound', `Sound/${name}`, () => true);
    }
    await loader.fetchEarly('json', 'config/a/one', () => true);
    expect(await loader.load('json', 'config/a/one')).toEqual({ one: 1 });
    vi.restoreAllMocks();
  },
);

test('gives up a connection that sends nothing', async () => {
  vi.useFakeTimers();
  files.fetch = (_address, signal) =>
    new Promise((_resolve, reject) => signal?.addEventListener('abort', () => reject(signal.reason)));
  // The expectation is attached before the timers run, so that the rejection already has a handler
  // when it happens.
  const given = expect(loader.load('json', 'config/a/one')).rejects.toThrow('silence');
  await vi.runAllTimersAsync();
  vi.useRealTimers();
  await given;
});

test('aborts the transfer when the progress callback throws', async () => {
  let line: AbortSignal | undefined;
  files.fetch = async (address, signal) => {
    line = signal;
    return answer(address);
  };
  const refuse = () => {
    throw new Error('enough');
  };
  await expect(loader.load('json', 'config/a/one', refuse)).rejects.toThrow('enough');
  expect(line?.aborted).toBe(true);
});

test('fails for a missing asset, but finds it if it exists the next time', async () => {
  // A failed load leaves nothing in the cache, so the same path can succeed later.
  await expect(loader.load('json', 'config/a/none')).rejects.toThrow('404');
  await expect(loader.load('template', 'prefab/none')).rejects.toThrow('prefab/none');
  registerTemplates({ 'prefab/none': { build: () => new SceneNode('late') } });
  const template = await loader.load('template', 'prefab/none');
  expect(template.build()).not.toBe(template.build());
});

test('loads the assets of a folder by their names', async () => {
  // The folder is compared with its slash, as `config/a/`, which leaves out
  // `config/ab/three.json`.
  expect(await loader.loadFolder('json', 'config/a')).toEqual({ one: { one: 1 }, two: { two: 2 } });
});

test('reads assets from another folder if that folder has them', async () => {
  content['pack/config/a/one.json'] = 'from the pack';
  loader.readFrom('pack/', (path) => path !== 'config/a/two');
  const found = await Promise.all([loader.load('json', 'config/a/one'), loader.load('json', 'config/a/two')]);
  // The folder rule is shared by later tests too, so it is reset before the expectation can fail.
  loader.readFrom('', () => false);
  expect(found).toEqual(['from the pack', { two: 2 }]);
});

test('measures the frames of an atlas in design units', async () => {
  const atlas = await loader.load('atlas', 'ZbImage/coins');
  const coin = atlas.frames.get('coin');
  expect([coin?.width, coin?.height]).toEqual([40, 40]);
  // The scale is 1.5: the offset 15 becomes 10, and the part of 30 by 45 becomes 20 by 30.
  // Likewise, the full size of 60 becomes 40.
  expect(coin?.part(true)).toMatchObject({ x: 10, y: 0, width: 20, height: 30 });
  // One atlas counts as two files, its description and its picture.
  expect([loader.count('.webp'), loader.count('json')]).toEqual([1, 1]);
  loader.release('ZbImage');
  expect(loader.count()).toBe(0);
});

test.each([
  [
    'missing',
    () =>
      vi.spyOn(files, 'fetch').mockImplementation(async (address) => answer(address.replace('webp', 'none'))),
  ],
  ['broken', () => vi.spyOn(host, 'decodePicture').mockRejectedValue(new Error('broken'))],
])('loads an atlas whose picture is %s, and shows the picture when it arrives', async (_, fail) => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const fault = fail();
  const { source, frames } = await loader.load('atlas', 'ZbImage/coins');
  // The size comes from the description, as the picture has failed: 90 by 60 at scale 1.5 gives 60
  // by 40.
  expect([source.width, source.height, frames.get('coin')?.width]).toEqual([60, 40, 40]);
  // the renderer calls this when it first draws the picture
  (source as PictureFile).upload({} as never, { texImage2D() {} } as never);
  const node = new SceneNode();
  node.addComponent(new Sprite(frames.get('coin'), { kind: 'wide' }));
  const [view] = node.container.children;
  await vi.advanceTimersByTimeAsync(3000);
  expect(view.renderable).toBe(false);
  // Further attempts now succeed, and the sprite appears without a second call of `load`.
  fault.mockRestore();
  await vi.advanceTimersByTimeAsync(4000);
  expect(view.renderable).toBe(true);
  vi.useRealTimers();
  vi.restoreAllMocks();
});

// With status 200, the page passes the status check and fails only as JSON. Either way, the
// description is requested three times before the atlas is returned empty.
test.each([404, 200])(
  'returns an empty atlas if its description is an error page with status %i',
  async (status) => {
    files.fetch = async (address) => {
      asked.push(address);
      return new Response('<html>', { status });
    };
    vi.useFakeTimers();
    const request = loader.load('atlas', 'ZbImage/none');
    await vi.advanceTimersByTimeAsync(10_000);
    vi.useRealTimers();
    expect((await request).frames.size).toBe(0);
    expect(asked.filter((address) => address.endsWith('json'))).toHaveLength(3);
  },
);
