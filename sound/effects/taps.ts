import { glide, strike } from '../kit/envelopes.ts';
import { bandpass } from '../kit/filters.ts';
import { withLoudness } from '../kit/loudness.ts';
import { pitch } from '../kit/notes.ts';
import { gain, layers } from '../kit/signal.ts';
import { noise, sine, struck } from '../kit/tones.ts';

/** Sound of a button: a drop of water on wood. */
export function click() {
  const drop = gain(sine(0.2, glide(pitch('G4'), pitch('G5'), 0.03)), strike(0.003, 0.024));
  const wood = struck(0.06, pitch('C6'), [[1, 1, 0.012]]);
  return withLoudness([layers({ sound: drop }, { sound: wood, gain: 0.4 })], -18);
}

/** Sound of a shot: a soft puff without sharp tones. */
export function bullet() {
  const puff = gain(bandpass(noise(0.12, 2), glide(1800, 700, 0.05), 1.2), strike(0.004, 0.013));
  const note = gain(sine(0.13, glide(pitch('A5'), pitch('A4'), 0.05)), strike(0.004, 0.016));
  return withLoudness([layers({ sound: puff, gain: 0.6 }, { sound: note, gain: 0.7 })], -26);
}

/** Sound of the turning prize wheel, played at each prize that it passes. */
export function turntable() {
  const pin = struck(0.14, pitch('E6'), [
    [1, 1, 0.012],
    [0.5, 0.8, 0.016],
    [2.7, 0.25, 0.005],
  ]);
  return withLoudness([gain(pin, strike(0.001, 1))], -23);
}
