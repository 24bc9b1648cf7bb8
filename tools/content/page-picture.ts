/**
 * Puts a small launch picture into the page itself, so that it is visible before any script runs. Later, the game draws
 * a sharp one in the same place.
 */

import type { Plugin } from 'vite';
import { TITLE_PLACE } from '../../src/app/titlePlace.ts';
import { SCALE } from './picture-table.ts';

const DESIGN = { width: 750, height: 1334 };

/**
 * Parts of the launch picture. `size` is their resolution, as a share of the original. `place` is their distance above
 * the screen's center, as a share of the screen's height.
 */
const parts = [
  { name: 'sky', size: 0.5, place: 0 },
  { name: 'plane', size: 0.8, place: 0 },
  { name: 'title', size: 0.8, place: TITLE_PLACE },
];

async function image({ name, size, place }: (typeof parts)[number]) {
  const { default: sharp } = await import('sharp');
  const picture = sharp(`generated/resources/launch/${name}.webp`);
  const width = (await picture.metadata()).width / SCALE;
  const small = await picture
    .resize(Math.round(width * size))
    .webp({ quality: 70, alphaQuality: 60, effort: 6 })
    .toBuffer();
  const [wide, high] = [DESIGN.width, DESIGN.height].map((side) => ((100 * width) / side).toFixed(2));
  // browsers that don't know "dvh" use the size in "vh"
  const sizes = ['vh', 'dvh'].map((unit) => `width:min(${wide}vw,${high}${unit})`).join(';');
  const style = name === 'sky' ? 'width:100%;height:100%;object-fit:cover' : sizes;
  const top = `top:${(100 * (0.5 - place)).toFixed(1)}%`;
  return `<img alt="" decoding="sync" style="${top};${style}" src="data:image/webp;base64,${small.toString('base64')}">`;
}

/** Replaces `<!--picture-->` in the page with the launch picture. */
export const pagePicture = (): Plugin => ({
  name: 'page-picture',
  transformIndexHtml: async (html) =>
    html.includes('<!--picture-->')
      ? html.replace('<!--picture-->', (await Promise.all(parts.map(image))).join(''))
      : html,
});
