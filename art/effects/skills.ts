/** Pictures for the player's skills. */

import { type Point, polar, seededRandom, times } from '../kit/math.ts';
import { type Picture, plain, resized } from '../kit/picture.ts';
import { circle } from '../kit/shapes.ts';
import {
  blurred,
  boxRadial,
  fill,
  filtered,
  linearGradient,
  type Markup,
  path,
  radialGradient,
  round,
  stroke,
} from '../kit/svg.ts';
import { aircraft } from '../planes/index.ts';
import { placed } from '../scenery/fullScreen.ts';
import { engineFlame, rocket } from './bullets.ts';
import { spark } from './frost.ts';

const AURA = 400;

interface Fire {
  /** Red, green and blue (0 to 1) of the light around the hull. */
  light: readonly [number, number, number];
  heart: string;
  color: string;
  edge: string;
}
const CYAN: Fire = { light: [0.15, 0.75, 1], heart: '#e8fcff', color: '#2fc8ff', edge: '#1a50ea' };
const GOLD: Fire = { light: [1, 0.66, 0.1], heart: '#fffbe0', color: '#ffc02a', edge: '#ff5a14' };

/** Draws the silhouette of `things` as blurred light. */
const asLight = ([red, green, blue]: Fire['light'], strength: number, blur: number, things: Markup) =>
  filtered(
    `<feColorMatrix values="0 0 0 0 ${red} 0 0 0 0 ${green} 0 0 0 0 ${blue} 0 0 0 ${strength} 0"/><feGaussianBlur stdDeviation="${blur}"/>`,
    {
      filterUnits: 'userSpaceOnUse',
      x: 0,
      y: 0,
      width: AURA,
      height: AURA,
      'color-interpolation-filters': 'sRGB',
    },
    things,
  );

/** A flame that is swept back by the wind. */
function tongue([x, y]: Point, [dx, dy]: Point, half: number, { heart, color, edge }: Fire): Markup {
  const drop = (share: number) => {
    const side = (sign: number): Point => [x + sign * half * share, y + dy * 0.2];
    const [tipX, tipY] = [x + dx * share, y + dy * share];
    const [left, right] = [side(-1), side(1)].map((point) => point.map(round).join(' '));
    return `M${round(x)} ${round(y - half * share)}Q${right} ${round(tipX)} ${round(tipY)}Q${left} ${round(x)} ${round(y - half * share)}Z`;
  };
  const fading = linearGradient([x, y], [x + dx, y + dy], [0, color, 0.95], [1, edge, 0]);
  return blurred(5, fill(drop(1.25), edge, 0.6)) + fill(drop(1), fading) + fill(drop(0.55), heart, 0.85);
}

/** Light and flames behind the player's plane during a rage. The game blends them with "add". */
const aura = (fire: Fire): Picture =>
  plain({ width: AURA, height: AURA, oversampling: 2, density: 0.75 }, () => {
    const [x, y] = [AURA / 2, AURA / 2];
    const plane = placed(aircraft.player(), [x, y], 1.02);
    const tongues = [
      [84, 8, 34, 118, 13],
      [60, 26, 18, 124, 15],
      [34, 44, 8, 118, 15],
      [98, -8, 46, 88, 10],
    ].flatMap(([dx, dy, toX, toY, half]) =>
      [-1, 1].map((side) => tongue([x + side * dx, y + dy], [side * toX, toY], half, fire)),
    );
    return asLight(fire.light, 0.8, 22, plane) + asLight(fire.light, 1, 7, plane) + tongues.join('');
  });

/** The glow of the hull during a rage. The game lays it over the player's plane with blend mode "add". */
const heat = (fire: Fire): Picture =>
  plain({ width: AURA, height: AURA, oversampling: 1, density: 0.75 }, () =>
    asLight(fire.light, 0.9, 2, placed(aircraft.player(), [AURA / 2, AURA / 2], 0.94)),
  );

const SPHERE = 720;

/** The sphere of the storm, covered with lightning. The room stays visible through the almost clear middle. */
const sphere: Picture = plain({ width: SPHERE, height: SPHERE, oversampling: 1, density: 0.5 }, () => {
  const center: Point = [SPHERE / 2, SPHERE / 2];
  const radius = SPHERE / 2 - 8;
  const random = seededRandom(12);
  const air = radialGradient(
    center,
    radius,
    [0, '#6a3cff', 0.12],
    [0.62, '#7a4dff', 0.26],
    [0.86, '#a070ff', 0.62],
    [0.95, '#e8d8ff', 0.95],
    [1, '#b48cff', 0],
  );
  const bolts = times(13, (i) => {
    const angle = (i / 13) * 2 * Math.PI;
    const steps = times(9, (step) =>
      polar(center, radius * (0.97 - step * 0.075), angle + random.between(-0.09, 0.09) + step * 0.035),
    );
    return path(steps, false) + path([steps[4], polar(center, radius * 0.5, angle - 0.22)], false);
  }).join('');
  return (
    fill(circle(...center, radius), air) +
    blurred(7, stroke(bolts, '#a04dff', 12, 0.9)) +
    stroke(bolts, '#d8b8ff', 5) +
    stroke(bolts, '#ffffff', 2.4)
  );
});

const smoke: Picture = plain({ width: 120, height: 460, oversampling: 1, density: 0.5 }, () => {
  const random = seededRandom(21);
  return times(26, (i) => {
    const share = i / 25;
    const size = 15 + share * 32;
    const [x, y] = [60 + random.between(-1, 1) * (4 + share * 14), 24 + share * 385];
    const puff = radialGradient(
      [x - size * 0.25, y - size * 0.3],
      size * 1.1,
      [0, share < 0.16 ? '#fff2b0' : '#ffffff', 0.95 * (1 - share)],
      [0.6, share < 0.16 ? '#ffb43c' : '#dfe8f8', 0.7 * (1 - share)],
      [1, '#8fa6d0', 0],
    );
    return fill(circle(x, y, size), puff);
  })
    .reverse()
    .join('');
});

/** Light around the button of a skill that the player can use for free. */
const freeLight: Picture = plain({ width: 150, height: 150, oversampling: 2, density: 1 }, () => {
  const ring = circle(75, 75, 60);
  return (
    fill(circle(75, 75, 74), boxRadial({}, [0.6, '#ffb01c', 0], [0.82, '#ffc83c', 0.75], [1, '#ff8a1c', 0])) +
    stroke(ring, '#ffe27a', 6) +
    stroke(ring, '#ffffff', 2.6)
  );
});

export const skillEffects: Record<string, Picture> = {
  'rage-aura-5': aura(CYAN),
  'rage-aura-6': aura(GOLD),
  'rage-heat-5': heat(CYAN),
  'rage-heat-6': heat(GOLD),
  'rage-tail-5': engineFlame(),
  'rage-tail-6': engineFlame(GOLD),
  'storm-sphere': sphere,
  ...Object.fromEntries(
    times(4, (frame) => [`storm-bolt-${frame}`, resized(spark(frame, ['#7a2cff', '#c79bff'], 1.4), 3.5)]),
  ),
  FightPlane_MissileShot: resized(rocket(), 2.5),
  'missile-smoke': smoke,
};

export const skillLights: Record<string, Picture> = { zaderuve_room_ui_skill_FreeEff: freeLight };
