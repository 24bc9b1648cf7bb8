/**
 * The game's own typefaces. Noto Sans SC comes in dozens of pieces, each for its own characters, and a canvas
 * does not wait for them: so one file holds all pieces that the game needs, and the start waits for that file.
 */

/** For titles and buttons. */
export const DISPLAY_FONT = "Display, Text, 'PingFang SC', 'Microsoft YaHei', 'Noto Sans CJK SC', sans-serif";
/** For everything else; players' names may hold characters that only the system's fonts have. */
export const TEXT_FONT = "Text, 'PingFang SC', 'Microsoft YaHei', 'Noto Sans CJK SC', sans-serif";

/** A font file: the length of the index in 4 bytes (little-endian), the index as JSON, then the pieces. */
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

/** Resolves in any case: without the file the game goes on in the system's fonts. */
export async function loadFonts(set: 'launch' | 'game', timeout = 5000): Promise<void> {
  try {
    const address = `${import.meta.env.BASE_URL}fonts/${set}.bin`;
    const answer = await fetch(address, { signal: AbortSignal.timeout(timeout) });
    if (!answer.ok) throw new Error(`${address}: ${answer.status}`);
    for (const face of await readPieces(await answer.arrayBuffer())) document.fonts.add(face);
  } catch (error) {
    console.warn(`The ${set} fonts are missing, going on with the system's:`, error);
  }
}
