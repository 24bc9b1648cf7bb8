/**
 * What the game costs: the busiest room against the bare renderer, which moves, adds and removes the same pictures.
 * `npm run bench` lets both run in turns.
 */

import { Container, Sprite as Picture, type Texture } from 'pixi.js';
import {
  type Atlas,
  bezierTo,
  Component,
  easeOut,
  type Frame,
  fadeTo,
  Label,
  loader,
  openScreen,
  SceneNode,
  Sprite,
  scaleTo,
  screen,
  together,
  world,
} from '../src/engine/index.ts';
import { openTargets, targetPictures } from './bench/Fleet.ts';

const BULLETS = 20;
/** Three of four bursts are in the air at a time. */
const [BURSTS, COINS] = [4, 50];
const NETS = 30;
const NUMBERS = 10;
const CONTROLS = 60;
const TEXTS = 60;
/** Amounts that go up all the time. */
const COUNTERS = 3;

const SECONDS = 1 / 60;

const random = (from: number, to: number) => from + Math.random() * (to - from);
const point = () => ({ x: random(0, 750), y: random(0, 1334) });
const times = <Thing>(count: number, make: (i: number) => Thing) =>
  Array.from({ length: count }, (_, i) => make(i));

/** Something that comes once in each `period`, and goes after `life` seconds. */
interface Visit {
  period: number;
  life: number;
  offset: number;
}
const isThere = ({ period, life, offset }: Visit, time: number) => (time + offset) % period < life;

const burst = (i: number): Visit => ({
  period: 1.2,
  life: 0.9,
  offset: (1.2 * Math.floor(i / COINS)) / BURSTS,
});
const net = (i: number): Visit => ({ period: 0.8, life: 0.4, offset: (0.8 * i) / NETS });
const number = (i: number): Visit => ({ period: 2, life: 1, offset: (2 * i) / NUMBERS });

class Flight extends Component {
  static override readonly className = 'Flight';
  override update(dt: number) {
    const { node } = this;
    node.y = node.y > 1334 ? 0 : node.y + 800 * dt;
  }
}

class Visitor extends Component {
  static override readonly className = 'Visitor';
  override onEnable() {
    const { x, y } = point();
    const { node } = this;
    node.setPosition(x, y);
    node.scale = 1;
    node.opacity = 255;
    node.stopAllActions();
    node.runAction(
      together(bezierTo(0.8, point(), point(), point(), easeOut), scaleTo(0.8, 0.6), fadeTo(0.8, 200)),
    );
  }
}

/** Lets the visitors come and go, as the managers of a room do. */
class Host extends Component {
  static override readonly className = 'Host';
  readonly visits: { node: SceneNode; visit: Visit }[] = [];
  #time = 0;

  add(node: SceneNode, visit: Visit) {
    node.comesAndGoes = true;
    node.active = false;
    node.addComponent(Visitor);
    this.visits.push({ node, visit });
  }

  override update(dt: number) {
    this.#time += dt;
    for (const { node, visit } of this.visits) node.active = isThere(visit, this.#time);
  }
}

class Counter extends Component {
  static override readonly className = 'Counter';
  #gold = 1_000_000;
  override onLoad() {
    this.schedule(() => {
      this.#gold += 300;
      (this.getComponent(Label) as Label).text = this.#gold.toLocaleString('en');
    }, 0.1);
  }
}

interface Pictures {
  bullet: Frame;
  coin: Frame;
  net: Frame;
  controls: Frame[];
}

function addLayer(room: SceneNode, name: string) {
  const layer = room.addChild(new SceneNode(name));
  layer.isLayer = true;
  return layer;
}

function fillRoom(room: SceneNode, { bullet, coin, net: flash, controls }: Pictures) {
  const host = room.addComponent(Host);
  const add = (layer: SceneNode, component: Component) => {
    const node = layer.addChild(new SceneNode());
    node.addComponent(component);
    const { x, y } = point();
    node.setPosition(x, y);
    return node;
  };
  const [shots, drops, gun] = ['shots', 'drops', 'controls'].map((name) => addLayer(room, name));
  for (const _bullet of times(BULLETS, Number)) add(shots, new Sprite(bullet)).addComponent(Flight);
  for (const i of times(NETS, Number)) host.add(add(shots, new Sprite(flash)), net(i));
  for (const i of times(BURSTS * COINS, Number)) host.add(add(drops, new Sprite(coin)), burst(i));
  for (const i of times(NUMBERS, Number)) host.add(add(drops, new Label(`+${i}00`)), number(i));
  for (const i of times(CONTROLS, Number)) add(gun, new Sprite(controls[i % controls.length]));
  return times(TEXTS, (i) => {
    const text = add(gun, new Label(`${i},000`));
    if (i < COUNTERS) text.addComponent(Counter);
    return text;
  });
}

/** The same pictures, all in one container. */
function bareRoom({ bullet, coin, net: flash, controls }: Pictures, texts: Texture[]) {
  const stage = new Container({ scale: screen.toPage(0, 0).scale });
  const add = ({ texture }: { texture: Texture }) => {
    const picture = stage.addChild(new Picture(texture));
    picture.anchor.set(0.5);
    const { x, y } = point();
    picture.position.set(x, y);
    return picture;
  };
  const moving = [...targetPictures().map(add), ...times(BULLETS, () => add(bullet))];
  const visitors = [
    ...times(NETS, (i) => ({ picture: add(flash), visit: net(i) })),
    ...times(BURSTS * COINS, (i) => ({ picture: add(coin), visit: burst(i) })),
    ...times(NUMBERS, (i) => ({ picture: add({ texture: texts[i] }), visit: number(i) })),
  ];
  for (const i of times(CONTROLS, Number)) add(controls[i % controls.length]);
  for (const texture of texts) add({ texture });

  let time = 0;
  const move = (picture: Picture, i: number) => {
    picture.position.set(375 + 300 * Math.sin(time + i), 600 + 500 * Math.cos(time * 0.7 + i));
    picture.rotation = time + i;
  };
  return () => {
    time += SECONDS;
    moving.forEach(move);
    visitors.forEach(({ picture, visit }, i) => {
      const wanted = isThere(visit, time);
      if (wanted && !picture.parent) stage.addChild(picture);
      if (!wanted) picture.removeFromParent();
      else move(picture, i);
    });
    screen.renderer?.render({ container: stage });
  };
}

async function open() {
  await openScreen(document.getElementById('game') as HTMLElement, 0x4b93d8);
  screen.setSize(750, 1334);
  const load = (path: string): Promise<Atlas> => loader.load('atlas', path);
  const [kit, coins, flashes] = await Promise.all([
    load('interface'),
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
  const pictures: Pictures = {
    bullet: frameOf(flashes, 'zaderuve_shot_boom_1_3'),
    net: frameOf(flashes, 'zaderuve_shot_boom_5_3'),
    coin: frameOf(coins, 'fishing_drop_icon_1_0'),
    controls: [...kit.frames.values()],
  };
  const room = world.root.addChild(new SceneNode('room'));
  await openTargets(addLayer(room, 'targets'), atlases);
  const texts = fillRoom(room, pictures);
  world.step(SECONDS);
  const bare = bareRoom(
    pictures,
    texts.map(({ container }) => (container.children[0] as Picture).texture),
  );

  const run = (frame: () => void) => (frames: number) => {
    for (let count = 0; count < frames; count++) frame();
  };
  return { engine: run(() => world.step(SECONDS)), renderer: run(bare) };
}

const bench = await open();
export type Bench = typeof bench;
Object.assign(window, { bench });
