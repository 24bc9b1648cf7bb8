import { beforeEach, expect, test, vi } from 'vitest';
import type { Sound } from '../index.ts';

/** Names of the clips that are playing. */
let sounding: string[];
let page: EventTarget & { hidden: boolean };
let contexts: StandIn[];
let speeds: number[];
/** Names of the clips that were started, each with its start time in seconds. */
let starts: [string, number][];

class StandIn {
  state = 'suspended';
  currentTime = 0;
  destination = {};
  constructor() {
    contexts.push(this);
  }
  createGain() {
    const gain = {
      value: 1,
      setTargetAtTime(value: number) {
        gain.value = value;
      },
    };
    return { gain, connect() {} };
  }
  createBufferSource() {
    let volume = { value: 0 };
    const source = {
      buffer: '',
      playbackRate: { value: 1 },
      connect({ gain }: { gain: { value: number } }) {
        volume = gain;
      },
      start(time: number) {
        if (volume.value > 0) sounding.push(source.buffer);
        starts.push([String(source.buffer), Math.round(time)]);
        speeds.push(source.playbackRate.value);
      },
      stop: () => sounding.splice(sounding.indexOf(source.buffer), 1),
    };
    return source;
  }
  resume() {
    this.state = 'running';
  }
  suspend() {
    this.state = 'suspended';
  }
}

const sound = (name: string): Sound => ({ name, data: name as never, start: 0, end: 10 });
const [lobby, room, click, coins] = ['lobby', 'room', 'click', 'coins'].map(sound);
const listeners = new EventTarget();
const touch = () => listeners.dispatchEvent(new Event('pointerup'));

async function openEngine() {
  vi.resetModules();
  return import('../index.ts');
}

beforeEach(() => {
  sounding = [];
  contexts = [];
  speeds = [];
  starts = [];
  page = Object.assign(new EventTarget(), { hidden: false });
  vi.stubGlobal('AudioContext', StandIn);
  vi.stubGlobal('document', page);
  vi.stubGlobal('addEventListener', listeners.addEventListener.bind(listeners));
});

test('nothing plays until the first touch, which starts the music that was requested last', async () => {
  const { audio, world } = await openEngine();
  audio.playEffect(click);
  audio.playMusic(lobby);
  audio.playMusic(room);
  expect(contexts).toEqual([]);
  world.step(0);
  touch();
  expect(sounding).toEqual(['room']);
  audio.playMusic(lobby);
  expect(sounding).toEqual(['lobby']);
});

test('an effect starts at most once per frame, and all effects stop together', async () => {
  const { audio, world } = await openEngine();
  touch();
  audio.playEffect(coins);
  audio.playEffect(coins);
  audio.playEffect(click);
  expect(sounding).toEqual(['coins', 'click']);
  world.step(0);
  audio.playEffect(coins);
  expect(sounding).toHaveLength(3);
  audio.stopEffects();
  expect(sounding).toEqual([]);
});

test('short effects vary in speed, longer effects and music do not', async () => {
  const { audio, setHost } = await openEngine();
  const randoms = [0, 0.5, 0.99];
  setHost({ random: () => randoms.shift() ?? 0 });
  touch();
  for (const name of ['shot', 'coin', 'pop']) audio.playEffect({ ...sound(name), end: 0.49 });
  audio.playEffect(click);
  audio.playMusic({ ...lobby, end: 0.1 });
  const first = speeds.slice(0, 5).map((speed) => speed.toFixed(3));
  expect(first).toEqual(['0.970', '1.000', '1.029', '1.000', '1.000']);
});

test('a hidden page is silent, and paused music stays paused', async () => {
  const { audio } = await openEngine();
  touch();
  const states = () => contexts.map((context) => context.state);
  audio.pauseMusic();
  page.hidden = true;
  page.dispatchEvent(new Event('visibilitychange'));
  expect(states()).toEqual(['suspended', 'suspended']);
  page.hidden = false;
  page.dispatchEvent(new Event('visibilitychange'));
  expect(states()).toEqual(['suspended', 'running']);
});

test('effects requested during a phone call are not played after it, but the music and the effect of the first touch are', async () => {
  const { audio } = await openEngine();
  const resume = vi.spyOn(StandIn.prototype, 'resume').mockImplementation(() => {});
  touch();
  for (const sound of [click, coins]) audio.playEffect(sound);
  expect(sounding).toEqual(['click']);
  resume.mockRestore();
  touch();
  for (const context of contexts) Object.assign(context, { state: 'interrupted', currentTime: 5 });
  audio.stopEffects();
  audio.playEffect(coins);
  audio.playMusic(room);
  expect(sounding).toEqual(['room']);
});

test('music plays its parts in order, and repeats the loaded ones while one is missing', async () => {
  vi.useFakeTimers();
  const { audio, loader, setHost } = await openEngine();
  const pieces = ['one', 'two', 'three'];
  const marks = pieces.map((name, i) => [name, { start: 0, end: 10, next: pieces[i + 1] }]);
  const isThere: Record<string, boolean> = { one: true, three: true };
  setHost({
    async fetch(address) {
      const [name, ending] = address.split('/').at(-1)?.split('.') ?? [];
      if (ending === 'json') return new Response(JSON.stringify(Object.fromEntries(marks)));
      return new Response(name, { status: isThere[name] ? 200 : 404 });
    },
    async decodeSound(file) {
      const name = await file.text();
      return { duration: 10, onset: 0, toString: () => name };
    },
  });
  touch();
  const run = async (seconds: number) => {
    for (let i = 0; i < seconds; i++) {
      await vi.advanceTimersByTimeAsync(1000);
      contexts[0].currentTime++;
    }
  };
  const tune = loader.load('sound', 'Sound/one');
  await run(1);
  audio.playMusic(await tune);
  await run(5);
  isThere.two = true;
  await run(60);
  expect(starts).toEqual(
    ['one', 'one', 'two', 'three', 'one', 'two', 'three'].map((name, i) => [name, 1 + 10 * i]),
  );
  // this time, all parts are already loaded
  audio.stopMusic();
  starts = [];
  audio.playMusic(await tune);
  await run(20);
  audio.stopMusic();
  await run(20);
  expect(starts.map(([name]) => name)).toEqual(pieces);
  vi.useRealTimers();
});

test('an effect starts at its first sound, even if the decoder adds silence before it', async () => {
  const { loader, setHost } = await openEngine();
  const files: Record<string, unknown> = {
    'sounds.json': { shot: { start: 0.05, end: 0.18, onset: 0.052 }, tune: { start: 0.2, end: 20.2 } },
  };
  const onsets = [0.052, 0.0175, 0.01];
  setHost({
    fetch: async (address) => new Response(JSON.stringify(files[address.split('/').at(-1) ?? ''] ?? '')),
    decodeSound: async () => ({ duration: 0.3, onset: onsets.shift() ?? 0 }),
  });
  const places = [];
  for (const name of ['shot', 'shot', 'tune']) {
    const { start, end } = await loader.load('sound', `Sound/${name}`);
    places.push([start.toFixed(4), end.toFixed(4)]);
    loader.release(`Sound/${name}`);
  }
  expect(places).toEqual([
    ['0.0500', '0.1800'],
    ['0.0155', '0.1455'],
    ['0.2000', '20.2000'],
  ]);
});
