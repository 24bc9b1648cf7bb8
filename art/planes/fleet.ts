/** The targets of the rooms under their numbers in the fish table, as frames with their shadows. */

import type { CraftPose } from '../kit/craft.ts';
import type { Picture } from '../kit/picture.ts';
import { shadowOf } from '../kit/shadow.ts';
import { group, svgDocument } from '../kit/svg.ts';
import { airship } from './airship.ts';
import { biplane } from './biplane.ts';
import { bomber } from './bomber.ts';
import { delta } from './delta.ts';
import { drone } from './drone.ts';
import { fighter } from './fighter.ts';
import { helicopter, rotor } from './helicopter.ts';
import { stealth } from './stealth.ts';

type Aircraft = (pose?: CraftPose) => Picture;

const targets: Record<number, Aircraft> = {
  101: biplane,
  104: drone,
  105: fighter,
  107: delta,
  206: helicopter,
  301: airship,
  302: stealth,
  303: bomber,
};

/** Frames are stored nose up. Most targets come from above, so they are lit as they look on their way down. */
const inFlight = (aircraft: Aircraft, pose: CraftPose = {}): Picture =>
  turnedBack(aircraft({ ...pose, heading: 180 }));

const turnedBack = (picture: Picture): Picture => {
  const { width, height } = picture;
  const transform = `rotate(180 ${width / 2} ${height / 2})`;
  return {
    ...picture,
    draw: (scale) => svgDocument(width, height, group({ transform }, picture.draw(scale))),
  };
};

const framesOf = (aircraft: Record<string, Aircraft>): Record<string, Picture> =>
  Object.fromEntries(
    Object.entries(aircraft).flatMap(([type, draw]) => [
      [`fishing_fish_${type}_0`, inFlight(draw)],
      [`fishing_fish_${type}_shadow`, shadowOf(inFlight(draw, { lights: 'without' }))],
    ]),
  );

export const fleet: Record<string, Picture> = {
  ...framesOf(targets),
  fishing_fish_206_paddle: rotor(),
};
