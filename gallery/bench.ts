/**
 * Measures the time that the engine needs for the busiest room. `npm run bench` compares it with the time that the
 * renderer needs without the engine.
 */

import '../src/engine/page/olderBrowsers.ts';
import { Container, Sprite as Picture, type Texture } from 'pixi.js';
import {
  type Atlas,
  Component,
  type Frame,
  Label,
  loader,
  openScreen,
  SceneNode,
  Sprite,
  screen,
  world,
} from '../src/engine/index.ts';
import { addGround } from './bench/addGround.ts';
import { BULLETS, Fight, KINDS } from './bench/Fight.ts';
import { openTargets, targetPictures } from './bench/Fleet.ts';
import { picturesOf, Skills, STORM } from './bench/Skills.ts';

/** Number of coins that burst out of a destroyed target. */
const COINS = 50;
const CONTROLS = 60;
const TEXTS = 60;

const SECONDS = 1 / 60;

const random = (from: number, to: number) => from + Math.random() * (to - from);
const point = () => ({ x: random(0, 750), y: random(0, 1334) });
const times = <Thing>(count: number, make: (i: number) => Thing) =>
  Array.from({ length: count }, (_, i) => make(i));

/**
 * The times at which a picture is visible. It appears once in each `period` and stays for `life`. All values are in
 * seconds.
 */
interface Visit {
  period: number;
  life: number;
  offset: number;
}
const isThere = ({ period, life, offset }: Visit, time: number) => (time + offset) % period < life;

/** Returns the times at which an effect is visible. */
const visitOf = ({ count, period, life }: (typeof KINDS)[keyof typeof KINDS], i: number): Visit => ({
  period,
  life,
  offset: (period * i) / count,
});

/** Changes a number as often as the player's gold changes in a fight. */
class Purse extends Component {
  static override readonly className = 'Purse';
  #gold = 1_000_000;
  override onLoad() {
    this.schedule(() => {
      this.#gold += 300;
      (this.getComponent(Label) as Label).text = this.#gold;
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

function fillRoom(room: SceneNode, { controls }: Pictures) {
  const add = (layer: SceneNode, component: Component) => {
    const node = layer.addChild(new SceneNode());
    node.addComponent(component);
    const { x, y } = point();
    node.setPosition(x, y);
    return node;
  };
  const [shots, drops, gun] = ['shots', 'drops', 'controls'].map((name) => addLayer(room, name));
  room.addComponent(new Fight(shots, drops));
  for (const i of times(CONTROLS, Number)) add(gun, new Sprite(controls[i % controls.length]));
  return times(TEXTS, (i) => {
    const text = add(gun, new Label(`${i},000`));
    if (i === 0) text.addComponent(Purse);
    return text;
  });
}

/** Draws the room directly with the renderer, without the engine. */
function bareRoom(
  { bullet, coin, net: flash, controls }: Pictures,
  texts: Texture[],
  skills: Skills,
  ground: SceneNode,
) {
  const stage = new Container({ scale: screen.toFrame(0, 0).scale });
  const add = ({ texture }: { texture: Texture }) => {
    const picture = stage.addChild(new Picture(texture));
    picture.anchor.set(0.5);
    const { x, y } = point();
    picture.position.set(x, y);
    return picture;
  };
  const addBlended = ({ frame, blend }: ReturnType<typeof picturesOf>[number]) =>
    Object.assign(add(frame), { blendMode: blend });
  const layers = picturesOf(ground).map(addBlended);
  // the ice around frozen targets is drawn, but isn't part of `moving`, because it stands still
  for (const shell of skills.ice) picturesOf(shell).forEach(addBlended);
  const moving = [
    ...layers,
    ...targetPictures().map(add),
    ...times(BULLETS, () => add(bullet)),
    ...[...picturesOf(skills.rage), ...skills.levels()].map(addBlended),
  ];
  const { flashes, bursts, amounts } = KINDS;
  const visitors = [
    ...times(flashes.count, (i) => ({ picture: add(flash), visit: visitOf(flashes, i) })),
    ...times(bursts.count * COINS, (i) => ({
      picture: add(coin),
      visit: visitOf(bursts, Math.floor(i / COINS)),
    })),
    ...times(amounts.count, (i) => ({ picture: add({ texture: texts[i] }), visit: visitOf(amounts, i) })),
    ...picturesOf(skills.storm).map((picture) => ({
      picture: addBlended(picture),
      visit: { ...STORM, offset: 0 },
    })),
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
  await openScreen(0x4b93d8);
  screen.setSize(750, 1334);
  const load = (path: string): Promise<Atlas> => loader.load('atlas', path);
  const [kit, coins, flashes, ...others] = await Promise.all([
    load('interface'),
    load('ZbImage/zaderuve_drop_effect'),
    load('ZbImage/zaderuve_shot_boom'),
    load('ZbImage/zaderuve_bullet_skill_eff'),
    load('ZbImage/zaderuve_room_ui'),
    load('ZbImage/zaderuve_self_zaderuve'),
    load('ZbImage/fishing_room_bg_1'),
  ]);
  const planes = ['common_plane', 'boss_401', 'boss_402', 'boss_403', 'boss_404'];
  const atlases = await Promise.all(planes.map((name) => load(`ZbImage/zaderuve_${name}`)));
  const frameOf = (atlas: Atlas, name: string) => {
    const frame = atlas.frames.get(name);
    if (!frame) throw new Error(`There is no frame "${name}".`);
    return frame;
  };
  const pictures: Pictures = {
    bullet: frameOf(flashes, 'zaderuve_shot_1_1'),
    net: frameOf(flashes, 'zaderuve_shot_boom_1_3'),
    coin: frameOf(coins, 'fishing_drop_icon_1_0'),
    controls: [...kit.frames.values()],
  };
  const room = world.root.addChild(new SceneNode('room'));
  const fleet = await openTargets(addLayer(room, 'targets'), [...atlases, coins, flashes, ...others]);
  const texts = fillRoom(room, pictures);
  const skills = new Skills(fleet);
  addLayer(room, 'skills').addComponent(skills);
  const ground = addGround(room);
  // run the room until the ground has all its pictures and all texts are painted
  do world.step(SECONDS);
  while (
    ground.arrShowSpriteFrame.length > 0 ||
    texts.some(({ container }) => container.children.length === 0)
  );
  const bare = bareRoom(
    pictures,
    texts.map(({ container }) => (container.children[0] as Picture).texture),
    skills,
    ground.node,
  );

  const run = (frame: () => void) => (frames: number) => {
    for (let count = 0; count < frames; count++) frame();
  };
  return { engine: run(() => world.step(SECONDS)), renderer: run(bare) };
}

const bench = await open();
export type Bench = typeof bench;
Object.assign(window, { bench });
