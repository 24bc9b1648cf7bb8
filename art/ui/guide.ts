/** Pictures for guides, speech bubbles, the levels of targets, and the buttons of skills. */

import { inked, shape } from '../kit/flat.ts';
import { lettering } from '../kit/lettering.ts';
import { polar, times } from '../kit/math.ts';
import { INK } from '../kit/palette.ts';
import { type Picture, part, plain, resized } from '../kit/picture.ts';
import { circle, polygon, roundedBox } from '../kit/shapes.ts';
import { blurred, downwards, fill, group, stroke } from '../kit/svg.ts';
import { items } from './items.ts';
import { textStyles } from './text.ts';

const RING = 372;
const MIDDLE = RING / 2;

/** The outer ring around the place where the player should tap. */
const outerRing: Picture = plain({ width: RING, height: RING, oversampling: 2, density: 1 }, () => {
  const arcs = group({ 'stroke-dasharray': '126 50' }, stroke(circle(MIDDLE, MIDDLE, 168), '#FFE27A', 15));
  const edge = group({ 'stroke-dasharray': '126 50' }, stroke(circle(MIDDLE, MIDDLE, 168), INK, 25));
  return edge + arcs;
});

const innerRing: Picture = plain({ width: RING, height: RING, oversampling: 2, density: 0.75 }, () => {
  const ring = circle(MIDDLE, MIDDLE, 138);
  const beads = times(12, (i) =>
    circle(...polar([MIDDLE, MIDDLE], 138, (i / 12) * 2 * Math.PI), i % 3 ? 9 : 15),
  ).join('');
  return blurred(8, stroke(ring, '#5CD8FF', 18, 0.8)) + stroke(ring, '#FFFFFF', 9) + fill(beads, '#FFFFFF');
});

/** An arrow that points to the upper left. */
const arrow: Picture = plain({ width: 84, height: 84 }, () => {
  const outline = polygon(5, [8, 8], [58, 16], [45, 29], [76, 60], [60, 76], [29, 45], [16, 58]);
  return inked({ outer: 5, inner: 0 }, shape(outline, 'gold', 4));
});

/** A white speech bubble with a dark line. */
const bubble: Picture = part(
  96,
  80,
  ({ width, height }) =>
    fill(roundedBox(0, 6, width, height, 22), INK, 0.26) +
    fill(roundedBox(0, 0, width, height, 22), INK) +
    fill(roundedBox(3.5, 3.5, width - 7, height - 7, 19), downwards('#FFFFFF', '#E4F1FF')),
  [26, 26, 26, 26],
);
/** The tip of the speech bubble, below the middle of its lower edge. */
const bubbleTail: Picture = plain(
  { width: 44, height: 32 },
  () => fill('M4 1H40L22 30Z', INK) + fill('M9 1H35L22 22Z', '#E4F1FF'),
);

/** Plate behind the number that shows a target's level. */
const levelPlate: Picture = part(
  64,
  34,
  ({ width, height }) =>
    fill(roundedBox(0, 0, width, height, 17), '#FFE27A') +
    fill(roundedBox(2.5, 2.5, width - 5, height - 5, 14.5), downwards('#20377F', '#0E1C4E')),
  [17, 16, 17, 16],
);
const digit = (value: number): Picture =>
  plain({ width: 20, height: 28 }, () =>
    lettering(String(value), { ...textStyles.lightMoney, size: 24 }, [10, 14]),
  );

/** The frame of a selected card. */
const choice: Picture = part(
  80,
  72,
  ({ width, height }) => {
    const edge = roundedBox(2, 2, width - 4, height - 4, 17);
    return stroke(edge, '#B8540A', 11) + stroke(edge, '#FFC531', 7) + stroke(edge, '#FFF1A8', 2.4);
  },
  [24, 24, 24, 24],
);

/** Darkens the disc of a skill while it cools down. */
const cooldown: Picture = plain({ width: 104, height: 104 }, () => fill(circle(52, 52, 51), INK, 0.68));

const rageIcon = (step: 5 | 6) => resized(items[`zaderuve_item_icon_901_${step}`], 0.6);

export const skillParts: Record<string, Picture> = {
  zaderuve_room_ui_skill_5: rageIcon(5),
  zaderuve_room_ui_skill_6: rageIcon(6),
  'skill-cooldown': cooldown,
  choice,
  'guide-ring-outer': outerRing,
  'guide-ring-inner': innerRing,
  'guide-arrow': resized(arrow, 4 / 7),
  zaderuve_room_ui_fish_talk_cell: bubble,
  'talk-tail': bubbleTail,
  zaderuve_fish_lv_bg: levelPlate,
  ...Object.fromEntries(times(10, (value) => [`fish-level_${value}`, digit(value)])),
};
