/** Shadows of aircraft on the ground. */

import { type Picture, plain } from './picture.ts';
import { filtered, group, type Markup } from './svg.ts';

/** Size of a shadow compared with its aircraft. */
const SIZE = 0.7;
const BLUR = 5;
const EDGE = 3 * BLUR;

/** Draws the silhouette of `things` as a shadow, in `#06225C` with an opacity of 36 %. */
export const asShadow = (things: Markup, blur = BLUR): Markup =>
  filtered(
    `<feColorMatrix values="0 0 0 0 0.02 0 0 0 0 0.13 0 0 0 0 0.36 0 0 0 0.36 0"/><feGaussianBlur stdDeviation="${blur}"/>`,
    { x: 0, y: 0, width: '100%', height: '100%', 'color-interpolation-filters': 'sRGB' },
    things,
  );

/** Returns the shadow of a picture, with the same center. */
export function shadowOf(picture: Picture): Picture {
  const even = (length: number) => 2 * Math.ceil((length * SIZE) / 2 + EDGE);
  const [width, height] = [even(picture.width), even(picture.height)];
  const corner = [(width - picture.width * SIZE) / 2, (height - picture.height * SIZE) / 2];
  return plain({ width, height, oversampling: 2, density: 0.5 }, () => {
    const place = { transform: `translate(${corner}) scale(${SIZE})` };
    // this invisible path makes the filter cover the whole picture
    const whole = `<path d="M0 0H${width}V${height}H0Z" fill="none"/>`;
    return asShadow(whole + group(place, picture.draw(SIZE)));
  });
}
