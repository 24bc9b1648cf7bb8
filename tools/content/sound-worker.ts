/**
 * Generates the sounds named in the arguments, writes them as MP3 files, and reports where each sound starts and ends
 * in its file.
 */

import { writeFileSync } from 'node:fs';
import { Mp3Encoder } from '@breezystack/lamejs';
import { effects, music } from '../../sound/index.ts';
import { cut } from '../../sound/kit/cut.ts';
import { RATE, type Signal } from '../../sound/kit/signal.ts';
import { onsetOf } from '../../src/engine/sound/onsetOf.ts';
import type { SoundIndex } from './sounds.ts';

/** Number of silent samples that encoder and decoder add at the start of a file. */
const ENCODER_DELAY = 1105;
/** Seconds of silence at the start of each file. Must be a whole number of samples at all usual sampling rates. */
const CLIP_START = 0.05;
/** Seconds until a tune repeats its chords. */
const CHORDS_SECONDS = 32;

const [folder, ...names] = process.argv.slice(2);

function write(name: string, channels: Signal[], place: SoundIndex[string]) {
  const before = CLIP_START * RATE - ENCODER_DELAY;
  const [left, right] = channels.map((channel) => {
    const whole = new Int16Array(before + channel.length + CLIP_START * RATE);
    for (const [i, sample] of channel.entries()) whole[before + i] = Math.round(sample * 32767);
    return whole;
  });
  const encoder = new Mp3Encoder(channels.length, RATE, channels.length === 2 ? 80 : 64);
  const parts = [encoder.encodeBuffer(left, right), encoder.flush()];
  writeFileSync(`${folder}/${name}.mp3`, Buffer.concat(parts.map((part) => new Uint8Array(part))));
  process.send?.([name, place]);
}

function writeMusic(name: string) {
  const channels = music[name]();
  const seconds = channels[0].length / RATE;
  const count = 2 * Math.ceil(seconds / CHORDS_SECONDS);
  const pieces = channels.map((channel) => cut(channel, count));
  const nameOf = (piece: number) => (piece > 0 ? `${name}_${piece + 1}` : name);
  for (let i = 0; i < count; i++) {
    const next = i + 1 < count ? nameOf(i + 1) : undefined;
    const place = { start: 0, end: seconds / count, next };
    write(
      nameOf(i),
      pieces.map((channel) => channel[i]),
      place,
    );
  }
}

function writeEffect(name: string) {
  const [samples] = effects[name]();
  const onset = CLIP_START + onsetOf(samples, RATE);
  write(name, [samples], { start: CLIP_START, end: CLIP_START + samples.length / RATE, onset });
}

for (const name of names) (name in music ? writeMusic : writeEffect)(name);
