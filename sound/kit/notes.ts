const STEPS: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

/** Returns the MIDI number of a note such as "C5", "F#4" or "Bb3". "A4" is 69, and each semitone adds 1. */
export function noteNumber(name: string) {
  const [, letter, sign, octave] = /^([A-G])([#b]?)(\d)$/.exec(name) ?? [];
  if (!letter) throw new Error(`not a note: ${name}`);
  return STEPS[letter] + (sign === '#' ? 1 : sign === 'b' ? -1 : 0) + 12 * (Number(octave) + 1);
}

export const pitchOf = (note: number) => 440 * 2 ** ((note - 69) / 12);
/** Returns the frequency of a named note in hertz. */
export const pitch = (name: string) => pitchOf(noteNumber(name));

export interface Note {
  /** Start of the note. `at` and `length` are in eighth notes. */
  at: number;
  length: number;
  note: number;
  /** How hard the note is struck or blown, from 0 to 1. */
  force: number;
}

/**
 * Reads notes from text such as "E5:2 G5 - | ...". The number after the colon is the length in eighth notes, 1 by
 * default. "-" is silence, and "|" separates bars of 8 eighth notes.
 */
export function melody(text: string): Note[] {
  const notes: Note[] = [];
  text.split('|').forEach((bar, index) => {
    let place = 0;
    for (const item of bar.trim().split(/\s+/)) {
      const [name, length = '1'] = item.split(':');
      const at = index * 8 + place;
      if (name !== '-') {
        notes.push({ at, length: Number(length), note: noteNumber(name), force: place % 4 ? 0.8 : 1 });
      }
      place += Number(length);
    }
    if (place !== 8) throw new Error(`bar ${index + 1} has ${place} eighths instead of 8: ${bar}`);
  });
  return notes;
}

export const octaveLower = (notes: Note[]) => notes.map((note) => ({ ...note, note: note.note - 12 }));

/**
 * Returns the first six notes of a chord from `lowest` upwards. With `fromRoot`, the first one is the chord's root.
 * Chords are named like "C" (major), "Am" (minor) and "E5" (without a third).
 */
export function chordNotes(name: string, lowest: number, fromRoot = false): number[] {
  const [, letter, kind] = /^([A-G][#b]?)(m|5|)$/.exec(name) ?? [];
  if (!letter) throw new Error(`not a chord: ${name}`);
  const root = noteNumber(`${letter}0`);
  if (fromRoot) return chordNotes(name, lowest + ((((root - lowest) % 12) + 12) % 12));
  const intervals = kind === '5' ? [0, 7] : [0, kind === 'm' ? 3 : 4, 7];
  const classes = intervals.map((interval) => (root + interval) % 12);
  const notes: number[] = [];
  for (let note = lowest; notes.length < 6; note++) if (classes.includes(note % 12)) notes.push(note);
  return notes;
}
