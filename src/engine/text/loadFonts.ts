import { host } from '../host.ts';
import { readEarly, readFile } from '../loading/files.ts';
import { measureTexts } from './Label.ts';

/**
 * A font file consists of the length of its index (4 bytes, little-endian), the index as JSON, and these pieces. Noto
 * Sans SC is split into dozens of pieces with different characters. All are loaded together, because a canvas doesn't
 * wait for one that is missing.
 */
export interface FontPiece {
  family: 'Display' | 'Text';
  /** The characters in it, as in CSS `unicode-range`. */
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
 * `launch` has the characters that are needed up to the first loading screen. `rare` has those of long texts and
 * unusual names, which the game doesn't wait for. `game` has all others.
 */
type FontSet = 'launch' | 'game' | 'rare';
const addressOf = (set: FontSet) => `${import.meta.env.BASE_URL}fonts/${set}.bin`;
const loads = new Map<FontSet, Promise<void>>();

async function load(set: FontSet, silence: number) {
  const file = await readFile(addressOf(set), undefined, silence);
  await host.addTypefaces(readPieces(await file.arrayBuffer()));
  measureTexts();
}

/**
 * Loads fonts. Never rejects: if the file is missing, or no data arrives for `silence` milliseconds, the game uses the
 * system's fonts. The next call tries again.
 */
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

/** Loads the rare characters when nothing else is loading, if they are still wanted then. */
export async function loadRareFonts(isWanted: () => boolean) {
  const isMissing = () => !loads.has('rare') && isWanted();
  await readEarly(addressOf('rare'), isMissing);
  if (isMissing()) await loadFonts('rare');
}
