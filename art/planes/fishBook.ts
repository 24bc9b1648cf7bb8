/** Pictures for the list of a room's targets: a portrait of each target, and the cards behind the portraits. */

import { lettering } from '../kit/lettering.ts';
import { INK, PANELS, type PanelColors } from '../kit/palette.ts';
import { type Picture, part, plain } from '../kit/picture.ts';
import { group, svgDocument } from '../kit/svg.ts';
import { card } from '../ui/panels.ts';
import { textStyles } from '../ui/text.ts';
import { bossCraft, targets } from './fleet.ts';
import type { Aircraft } from './index.ts';

const PLACE = { width: 180, height: 110 };

/** Draws the aircraft flying down or to the right, whichever makes the portrait larger. */
function portrait(draw: Aircraft): Picture {
  const [factor, picture] = [180, 90]
    .map((heading) => draw({ heading }))
    .map((drawn): [number, Picture] => [
      Math.min(PLACE.width / drawn.width, PLACE.height / drawn.height),
      drawn,
    ])
    .sort(([one], [other]) => other - one)[0];
  const [x, y] = [PLACE.width - factor * picture.width, PLACE.height - factor * picture.height];
  const transform = `translate(${x / 2} ${y / 2}) scale(${factor})`;
  return {
    ...picture,
    ...PLACE,
    bleed: 0,
    draw: (scale = 1) =>
      svgDocument(PLACE.width, PLACE.height, group({ transform }, picture.draw(scale * factor))),
  };
}

const NIGHT: PanelColors = { line: INK, lip: '#2E1480', lit: '#C3A4FF', face: ['#6B3FDC', '#3E1F9C'] };
const DAY: PanelColors = { line: INK, lip: '#0E2F86', lit: '#7FB6FF', face: ['#2A63D8', '#173C9C'] };
const ground = (colors: PanelColors) => part(80, 80, card(colors), [28, 28, 28, 28]);

const named = (crafts: Record<string, Aircraft>, shift = 0): Record<string, Picture> =>
  Object.fromEntries(
    Object.entries(crafts).map(([type, draw]) => [`fish_book_${Number(type) + shift}`, portrait(draw)]),
  );
const { lottery: _, ...numbered } = targets;

export const fishBook: Record<string, Picture> = {
  ...named(numbered),
  ...named(bossCraft),
  // the bosses of the timed room look like those of the other rooms, but their numbers are higher by 20
  ...named(bossCraft, 20),
  fishing_fishbook_bg_1: ground(NIGHT),
  fishing_fishbook_bg_2: ground(DAY),
  fishing_fishbook_bg_3: ground(PANELS.card),
  fishing_fishbook_bet_label: plain({ width: 36, height: 40 }, () =>
    lettering('倍', { ...textStyles.strong, size: 30 }, [18, 20]),
  ),
};
