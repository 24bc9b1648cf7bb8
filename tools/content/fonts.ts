/** Writes the fonts in generated/fonts/: two typefaces, reduced to the characters that the game shows. */

import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { pathToFileURL } from 'node:url';
import subsetFont from 'subset-font';
import type { FontPiece } from '../../src/engine/text/loadFonts.ts';

const FOLDER = 'generated/fonts';
/**
 * Holds a hash for each font file, made from its inputs. A font file is built again only if its inputs have changed.
 */
const CACHE = '.cache/fonts';
const GAME_TEXTS = ['index.html', 'gallery.html', 'gallery', 'resources', 'rules', 'server', 'src'];
/**
 * Files with texts that players can see before the first loading screen. The letters in these files are loaded first.
 */
const LAUNCH_TEXTS = [
  ...['index.html', 'src/app', 'src/platform', 'src/network/KyNetSender.ts', 'src/network/states'],
  ...['DuDoreingCommonBoxLogic.ts', 'LoadingPanel.ts', 'frames'].map((name) => `src/game/widgets/${name}`),
  'src/game/hall/KyLoginPanelLogic.ts',
  'resources/LocalRes/LocalPrefab/local_choose_login_node.ts',
  'resources/prefab/FishingLogin',
  ...['Box', 'Mask', 'Server'].map((name) => `resources/prefab/FishingCommon/fishing_common${name}_panel.ts`),
  'resources/prefab/FishingWorld/fishing_common_notice_panel.ts',
];

/**
 * Files with texts that players hardly ever see in their first minute. Characters that occur only there are loaded
 * later.
 */
const RARE_TEXTS = [
  ...['gallery', 'gallery.html', 'src/game/shelf'],
  ...['notice', 'text'].map((name) => `resources/config/dicJson/${name}.json`),
];

const TYPEFACES = [
  { family: 'Display', package: '@fontsource/zcool-kuaile', file: 'zcool-kuaile-*-400-normal' },
  { family: 'Text', package: '@fontsource-variable/noto-sans-sc', file: 'noto-sans-sc-*-wght-normal' },
] as const;

/** Parts of a font for vertical writing, and for letters that the game doesn't use. */
const UNUSED_TABLES = ['BASE', 'GDEF', 'GSUB', 'STAT', 'VVAR', 'vhea', 'vmtx'];

const between = (first: number, last: number) =>
  String.fromCodePoint(...Array.from({ length: last - first + 1 }, (_, i) => first + i));
/** Letters, digits and signs, and the "…" at the end of texts that were cut off. */
const BASIC_CHARACTERS = `${between(0x20, 0x7e)}…`;
/** Punctuation that players and the server may use, even if it doesn't occur in the code. */
const PUNCTUATION = `·×÷°¥—–…‘’“”、。〈〉《》「」『』【】￥`;
/** Wide forms of Latin letters, digits and signs, which names and texts rarely contain. */
const FULL_WIDTH_CHARACTERS = between(0xff01, 0xff5e);

function textFiles(path: string): string[] {
  if (statSync(path).isDirectory()) return readdirSync(path).flatMap((name) => textFiles(`${path}/${name}`));
  return /(?<!\.test)\.(ts|json|csv|html)$/.test(path) ? [path] : [];
}

/** Returns each character once, in a fixed order. */
function charactersOf(texts: string[]) {
  return [...new Set(texts.join(''))]
    .filter((character) => character >= ' ')
    .sort()
    .join('');
}

function codesOf(range: string) {
  return range.split(',').flatMap((part) => {
    const [first, last = first] = part.replace('U+', '').split('-');
    return Array.from(between(Number.parseInt(first, 16), Number.parseInt(last, 16)));
  });
}

function table(font: Buffer, name: string) {
  const entry = font.indexOf(name);
  const start = font.readUInt32BE(entry + 8);
  return font.subarray(start, start + font.readUInt32BE(entry + 12));
}

