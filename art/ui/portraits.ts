/** Profile pictures for players who have none: animals, each in four outfits. */

import { type Picture, plain } from '../kit/picture.ts';
import { type Outfit, PILOT_SIZE, pilots } from './pilots.ts';

const outfits: Outfit[] = [
  {},
  { sky: ['#4A63C8', '#B9C8FF'], cap: 'gold', scarf: 'violet' },
  { sky: ['#FF9A7A', '#FFE1B8'], cap: 'mint', scarf: 'navy' },
  { sky: ['#39B9B0', '#CFF7E6'], cap: 'coral', scarf: 'white' },
];

export const portraits: Record<string, Picture> = Object.fromEntries(
  Object.entries(pilots).flatMap(([name, draw]) =>
    outfits.map((outfit, place) => [
      `${name}-${place}`,
      plain({ width: PILOT_SIZE, height: PILOT_SIZE }, () => draw(outfit)),
    ]),
  ),
);
