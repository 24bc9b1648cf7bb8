/** What aircraft throw on the ground far below: it gives more height than any cloud. */

import { type Picture, plain } from './picture.ts';
import { filtered, group, type Markup } from './svg.ts';

/** Seen from above the ground lies farther away. */
const SIZE = 0.7;
const BLUR = 5;
const EDGE = 3 * BLUR;

/** `#06225C` at 36 %, in the shape of whatever is given. */
export const asShadow = (things: Markup, blur = BLUR): Markup =>
  filtered(
    `<feColorMatrix values="0 0 0 0 0.02 0 0 0 0 0.13 0 0 0 0 0.36 0 0 0 0.36 0"/><feGaussianBlur stdDeviation="${blur}"/>`,
    { x: 0, y: 0, width: '100%', height: '100%', 'color-interpolation-filters': 'sRGB' },
    things,
  );

/** The shadow of a picture, with the same middle. */
export function shadowOf(picture: Picture): Picture {
  const even = (length: number) => 2 * Math.ceil((length * SIZE) / 2 + EDGE);
  const [width, height] = [even(picture.width), even(picture.height)];
  const corner = [(width - picture.width * SIZE) / 2, (height - picture.height * SIZE) / 2];
  return plain({ width, height, oversampling: 2, density: 0.5 }, () => {
    const place = { transform: `translate(${corner}) scale(${SIZE})` };
    // the region of the filter is the box of its content: this one fills the picture
    const whole = `<path d="M0 0H${width}V${height}H0Z" fill="none"/>`;
    return asShadow(whole + group(place, picture.draw(SIZE)));
  });
}
