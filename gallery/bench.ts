/**
 * What the game costs: the busiest room (60 targets with their shadows, 20 bullets, 3 bursts of 50 coins) against the
 * bare renderer moving the same pictures every frame. Both draw on this page in turns, so that they share the machine's
 * moods.
 */

import { Container, Sprite as Picture } from 'pixi.js';
import {
  type Atlas,
  bezierTo,
  Component,
  easeOut,
  type Frame,
  fadeTo,
  forever,
  loader,
  openScreen,
  place,
  SceneNode,
  Sprite,
  scaleTo,
  screen,
  sequence,
  together,
  world,
} from '../src/engine/index.ts';
import { KyDataComponent } from '../src/framework/data/KyDataComponent.ts';
import { KyEventComponent } from '../src/framework/events/KyEventComponent.ts';
import { Ky } from '../src/framework/Ky.ts';
import { KyAppDefine } from '../src/framework/KyAppDefine.ts';
import { KyAtlasCached } from '../src/framework/resources/KyAtlasCached.ts';
import { KyResourceComponent } from '../src/framework/resources/KyResourceComponent.ts';
import { DuDoreingEvent } from '../src/game/core/DuDoreingEvent.ts';
import type { DuDore } from '../src/game/targets/DuDore.ts';
import { DuDoreFactory } from '../src/game/targets/DuDoreFactory.ts';
import { DuDoreingFishDataModule } from '../src/game/targets/DuDoreingFishDataModule.ts';
import { DuDoreScriptsDataModule } from '../src/game/targets/DuDoreScriptsDataModule.ts';
import type { FishTable } from '../src/game/targets/SingleFishInfo.ts';

/** Sixty: small ones, middle ones with and without rotors, big ones, bosses and tickets. */
const TYPES = [
  ...[101, 102, 103, 104, 105, 106, 107, 108, 109, 110, 201, 202, 203, 204, 205],
  ...[206, 207, 301, 302, 303, 304, 401, 402, 403, 404, 500, 501, 502, 503, 504],
].flatMap((type) => [type, type]);
const BULLETS = 20;
const COINS = 3 * 50;
const ROUNDS = 60;
const FRAMES = 60;
const SECONDS = 1 / 60;
const STEP = 0.05;

const random = (from: number, to: number) => from + Math.random() * (to - from);
const point = () => ({ x: random(0, 750), y: random(0, 1334) });

class Flight extends Component {
  static override readonly className = 'Flight';
  override update(dt: number) {
    const { node } = this;
    node.y = node.y > 1334 ? 0 : node.y + 800 * dt;
  }
}

function addNode(frame: Frame) {
  const node = new SceneNode();
  node.addComponent(new Sprite(frame));
  const { x, y } = point();
  node.setPosition(x, y);
  return node;
}

/** Lets real targets fly, each again when its track has ended, in steps as the game takes them. */
class Fleet extends Component {
  static override readonly className = 'Fleet';

  readonly #factory = new DuDoreFactory();
  #fish: DuDore[] = [];
  #passed = 0;

  /** They begin spread over their tracks. */
  fill(tracks: number[]) {
    this.#fish = TYPES.map((type, place) => {
      const fish = this.#send(type, tracks[place % tracks.length]);
      for (let count = 0; count < place * 2; count++) fish.FishUpdate(0);
      return fish;
    });
  }

  #send(nFishType: number, nTrackID: number) {
    const fish = this.#factory.GetFreeFish(nFishType) as DuDore;
    const numbers = { nRandSwatchID: 1, nFishMainID: nTrackID, nFishSubID: 0 };
    fish.InitFishInfo({ ...numbers, nFishType, nTrackID, nAppearFrame: 0 });
    return fish;
  }

  override update(dt: number) {
    this.#passed += dt;
    if (this.#passed < STEP) return;
    this.#passed -= STEP;
    for (const [place, fish] of this.#fish.entries()) {
      fish.FishUpdate(STEP);
      if (!fish.IsFishLifeEnded()) continue;
      fish.RemoveFish();
      this.#factory.RecyleFish(fish);
      this.#fish[place] = this.#send(fish.nFishType, fish.fishTrack.nTrackID);
    }
  }
}

