/** Animations of the hall's main panel. */

import {
  delay,
  fadeOut,
  fadeTo,
  forever,
  moveTo,
  opacityAtOnce,
  scaleAtOnce,
  scaleTo,
  sequence,
  together,
} from '../../engine/index.ts';

export const planeMoves = forever(sequence(moveTo(0.5, 0, 5), moveTo(1, 0, -5), moveTo(0.5, 0, 0)));

/** Animates the background of the button for the timed room: it pops up, stays for a while and fades. */
export const starEntryMoves = forever(
  sequence(
    opacityAtOnce(255),
    scaleAtOnce(0),
    scaleTo(0.3, 1.1),
    scaleTo(0.05, 0.9),
    scaleTo(0.05, 1),
    delay(2),
    fadeOut(0.5),
  ),
);

const WIDEST = 1.6;
const PERIOD = 2.5;
/** Two waves of light spread from the start button, half a period apart. */
export const startLightMoves = [
  forever(
    together(
      sequence(scaleAtOnce(1), scaleTo(PERIOD, WIDEST)),
      sequence(opacityAtOnce(255), fadeOut(PERIOD)),
    ),
  ),
  sequence(
    scaleAtOnce(1.3),
    opacityAtOnce(127),
    forever(
      sequence(
        together(fadeOut(PERIOD / 2), scaleTo(PERIOD / 2, WIDEST)),
        scaleAtOnce(1),
        opacityAtOnce(255),
        together(fadeTo(PERIOD / 2, 127), scaleTo(PERIOD / 2, 1.3)),
      ),
    ),
  ),
];
