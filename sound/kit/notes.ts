const STEPS: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

/** Number of a note in half-tones, 69 for A4: "C5", "F#4", "Bb3". */
export function noteNumber(name: string) {
  const [, letter, sign, octave] = /^([A-G])([#b]?)(\d)$/.exec(name) ?? [];
  if (!letter) throw new Error(`no note: ${name}`);
  return STEPS[letter] + (sign === '#' ? 1 : sign === 'b' ? -1 : 0) + 12 * (Number(octave) + 1);
}

export const pitchOf = (note: number) => 440 * 2 ** ((note - 69) / 12);
/** Hertz of a named note. */
export const pitch = (name: string) => pitchOf(noteNumber(name));

export interface Note {
  /** Place and length in eighths. */
  at: number;
  length: number;
  note: number;
  /** 0 to 1. */
  force: number;
}

/** Notes as text: "E5:2 G5 - | ..." with lengths in eighths, "-" for silence, and 8 eighths between bars. */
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
    if (place !== 8) throw new Error(`bar ${index + 1} has ${place} eighths: ${bar}`);
  });
  return notes;
}

/** The same notes an octave lower. */
export const octaveLower = (notes: Note[]) => notes.map((note) => ({ ...note, note: note.note - 12 }));

/** Six notes of a chord ("C", "Am", "E5" without a third) upwards from `lowest`, or from the first root there. */
export function chordNotes(name: string, lowest: number, fromRoot = false): number[] {
  const [, letter, kind] = /^([A-G][#b]?)(m|5|)$/.exec(name) ?? [];
  if (!letter) throw new Error(`no chord: ${name}`);
  const root = noteNumber(`${letter}0`);
  if (fromRoot) return chordNotes(name, lowest + ((((root - lowest) % 12) + 12) % 12));
  const intervals = kind === '5' ? [0, 7] : [0, kind === 'm' ? 3 : 4, 7];
  const classes = intervals.map((interval) => (root + interval) % 12);
  const notes: number[] = [];
  for (let note = lowest; notes.length < 6; note++) if (classes.includes(note % 12)) notes.push(note);
  return notes;
}
