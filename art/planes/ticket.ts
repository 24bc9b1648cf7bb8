/** A prize ticket between two small engines. The game writes the number of tickets on the free space near the nose. */

import { craftPicture } from '../kit/craft.ts';
import { GOLD_TRIM, paint, STEEL } from '../kit/materials.ts';
import { type Point, times } from '../kit/math.ts';
import { GOLD, LIVERIES } from '../kit/palette.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { roundedBox, starPoints } from '../kit/shapes.ts';
import { body } from '../kit/surfaces.ts';
import { blurred, stroke } from '../kit/svg.ts';
import { bothSides, box, propeller } from './parts.ts';

const colors = LIVERIES.ticket;
const [white, coral] = [paint(colors.accent), paint(colors.main)];

const SIZE = { width: 230, height: 80 };
/** How far the ticket is moved towards the plane's tail. */
const DOWN = 9;

/** Returns the outline of a ticket, with a round notch at each end. */
const paper = (halfWidth: number, halfHeight: number, bite: number): Point[] => {
  const end = (side: number) =>
    times(9, (i): Point => {
      const angle = (i / 8) * Math.PI;
      return [side * (halfWidth - bite * Math.sin(angle)), DOWN - side * bite * Math.cos(angle)];
    });
  return [
    [-halfWidth, DOWN - halfHeight],
    [halfWidth, DOWN - halfHeight],
    ...end(1),
    [halfWidth, DOWN + halfHeight],
    [-halfWidth, DOWN + halfHeight],
    ...end(-1),
  ];
};

export const ticket = craftPicture(SIZE, (craft) => {
  bothSides((side) => {
    const x = side * 95;
    const pod = body({ x }, [-26, 7, 7], [-21, 10, 10], [10, 10, 10], [34, 4, 4]);
    craft.add(pod, white);
    craft.paint(pod, STEEL, { along: [0, 0.1] });
    craft.paint(pod, coral, { along: [0.4, 0.62] });
    craft.paint(pod, GOLD_TRIM, { along: [0.9, 1] });
    propeller(craft, [x, -29, 0], 16, GOLD_TRIM, 3);
  });
  craft.plate(paper(90, 25, 9), 12, GOLD, { bevel: 2, shadow: 3, overhangs: true });
  craft.plate(paper(86, 21, 9), 13, colors.main, { bevel: 2.4, shadow: 0.6, shine: 0.9 });
  for (const side of [-1, 1]) {
    for (const y of times(5, (i) => DOWN - 15.2 + i * 7.6)) {
      craft.plate(box([side * 58, y], 2.4, 4), 13, '#ffd9c8', { bevel: 0.3, shadow: 0, line: 0 });
    }
    craft.plate(starPoints([side * 36, DOWN], 8), 13, '#ffe27a', { bevel: 1.6, shadow: 1 });
  }
  craft.plate(starPoints([0, DOWN], 19), 14, '#ffd23c', { bevel: 3.4, shadow: 1.8, shine: 0.9 });
});

/** A ring of light that grows behind the ticket. */
export const ticketGlow: Picture = plain({ ...SIZE, oversampling: 1, density: 1 }, () => {
  const ring = roundedBox(16, 16, SIZE.width - 32, SIZE.height - 32, 24);
  return blurred(4.5, stroke(ring, '#ffc93a', 9)) + blurred(1.2, stroke(ring, '#fff6c8', 3.4));
});
