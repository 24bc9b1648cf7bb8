import { host } from '../host.ts';
import { readEarly, readFile } from '../loading/files.ts';
import { measureTexts } from './Label.ts';

/**
 * A piece of a typeface, as listed in the index of a font file. The file begins with the length of that index (4 bytes,
 * little-endian), followed by the index as JSON and by all pieces.
 */
export interface FontPiece {
  family: 'Display' | 'Text';
  /** The characters in this piece, written as in CSS `unicode-range`. */
  range: string;
  length: number;
}

function readPieces(file: ArrayBuffer) {
  const start = 4 + new DataView(file).getUint32(0, true);
  const pieces: FontPiece[] = JSON.parse(new TextDecoder().decode(file.slice(4, start)));
  let end = start;
  return pieces.map(({ family, range, length }) => {
    end += length;
    return { family, range, file: file.slice(end - length, end) };
  });
}

/**
 * The font files. `launch` has the characters for the start, up to the first loading screen. `rare` is for long texts
 * and unusual names. `game` has all others.
 */
type FontSet = 'launch' | 'game' | 'rare';
const addressOf = (set: FontSet) => `${import.meta.env.BASE_URL}fonts/${set}.bin`;
const loads = new Map<FontSet, Promise<void>>();

async function load(set: FontSet, silence: number) {
  const file = await readFile(addressOf(set), undefined, silence);
  await host.addTypefaces(readPieces(await file.arrayBuffer()));
  measureTexts();
}

/** Loads a font file. If no data arrives for `silence` milliseconds, the game uses the system's fonts. */
export function loadFonts(set: FontSet, silence = 5000): Promise<void> {
  const begun = loads.get(set);
  if (begun) return begun;
  const begins = load(set, silence).catch((error) => {
    loads.delete(set);
    console.warn(`The ${set} fonts could not be loaded. Using the system's fonts instead:`, error);
  });
  loads.set(set, begins);
  return begins;
}

/** Waits until nothing else is loading, then loads the font file `rare` if `isWanted` still returns true. */
export async function loadRareFonts(isWanted: () => boolean) {
  const isMissing = () => !loads.has('rare') && isWanted();
  await readEarly(addressOf('rare'), isMissing);
  if (isMissing()) await loadFonts('rare');
}
