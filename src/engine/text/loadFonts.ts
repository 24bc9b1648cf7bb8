import { readFile } from '../loading/files.ts';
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

async function readPieces(file: ArrayBuffer) {
  const start = 4 + new DataView(file).getUint32(0, true);
  const pieces: FontPiece[] = JSON.parse(new TextDecoder().decode(file.slice(4, start)));
  let end = start;
  const faces = pieces.map(({ family, range, length }) => {
    end += length;
    // Display has one weight. It is declared for all, or the browser would thicken it by itself.
    const options = { unicodeRange: range, weight: '100 900' };
    return new FontFace(family, file.slice(end - length, end), options).load();
  });
  return Promise.all(faces);
}

/** `launch` has the letters of all that can be read up to the first loading screen, `game` the others. */
type FontSet = 'launch' | 'game';
const loads = new Map<FontSet, Promise<void>>();

async function load(set: FontSet, silence: number) {
  const file = await readFile(`${import.meta.env.BASE_URL}fonts/${set}.bin`, undefined, silence);
  for (const face of await readPieces(await file.arrayBuffer())) document.fonts.add(face);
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
