/**
 * What the engine costs: the busiest room (60 targets, 20 bullets, 3 bursts of 50 coins) against the bare renderer
 * moving the same pictures every frame. Both draw on this page in turns, so that they share the machine's moods.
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
  rotateBy,
  SceneNode,
  Sprite,
  scaleTo,
  screen,
  sequence,
  splineThrough,
  together,
  world,
} from '../src/engine/index.ts';

const TARGETS = 60;
const BULLETS = 20;
const COINS = 3 * 50;
const ROUNDS = 60;
const FRAMES = 60;
const SECONDS = 1 / 60;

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

function fillRoom(room: SceneNode, target: Frame, bullet: Frame, coin: Frame) {
  for (let i = 0; i < TARGETS; i++) {
    const node = room.addChild(addNode(target));
    const track = Array.from({ length: 12 }, point);
    node.runAction(forever(together(splineThrough(6, track), rotateBy(6, 360))));
  }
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
  const [kit, coins, flashes] = await Promise.all([
    load('ZbImage/zaderuve_common_ui'),
    load('ZbImage/zaderuve_drop_effect'),
    load('ZbImage/zaderuve_shot_boom'),
  ]);
  const frameOf = (atlas: Atlas, name: string) => {
    const frame = atlas.frames.get(name);
    if (!frame) throw new Error(`There is no frame "${name}".`);
    return frame;
  };
  const target = frameOf(kit, 'icon-rage');
  const bullet = frameOf(flashes, 'zaderuve_shot_boom_1_3');
  const coin = frameOf(coins, 'fishing_drop_icon_1_0');
  fillRoom(world.root.addChild(new SceneNode('room')), target, bullet, coin);
  const bare = bareScene([
    ...Array(TARGETS).fill(target),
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
