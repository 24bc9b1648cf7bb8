import { afterEach, expect, test, vi } from 'vitest';
import { loadFonts } from '../../src/engine/text/loadFonts.ts';
import { packFonts } from './fonts.ts';

afterEach(() => vi.unstubAllGlobals());

test('loads each piece of a font file completely, for its own characters', async () => {
  const added: { family: string; data: ArrayBuffer; unicodeRange: string }[] = [];
  class Face {
    constructor(
      readonly family: string,
      readonly data: ArrayBuffer,
      readonly options: { unicodeRange: string },
    ) {}
    load = async () => ({ family: this.family, data: this.data, unicodeRange: this.options.unicodeRange });
  }
  vi.stubGlobal('FontFace', Face);
  vi.stubGlobal('document', { fonts: { add: (face: (typeof added)[0]) => added.push(face) } });
  const file = await packFonts('云霄 A');
  vi.stubGlobal('fetch', async () => new Response(new Uint8Array(file)));
  await loadFonts('game');

  for (const face of added) {
    const font = Buffer.from(face.data);
    expect(font.toString('latin1', 0, 4)).toBe('wOF2');
    expect(font.readUInt32BE(8)).toBe(font.length);
  }
  const rangeOf = (family: string) =>
    added.flatMap((face) => (face.family === family ? face.unicodeRange.split(',') : [])).sort();
  expect(rangeOf('Text')).toEqual(['U+20', 'U+41', 'U+4e91', 'U+9704']);
  expect(rangeOf('Display')).toEqual(['U+4e91', 'U+9704']);
});

test.each([
  ['is missing', async () => new Response('', { status: 404 })],
  ['is broken', async () => new Response(new Uint8Array(8))],
  [
    'takes too long',
    (_: string, { signal }: { signal: AbortSignal }) =>
      new Promise((_, fail) => signal.addEventListener('abort', () => fail(signal.reason))),
  ],
])('lets the game start if the font file %s', async (_, fetch) => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.stubGlobal('fetch', fetch);
  await loadFonts('launch', 30);
  expect(warn).toHaveBeenCalledTimes(1);
  warn.mockRestore();
});
