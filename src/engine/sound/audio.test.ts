import { beforeEach, expect, test, vi } from 'vitest';
import type { Sound } from '../index.ts';

/** What sounds now, by the names of its clips. */
let sounding: string[];
let page: EventTarget & { hidden: boolean };
let contexts: StandIn[];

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
      connect({ gain }: { gain: { value: number } }) {
        volume = gain;
      },
      start: () => volume.value > 0 && sounding.push(source.buffer),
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

const sound = (name: string): Sound => ({ name, data: name as never, start: 0, end: 1 });
const [lobby, room, click, coins] = ['lobby', 'room', 'click', 'coins'].map(sound);
const listeners = new EventTarget();
const touch = () => listeners.dispatchEvent(new Event('pointerup'));

async function openEngine() {
  vi.resetModules();
  const { audio, world } = await import('../index.ts');
  return { audio, world };
}

beforeEach(() => {
  sounding = [];
  contexts = [];
  page = Object.assign(new EventTarget(), { hidden: false });
  vi.stubGlobal('AudioContext', StandIn);
  vi.stubGlobal('document', page);
  vi.stubGlobal('addEventListener', listeners.addEventListener.bind(listeners));
});

test('all is silent until the first touch, which starts the music last asked for', async () => {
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

test('an effect sounds once a frame, and all of them stop together', async () => {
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
