import { host } from '../host.ts';
import { readEarly, readFile } from '../loading/files.ts';
import { measureTexts } from './Label.ts';

/**
 * A font file: the length of the index in 4 bytes (little-endian), the index as JSON, then the pieces. Noto Sans SC
 * comes in dozens of pieces, each for its own characters, and a canvas does not wait for them.
 */
export interface FontPiece {
  family: 'Display' | 'Text';
  /** The characters in it, as in CSS. */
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
 * `launch` has the letters of all that can be read up to the first loading screen, `rare` those of long texts and odd
 * names, for which nobody waits, and `game` the others.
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
 * Resolves in any case: when the file is missing, or nothing of it has come for so many milliseconds, the game goes on
 * in the system's fonts. The next call tries again.
 */
export function loadFonts(set: FontSet, silence = 5000): Promise<void> {
  const begun = loads.get(set);
  if (begun) return begun;
  const begins = load(set, silence).catch((error) => {
    loads.delete(set);
    console.warn(`The ${set} fonts are missing, going on with the system's:`, error);
  });
  loads.set(set, begins);
  return begins;
}

/** Brings the rare ones when the line is free, if they are still wanted then. */
export async function loadRareFonts(isWanted: () => boolean) {
  const isMissing = () => !loads.has('rare') && isWanted();
  await readEarly(addressOf('rare'), isMissing);
  if (isMissing()) await loadFonts('rare');
}
