/** Pictures for the explosion of a boss: pieces of its hull, a shock wave, and light over the whole screen. */

import { shade } from '../kit/color.ts';
import { craftPicture } from '../kit/craft.ts';
import { type Point, polar, seededRandom, times } from '../kit/math.ts';
import { type Picture, plain } from '../kit/picture.ts';
import { circle, starPoints } from '../kit/shapes.ts';
import { boxRadial, fill, path, radialGradient, stroke } from '../kit/svg.ts';
import { rivets, row } from '../planes/parts.ts';

const COLORS = ['#5c688c', '#8a4a4a', '#6a7697', '#4a5478'];

/** A torn piece of the boss's hull with glowing edges. `kind` selects one of four shapes. */
export const chunk = (kind: number): Picture =>
  craftPicture({ width: 76, height: 76 }, (craft) => {
    const random = seededRandom(kind * 7 + 3);
    const outline = times(7, (i) => polar([0, 0], random.between(16, 33), (i / 7) * 2 * Math.PI));
    craft.plate(outline, 0, COLORS[kind], { bevel: 3, shadow: 0, overhangs: true, shine: 0.9 });
    const edge = outline.slice(0, 3).map(([x, y]): Point => [x * 0.86, y * 0.86]);
    craft.draw(
      stroke(
        path(
          edge.map(([x, y]) => craft.view.project([x, y, 2])),
          false,
        ),
        '#ffb01c',
        4,
      ),
    );
    craft.draw(
      stroke(
        path(
          edge.map(([x, y]) => craft.view.project([x, y, 2])),
          false,
        ),
        '#fff0a8',
        1.6,
      ),
    );
    rivets(craft, row([-10, 8], [10, 8], 3), 2, 1.3);
  })();

/** A shock wave. The game enlarges it several times. */
export const blastWave: Picture = plain({ width: 300, height: 300, oversampling: 2, density: 0.5 }, () => {
  const center: Point = [150, 150];
  const air = radialGradient(
    center,
    148,
    [0.55, '#ffd9a0', 0],
    [0.86, '#ffe9c0', 0.55],
    [0.95, '#ffffff', 0.9],
    [1, '#ffffff', 0],
  );
  return fill(circle(...center, 148), air);
});

export const blastRays: Picture = plain({ width: 640, height: 640, oversampling: 1, density: 0.75 }, () => {
  const center: Point = [320, 320];
  const random = seededRandom(5);
  return times(22, (i) => {
    const angle = (i / 22) * 2 * Math.PI + random.between(-0.08, 0.08);
    const [reach, width] = [random.between(190, 318), random.between(0.03, 0.09)];
    const light = radialGradient(center, reach, [0, '#ffffff'], [0.35, '#fff2b8', 0.9], [1, '#ffb02a', 0]);
    return fill(
      path([center, polar(center, reach, angle - width), polar(center, reach, angle + width)]),
      light,
    );
  }).join('');
});

/** The flash of the explosion: soft light without an edge. The game stretches it over the screen. */
export const blastFlash: Picture = plain({ width: 256, height: 256, oversampling: 1, density: 0.5 }, () =>
  fill(
    'M0 0H256V256H0Z',
    boxRadial({ radius: 0.72 }, [0, '#ffffff'], [0.4, '#fff6d8', 0.9], [1, '#ffc84a', 0.35]),
  ),
);

/** A golden spark that flies out of an explosion. */
export const glitter: Picture = plain({ width: 56, height: 56, density: 1 }, () => {
  const color = '#ffc42e';
  const star = (size: number, inner: number) => path(starPoints([28, 28], size, { points: 4, inner }));
  return (
    fill(circle(28, 28, 28), boxRadial({}, [0, color, 0.7], [1, color, 0])) +
    fill(star(26, 0.26), shade(color, 0.2)) +
    fill(star(17, 0.3), '#ffffff')
  );
});
