import { highpass } from './filters.ts';
import { RATE, type Signal } from './signal.ts';

const BLOCK = RATE / 20;

/**
 * How loud a clip is to the ear, in decibels below full scale: deep notes count less, and so do its silent
 * moments; a short click is as loud as its body.
 */
export function loudness(...channels: Signal[]): number {
  const heard = channels.map((channel) => highpass(channel, 120));
  const blocks: number[] = [];
  for (let start = 0; start < heard[0].length; start += BLOCK) {
    let power = 0;
    for (const channel of heard) {
      for (const sample of channel.subarray(start, start + BLOCK)) power += sample * sample;
    }
    blocks.push(power / BLOCK / channels.length);
  }
  const loudest = Math.max(...blocks);
  const counted = blocks.filter((power) => power > loudest / 30);
  return 10 * Math.log10(counted.reduce((sum, power) => sum + power, 0) / counted.length);
}

/** Peaks above this bend over softly instead of clipping. */
const KNEE = 0.6;
const CEILING = 0.85;

function soften(sample: number) {
  const over = Math.abs(sample) - KNEE;
  if (over <= 0) return sample;
  return Math.sign(sample) * (KNEE + (CEILING - KNEE) * Math.tanh(over / (CEILING - KNEE)));
}

/** Brings a clip to the given loudness. */
export function withLoudness(channels: Signal[], decibels: number): Signal[] {
  const factor = 10 ** ((decibels - loudness(...channels)) / 20);
  return channels.map((channel) => channel.map((sample) => soften(sample * factor)));
}
