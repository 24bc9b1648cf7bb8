/** Pictures of all targets and their shadows. The targets have the same numbers as in `fish.csv`. */

import type { CraftPose } from '../kit/craft.ts';
import type { Picture } from '../kit/picture.ts';
import { shadowOf } from '../kit/shadow.ts';
import { group, svgDocument } from '../kit/svg.ts';
import { type Aircraft, aircraft } from './index.ts';
import { ticketGlow } from './ticket.ts';

export const targets: Record<string, Aircraft> = {
  101: aircraft.biplane,
  102: aircraft.seaplane,
  103: aircraft.twinBoom,
  104: aircraft.drone,
  105: aircraft.fighter,
  106: aircraft.crossWing,
  107: aircraft.delta,
  108: aircraft.saucer,
  109: aircraft.ringFan,
  110: aircraft.dragonfly,
  201: aircraft.shark,
  202: aircraft.radar,
  203: aircraft.cargo,
  204: aircraft.manta,
  205: aircraft.turtle,
  206: aircraft.helicopter,
  207: aircraft.gunship,
  301: aircraft.airship,
  302: aircraft.stealth,
  303: aircraft.bomber,
  304: aircraft.carrier,
  lottery: aircraft.ticket,
};

/** The game turns the pictures of targets by 180 degrees, so they are stored upside down. */
const inFlight = (draw: Aircraft, pose: CraftPose = {}): Picture =>
  turnedBack(draw({ ...pose, heading: 180 }));

const turnedBack = (picture: Picture): Picture => {
  const { width, height } = picture;
  const transform = `rotate(180 ${width / 2} ${height / 2})`;
  return {
    ...picture,
    draw: (scale) => svgDocument(width, height, group({ transform }, picture.draw(scale))),
  };
};

const framesOf = (type: string, draw: Aircraft): Record<string, Picture> => ({
  [`fishing_fish_${type}_0`]: inFlight(draw),
  [`fishing_fish_${type}_shadow`]: shadowOf(inFlight(draw, { lights: 'without' })),
});

export const fleet: Record<string, Picture> = {
  ...Object.assign({}, ...Object.entries(targets).map((target) => framesOf(...target))),
  // rotors are blurred by their speed, so they need fewer pixels
  fishing_fish_206_paddle: { ...aircraft.rotor(), density: 1 },
  fishing_fish_207_paddle: { ...aircraft.gunshipRotor(), density: 1 },
  fishing_fish_lottery_fish_light: ticketGlow,
};

/** Bosses need more pixels, because the game enlarges them by `BOSS_SCALE`. */
const boss = (type: string, draw: Aircraft) => framesOf(type, (pose) => ({ ...draw(pose), density: 2 }));

export const bossCraft = {
  401: aircraft.dreadnought,
  402: aircraft.hornet,
  403: aircraft.fortress,
  404: aircraft.moth,
};

export const bosses = {
  401: boss('401', bossCraft[401]),
  402: boss('402', bossCraft[402]),
  403: boss('403', bossCraft[403]),
  404: boss('404', bossCraft[404]),
};
