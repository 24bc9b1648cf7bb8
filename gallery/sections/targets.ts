import { Drawing, type Frame, loader, type SceneNode, Sprite } from '../../src/engine/index.ts';
import type { Tables } from '../../src/game/data/Tables.ts';
import { DuDoreingFishClass } from '../../src/game/targets/DuDoreingFishClass.ts';
import { BOSS_SCALE, readFishTable, type SingleFishInfo } from '../../src/game/targets/SingleFishInfo.ts';
import { add, caption } from '../kit.ts';
import type { Section } from '../Section.ts';

const WIDTH = 720;
/** The targets in each row of the page. */
const rows: [y: number, scale: number, ...types: number[]][] = [
  [-60, 0.8, 101, 102, 103, 104, 105],
  [-200, 0.8, 106, 107, 108, 109, 110],
  [-350, 0.55, 201, 202, 203, 204],
  [-505, 0.55, 205, 206, 207, 515],
  [-665, 0.45, 301, 302, 303, 304],
  [-845, 0.36, 401, 402],
  [-1070, 0.36, 403, 404],
];
const line = { width: 4, color: 0x14245a };

const section: Section = {
  name: 'targets',
  title: 'Targets and their hit areas',
  async build(page) {
    const { fish } = (await loader.load('json', 'config/dicJson')) as Tables;
    const types = readFishTable(fish);
    const paths = ['common_plane', 'boss_401', 'boss_402', 'boss_403', 'boss_404'];
    const atlases = await Promise.all(paths.map((path) => loader.load('atlas', `ZbImage/zaderuve_${path}`)));
    const frames = new Map(atlases.flatMap((atlas) => [...atlas.frames]));
    for (const [y, scale, ...row] of rows) {
      row.forEach((type, column) => {
        const x = ((column + 0.5) / row.length - 0.5) * WIDTH;
        const info = types.get(type);
        if (!info) return;
        showTarget(page, x, y, scale, info, frames);
        caption(page, `${type}`, x, y - (info.bIsBossType ? 115 : 75));
      });
    }
  },
};
export default section;

function showTarget(
  page: SceneNode,
  x: number,
  y: number,
  scale: number,
  info: SingleFishInfo,
  frames: Map<string, Frame>,
) {
  const place = add(page, x, y);
  place.scale = scale;
  const body = add(place, 0, 0);
  const { FISH_STAND, FISH_LOTTERY } = DuDoreingFishClass;
  const isNoseDown = [FISH_STAND, FISH_LOTTERY].some((kind) => kind === info.nFishFactoryClass);
  body.angle = isNoseDown ? 180 : 0;
  body.scale = info.bIsBossType ? BOSS_SCALE : 1;
  for (const name of [`${info.strFishFrameName}0`, `fishing_fish_${info.nFishTypeID}_paddle`]) {
    add(body, 0, 0).addComponent(new Sprite(frames.get(name)));
  }
  const shape = add(place, 0, 0).addComponent(new Drawing());
  shape.node.opacity = 90;
  const { nFishWidth: width, nFishHeight: height } = info;
  if (info.nCollisionType === 0) shape.circle({ x: 0, y: 0 }, width, 0xff7c64, line);
  else shape.rectangle({ x: -width / 2, y: -height / 2, width, height }, 0xff7c64, line);
}
