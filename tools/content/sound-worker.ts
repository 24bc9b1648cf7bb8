/** Plays and encodes the clips named when it is started, and says where each begins and ends in its file. */

import { writeFileSync } from 'node:fs';
import { Mp3Encoder } from '@breezystack/lamejs';
import { effects, music } from '../../sound/index.ts';
import { RATE, type Signal } from '../../sound/kit/signal.ts';
import { onsetOf } from '../../src/engine/sound/onsetOf.ts';

/** Encoder and decoder together put this many samples of silence before a clip. */
const DELAY = 1105;
/** Where an effect begins, in seconds: past the delay, and on a whole sample at every usual rate. */
const START = 0.05;
/** Music begins later: by then the encoder has settled. */
const MUSIC_START = 0.2;
/** Samples that are encoded together. A loop of whole frames comes out the same at both sides of its seam. */
const FRAME = 1152;

/**
 * Music goes on beyond both ends as it does in the loop: the encoder hears no break at the seam, and a browser
 * that counts the delay otherwise still finds a whole loop between the two points.
 */
function withMargins(samples: Signal, start: number, loop: boolean) {
  const before = start * RATE - DELAY;
  const whole = new Int16Array(before + samples.length + start * RATE);
  for (let i = 0; i < whole.length; i++) {
    const place = i - before;
    const sample = loop ? samples.at(place % samples.length) : samples[place];
    whole[i] = Math.round((sample ?? 0) * 32767);
  }
  return whole;
}

const [folder, ...names] = process.argv.slice(2);
for (const name of names) {
  const loop = name in music;
  const channels = (loop ? music : effects)[name]();
  if (loop && channels[0].length % FRAME) throw new Error(`${name} would click at its seam`);
  const start = loop ? MUSIC_START : START;
  const [left, right] = channels.map((channel) => withMargins(channel, start, loop));
  const encoder = new Mp3Encoder(channels.length, RATE, channels.length === 2 ? 80 : 64);
  const parts = [encoder.encodeBuffer(left, right), encoder.flush()];
  writeFileSync(`${folder}/${name}.mp3`, Buffer.concat(parts.map((part) => new Uint8Array(part))));
  const onset = loop ? undefined : start + onsetOf(channels[0], RATE);
  process.send?.([name, { start, end: start + channels[0].length / RATE, onset }]);
}