/** As much of the game as targets ask for. */
async function openTargets(room: SceneNode, atlases: Atlas[]) {
  const parts = {
    GetEventComponent: new KyEventComponent(),
    GetDataComponent: new KyDataComponent(),
    GetResourceComponent: new KyResourceComponent(),
  };
  const getters = Object.entries(parts).map(([name, part]) => [name, () => part]);
  Ky.KyGameWorld = Object.fromEntries(getters) as typeof Ky.KyGameWorld;
  KyAppDefine.bGameModelRelease = true;
  for (const { frames } of atlases) {
    for (const [name, frame] of frames) KyAtlasCached.mapSpriteFrames.set(name, frame);
  }
  const add = (_event: number, node: SceneNode, z: number) => room.addChild(node, z);
  parts.GetEventComponent.AddListener(add, DuDoreingEvent.EVENT_UI_FISH_ADD_ONE_FISH_TO_SCENE, 'bench', room);
  const types = new DuDoreingFishDataModule();
  types.onLoad();
  types.LoadCallBack((await loader.load('json', 'config/dicJson/fish')) as FishTable);
  const tables = new DuDoreScriptsDataModule();
  await new Promise<void>((done) => tables.LoadNormalTrackInfo(done));
  room.addComponent(Fleet).fill([...tables.mapNormalTrackInfo.keys()]);
}

function fillRoom(room: SceneNode, bullet: Frame, coin: Frame) {
  for (let i = 0; i < BULLETS; i++) room.addChild(addNode(bullet)).addComponent(Flight);
  for (let i = 0; i < COINS; i++) {
    const node = room.addChild(addNode(coin));
    const [start, end] = [point(), point()];
    const fly = together(bezierTo(0.8, point(), point(), end, easeOut), scaleTo(0.8, 0.6), fadeTo(0.8, 200));
    node.runAction(forever(sequence(place(start.x, start.y), fly)));
  }
}

function bareScene(frames: Frame[]) {
  const stage = new Container();
  const pictures = frames.map((frame) => {
    const picture = new Picture(frame.texture);
    picture.anchor.set(0.5);
    stage.addChild(picture);
    return picture;
  });
  let time = 0;
  return () => {
    time += SECONDS;
    for (let i = 0; i < pictures.length; i++) {
      const picture = pictures[i];
      picture.position.set(375 + 300 * Math.sin(time + i), 600 + 500 * Math.cos(time * 0.7 + i));
      picture.rotation = time + i;
    }
    screen.renderer?.render({ container: stage });
  };
}

/** All that a target shows. */
function picturesOf(type: number): Frame[] {
  const prefix = `fishing_fish_${type >= 500 ? 'lottery' : type}_`;
  const names = ['shadow', '0', 'paddle', ...(type >= 500 ? Array(3).fill('fish_light') : [])];
  return names.flatMap((name) => KyAtlasCached.mapSpriteFrames.get(prefix + name) ?? []);
}

function average(frame: () => void) {
  const start = performance.now();
  for (let count = 0; count < FRAMES; count++) frame();
  return (performance.now() - start) / FRAMES;
}
const median = (times: number[]) => times.sort((a, b) => a - b)[Math.floor(times.length / 2)];

async function measure() {
  await openScreen(document.getElementById('game') as HTMLElement, 0x4b93d8);
  screen.setSize(750, 1334);
  const load = (path: string): Promise<Atlas> => loader.load('atlas', path);
  const [coins, flashes] = await Promise.all([
    load('ZbImage/zaderuve_drop_effect'),
    load('ZbImage/zaderuve_shot_boom'),
  ]);
  const planes = ['common_plane', 'boss_401', 'boss_402', 'boss_403', 'boss_404'];
  const atlases = await Promise.all(planes.map((name) => load(`ZbImage/zaderuve_${name}`)));
  const frameOf = (atlas: Atlas, name: string) => {
    const frame = atlas.frames.get(name);
    if (!frame) throw new Error(`There is no frame "${name}".`);
    return frame;
  };
  const bullet = frameOf(flashes, 'zaderuve_shot_boom_1_3');
  const coin = frameOf(coins, 'fishing_drop_icon_1_0');
  const room = world.root.addChild(new SceneNode('room'));
  await openTargets(room, atlases);
  fillRoom(room, bullet, coin);
  const bare = bareScene([
    ...TYPES.flatMap(picturesOf),
    ...Array(BULLETS).fill(bullet),
    ...Array(COINS).fill(coin),
  ]);

  const times = { engine: [] as number[], renderer: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    times.engine.push(average(() => world.step(SECONDS)));
    times.renderer.push(average(bare));
    // lets the browser draw and tidy up between the rounds
    await new Promise((resolve) => setTimeout(resolve, 30));
  }
  const [engine, renderer] = [median(times.engine), median(times.renderer)];
  return { engine, renderer, ratio: engine / renderer };
}

// `npm run bench` waits for it.
Object.assign(window, { benchResult: await measure() });
