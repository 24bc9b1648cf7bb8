import { beforeEach, expect, it, vi } from 'vitest';
import { audio, loader, type Sound, storage } from '../../engine/index.ts';
import { KyAudioComponent } from './KyAudioComponent.ts';

const MUSIC = 'FISHING_LOCAL_DATA_KEY_MUSIC_VOLUMN';
const EFFECT = 'FISHING_LOCAL_DATA_KEY_EFFECT_VOLUMN';

let heard: string[];
let early: string[];
let requests: { path: string; answer(): void; refuse(): void; progress(): void }[];
const hear =
  (kind: string) =>
  ({ name }: Sound, loop?: boolean) =>
    void heard.push(`${kind} ${name} ${loop}`);
vi.spyOn(audio, 'playMusic').mockImplementation(hear('music'));
vi.spyOn(audio, 'playEffect').mockImplementation(hear('effect'));
vi.spyOn(audio, 'stopMusic').mockImplementation(() => void heard.push('silence'));
vi.spyOn(loader, 'load').mockImplementation(
  (_kind, path, progress) =>
    new Promise((resolve, reject) => {
      const answer = () => resolve({ name: path.replace('/Sound/', '') } as never);
      requests.push({
        path,
        answer,
        refuse: () => reject(new Error('refused')),
        progress: () => progress?.(1, 2),
      });
    }),
);
/** Records the path and resolves immediately. The real function first waits until nothing else is loading. */
vi.spyOn(loader, 'fetchEarly').mockImplementation(async (_kind, path) => void early.push(path));
const settle = () => new Promise((resolve) => setImmediate(resolve));

function start() {
  const component = new KyAudioComponent();
  component.onLoad();
  return component;
}

beforeEach(() => {
  heard = [];
  requests = [];
  early = [];
  storage.remove(MUSIC);
  storage.remove(EFFECT);
});

it('saves the switches for music and effects separately', () => {
  const cases: [music: string | null, effect: string | null, result: unknown[]][] = [
    [null, null, [true, 1, '1', true, 1, '1']],
    ['0', '1', [false, 0, '0', true, 1, '1']],
    ['', 'loud', [true, 1, '1', false, 0, '0']],
  ];
  for (const [music, effect, result] of cases) {
    if (music !== null) storage.set(MUSIC, music);
    if (effect !== null) storage.set(EFFECT, effect);
    const component = start();
    expect([
      component.GetMusicCanPlay(),
      audio.musicVolume,
      storage.get(MUSIC),
      component.GetSoundEffectCanPlay(),
      audio.effectsVolume,
      storage.get(EFFECT),
    ]).toEqual(result);
  }
});

it('loads an effect once and plays it when it arrives, but never requests a failed one again', async () => {
  const component = start();
  component.PlayEffect('coin', true);
  component.PlayEffect('coin');
  component.PlayEffect('broken');
  requests[0].answer();
  requests[1].refuse();
  await settle();
  component.PlayEffect('coin');
  component.PlayEffect('broken');
  expect(heard).toEqual(['effect coin true', 'effect coin false']);
  expect(requests.map(({ path }) => path)).toEqual(['/Sound/coin', '/Sound/broken']);
  component.SetSoundEffectCanPlay(false);
  component.PlayEffect('coin');
  component.PlayEffect('other');
  expect([heard.length, requests.length]).toEqual([2, 2]);
});

it('loads effects in advance, and requests one again if that failed', async () => {
  const component = start();
  component.LoadEffects(['coin', 'click']);
  requests[0].refuse();
  await settle();
  requests[1].answer();
  await settle();
  component.PlayEffect('click');
  expect(heard).toEqual(['effect click false']);
  component.PlayEffect('coin');
  expect(requests.map(({ path }) => path)).toEqual(['/Sound/coin', '/Sound/click', '/Sound/coin']);
  component.SetSoundEffectCanPlay(false);
  component.LoadEffects(['other']);
  component.PrefetchOtherEffects();
  expect([requests.length, early]).toEqual([3, []]);
});

it('keeps effects, but only the last music', async () => {
  const component = start();
  const play = async (name: string) => {
    component.PlayMusic(name);
    await settle();
    requests.at(-1)?.answer();
    await settle();
  };
  for (const name of ['hall', 'hall', 'room', 'hall']) await play(name);
  expect(heard).toEqual(['hall', 'room', 'hall'].map((name) => `music ${name} true`));
  expect(requests.map(({ path }) => path)).toEqual(['/Sound/hall', '/Sound/room', '/Sound/hall']);
});

it('requests music again after a failure, and plays the music that was requested last, in any order of arrival', async () => {
  const component = start();
  component.PlayMusic('loading');
  component.PlayMusic('hall');
  await settle();
  requests[0].refuse();
  await settle();
  // if the new music can't be loaded, the old music stops
  expect(heard.splice(0)).toEqual(['silence']);
  component.PlayMusic('hall');
  await settle();
  requests[1].progress();
  component.PlayMusic('room', false);
  await settle();
  expect(requests[1].progress).toThrow();
  requests[2].progress();
  requests[2].answer();
  await settle();
  requests[1].answer();
  await settle();
  expect(heard).toEqual(['music room false']);
  component.PlayMusic('loading');
  await settle();
  component.StopMusic();
  requests[3].answer();
  await settle();
  component.PlayMusic('room');
  component.SetMusicCanPlay(false);
  component.PlayMusic('hall');
  await settle();
  expect(heard).toEqual(['music room false', 'silence', 'music room true']);
});
