import { highpass } from './filters.ts';
import { RATE, type Signal } from './signal.ts';

const BLOCK = RATE / 20;

/** Returns how loud a clip sounds, in decibels, where 0 is about the maximum. Ignores quiet parts. */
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

/** Samples above this value are reduced, so that none exceeds `CEILING`. */
const KNEE = 0.6;
const CEILING = 0.85;

function soften(sample: number) {
  const over = Math.abs(sample) - KNEE;
  if (over <= 0) return sample;
  return Math.sign(sample) * (KNEE + (CEILING - KNEE) * Math.tanh(over / (CEILING - KNEE)));
}

export function withLoudness(channels: Signal[], decibels: number): Signal[] {
  const factor = 10 ** ((decibels - loudness(...channels)) / 20);
  return channels.map((channel) => channel.map((sample) => soften(sample * factor)));
}