async function cutTypeface(typeface: (typeof TYPEFACES)[number], characters: string) {
  const folder = `node_modules/${typeface.package}`;
  const ranges: Record<string, string> = JSON.parse(readFileSync(`${folder}/unicode.json`, 'utf8'));
  const wanted = new Set(characters);
  const pieces: { about: FontPiece; data: Buffer }[] = [];
  // If a character is in two pieces of the typeface, the later piece is used, as in CSS.
  for (const [name, range] of Object.entries(ranges).reverse()) {
    const found = codesOf(range).filter((character) => wanted.delete(character));
    if (found.length === 0) continue;
    const file = `${folder}/files/${typeface.file.replace('*', name.replace(/[[\]]/g, ''))}.woff2`;
    const characters = found.join('');
    const font = await subsetFont(readFileSync(file), characters, {
      targetFormat: 'truetype',
      dropTables: UNUSED_TABLES,
    });
    // Browsers refuse fonts without visible characters.
    if (table(font, 'glyf').length < 2) continue;
    // Deletes the license texts, because LICENSE.txt contains them.
    table(font, 'name').fill(0);
    const data = await subsetFont(font, characters, { targetFormat: 'woff2' });
    const cutRange = found.map((character) => `U+${character.codePointAt(0)?.toString(16)}`).join();
    pieces.push({ about: { family: typeface.family, range: cutRange, length: data.length }, data });
  }
  return pieces;
}

/** In the titles' typeface, digits are slanted, Latin letters are hard to read, and currency signs are too small. */
const NEVER_IN_TITLES = /[0-9A-Za-z¥￥]/g;

/** Returns a file with these characters in both typefaces, in the format that `loadFonts` reads. */
export async function packFonts(characters: string) {
  const sets = { Display: characters.replace(NEVER_IN_TITLES, ''), Text: characters };
  const cuts = TYPEFACES.map((typeface) => cutTypeface(typeface, sets[typeface.family]));
  const pieces = (await Promise.all(cuts)).flat();
  const index = Buffer.from(JSON.stringify(pieces.map((piece) => piece.about)));
  const length = Buffer.alloc(4);
  length.writeUInt32LE(index.length);
  return Buffer.concat([length, index, ...pieces.map((piece) => piece.data)]);
}

/** Writes the fonts whose characters have changed. Returns the names of all files. */
export async function buildFonts(log: (line: string) => void) {
  const read = (names: string[]) => names.map((name) => readFileSync(name, 'utf8'));
  const rareFiles = RARE_TEXTS.flatMap(textFiles);
  const files = GAME_TEXTS.flatMap(textFiles).filter((file) => !rareFiles.includes(file));
  const launch = charactersOf([BASIC_CHARACTERS, ...read(LAUNCH_TEXTS.flatMap(textFiles))]);
  const game = charactersOf([PUNCTUATION, ...read(files)]);
  const rare = charactersOf([FULL_WIDTH_CHARACTERS, ...read(rareFiles)]);
  const without = (others: string, characters: string) =>
    [...characters].filter((character) => !others.includes(character)).join('');
  const sets = { launch, game: without(launch, game), rare: without(launch + game, rare) };
  const licences = read(TYPEFACES.map((typeface) => `node_modules/${typeface.package}/LICENSE`));
  const packages = ['subset-font', ...TYPEFACES.map((typeface) => typeface.package)];
  const maker = read([import.meta.filename, ...packages.map((name) => `node_modules/${name}/package.json`)]);
  mkdirSync(FOLDER, { recursive: true });
  mkdirSync(CACHE, { recursive: true });
  for (const [name, characters] of Object.entries(sets)) {
    const source = createHash('sha256').update(maker.join()).update(characters).digest('hex');
    const [file, built] = [`${FOLDER}/${name}.bin`, `${CACHE}/${name}`];
    if (existsSync(file) && existsSync(built) && readFileSync(built, 'utf8') === source) continue;
    const data = await packFonts(characters);
    writeFileSync(file, data);
    writeFileSync(`${FOLDER}/LICENSE.txt`, licences.join('\n'));
    writeFileSync(built, source);
    log(`fonts: ${name}, ${[...characters].length} characters, ${Math.round(data.length / 1024)} KB`);
  }
  return ['LICENSE.txt', ...Object.keys(sets).map((name) => `${name}.bin`)];
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) await buildFonts(console.log);
