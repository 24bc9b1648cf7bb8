import { seededRandom } from '../math/index.ts';
import type { Instrument } from './instruments.ts';
import { highpass } from './kit/filters.ts';
import { loudness, withLoudness } from './kit/loudness.ts';
import { chordNotes, type Note, pitchOf } from './kit/notes.ts';
import { reverb } from './kit/reverb.ts';
import { processLoop, RATE, type Signal } from './kit/signal.ts';

export interface PartOptions {
  /** Loudness compared with the tune, in decibels. Below 0 is softer. */
  level?: number;
  /** Position between left (-1) and right (1). */
  pan?: number;
  /** Strength of the reverb, from 0 to 1. */
  reverb?: number;
  /** Bars in which the part is heard, such as "1-16 25-32". */
  bars?: string;
}

function barsIn(text: string): (bar: number) => boolean {
  const ranges = text.split(' ').map((range) => range.split('-').map(Number));
  return (bar) => ranges.some(([first, last]) => bar >= first && bar <= last);
}

/**
 * Music that repeats forever. Each bar has four beats and one chord. All chords are played `rounds` times, then the
 * music starts again.
 */
export class Song {
  readonly #beat: number;
  readonly #rounds: number;
  readonly #chords: string[];
  readonly #length: number;
  readonly #direct: Signal[];
  readonly #echoes: Signal[];
  readonly #random = seededRandom(1);

  /** `beat` is the length of a beat in seconds. */
  constructor(beat: number, chords: string, rounds = 1) {
    this.#beat = beat;
    this.#rounds = rounds;
    this.#chords = chords.split(/[\s|]+/);
    this.#length = Math.round(rounds * this.#chords.length * 4 * beat * RATE);
    const silence = () => new Float32Array(this.#length);
    this.#direct = [silence(), silence()];
    this.#echoes = [silence(), silence()];
  }

  /**
   * Returns an accompaniment from a pattern such as "1.2. | 1.3-". The numbers are notes of the bar's chord. "-" holds
   * a note, and "." is silence.
   */
  figure(text: string, lowest: number, fromRoot = false): Note[] {
    const bars = text.split('|').map((bar) => bar.replace(/\s/g, ''));
    return this.#chords.flatMap((chord, index) => {
      const bar = bars[index % bars.length];
      const step = 8 / bar.length;
      const notes = chordNotes(chord, lowest, fromRoot);
      return Array.from(bar.matchAll(/(\d)(-*)/g), ({ 0: sign, 1: degree, index: place }) => ({
        at: index * 8 + place * step,
        length: sign.length * step,
        note: notes[Number(degree) - 1],
        force: (place * step) % 4 === 0 ? 1 : 0.75,
      }));
    });
  }

  /** Returns a rhythm from a pattern such as "X.x.": "X" is a strong stroke, "x" a soft one, and "." silence. */
  rhythm(text: string): Note[] {
    const bars = text.split('|').map((bar) => bar.replace(/\s/g, ''));
    return this.#chords.flatMap((_, index) => {
      const bar = bars[index % bars.length];
      const step = 8 / bar.length;
      return Array.from(bar.matchAll(/x/gi), ({ 0: sign, index: place }) => ({
        at: index * 8 + place * step,
        length: step,
        note: 60,
        force: sign === 'X' ? 1 : 0.5,
      }));
    });
  }

  /** Returns a lower second voice for the long notes of a tune. */
  secondVoice(tune: Note[]): Note[] {
    return tune
      .filter((note) => note.length > 1)
      .map((note) => {
        const chord = chordNotes(this.#chords[Math.floor(note.at / 8) % this.#chords.length], note.note - 12);
        return { ...note, note: Math.max(...chord.filter((candidate) => candidate <= note.note - 3)) };
      });
  }

  play(
    instrument: Instrument,
    notes: Note[],
    { level = 0, pan = 0, reverb = 0.25, bars = '1-99' }: PartOptions = {},
  ) {
    const isHeard = barsIn(bars);
    const round = this.#chords.length * 8;
    const all = Array.from({ length: this.#rounds }, (_, i) =>
      notes.map((note) => ({ ...note, at: note.at + i * round })),
    );
    const part = new Float32Array(this.#length);
    const known = new Map<string, Signal>();
    for (const { at, length, note, force } of all.flat()) {
      if (!isHeard(Math.floor(at / 8) + 1)) continue;
      const key = `${note} ${length} ${force}`;
      const sound = known.get(key) ?? instrument(pitchOf(note), (length * this.#beat) / 2, force);
      known.set(key, sound);
      // like a musician, plays each note slightly late and not always equally loud
      const start = Math.round((at * this.#beat * RATE) / 2 + this.#random.between(0, 0.006) * RATE);
      const strength = force * this.#random.between(0.9, 1);
      for (let i = 0; i < sound.length; i++) part[(start + i) % this.#length] += sound[i] * strength;
    }
    const strength = 10 ** ((level - loudness(part)) / 20);
    [1 - pan, 1 + pan].forEach((share, ear) => {
      const [direct, echoes] = [this.#direct[ear], this.#echoes[ear]];
      const heard = strength * Math.sqrt(share / 2);
      for (let i = 0; i < part.length; i++) {
        direct[i] += part[i] * heard;
        echoes[i] += part[i] * heard * reverb;
      }
    });
  }

  finish(decibels: number): Signal[] {
    const ears = this.#direct.map((direct, ear) => {
      const answer = processLoop(this.#echoes[ear], (samples) => reverb(samples, 0.82, ear));
      return processLoop(
        direct.map((sample, i) => sample + answer[i]),
        (samples) => highpass(samples, 45),
      );
    });
    return withLoudness(ears, decibels);
  }
}
