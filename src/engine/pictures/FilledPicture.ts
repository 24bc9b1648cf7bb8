import { Mesh, MeshGeometry, Texture } from 'pixi.js';
import type { Frame } from './Frame.ts';

/**
 * Ways to show a part of a picture. `across` reveals it from left to right, and `around` clockwise from the top.
 * `glint` shows only a slanted band, which moves across the picture from the upper left to the lower right.
 */
export type Filling = 'across' | 'around' | 'glint';

/** Number of corners of the drawn shape. Shapes with fewer corners repeat one of them. */
const POINTS = 7;
const TRIANGLES = [0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6];

/** Draws a part of a picture. */
export class FilledPicture extends Mesh {
  constructor() {
    const geometry = new MeshGeometry({
      positions: new Float32Array(POINTS * 2),
      uvs: new Float32Array(POINTS * 2),
      indices: new Uint32Array(TRIANGLES),
    });
    super({ geometry, texture: Texture.EMPTY });
  }

  /** Fits the picture into a box. `x` and `y` are the box's upper-left corner, with `y` downwards. */
  fit(
    frame: Frame,
    filling: Filling,
    share: number,
    box: { x: number; y: number; width: number; height: number },
  ) {
    this.texture = frame.texture;
    const { bleed, texture } = frame;
    const [scaleX, scaleY] = [box.width / frame.width, box.height / frame.height];
    const shown = texture.trim ?? texture.orig;
    const points = shapes[filling](share, texture.orig);
    const { positions, uvs } = this.geometry;
    points.forEach(([x, y], i) => {
      const shownX = Math.min(Math.max(x, shown.x), shown.x + shown.width);
      const shownY = Math.min(Math.max(y, shown.y), shown.y + shown.height);
      positions[i * 2] = box.x + (shownX - bleed) * scaleX;
      positions[i * 2 + 1] = box.y + (shownY - bleed) * scaleY;
      // texture coordinates refer to the original picture, with its transparent margin
      uvs[i * 2] = shownX / texture.orig.width;
      uvs[i * 2 + 1] = shownY / texture.orig.height;
    });
    this.geometry.getBuffer('aPosition').update();
    this.geometry.getBuffer('aUV').update();
  }
}

interface Size {
  width: number;
  height: number;
}
/** A position in the picture, from its upper-left corner. */
type Place = [x: number, y: number];

function bar(share: number, { width, height }: Size): Place[] {
  const right = width * share;
  const end: Place = [0, height];
  return [[0, 0], [0, 0], [right, 0], [right, height], end, end, end];
}

function sector(share: number, { width, height }: Size): Place[] {
  const [x, y] = [width / 2, height / 2];
  const corner = Math.atan2(width, height) / (2 * Math.PI);
  const corners: [number, Place][] = [
    [corner, [width, 0]],
    [0.5 - corner, [width, height]],
    [0.5 + corner, [0, height]],
    [1 - corner, [0, 0]],
  ];
  const end = onEdge(share, width, height);
  const reached = corners.map(([at, place]) => (at < share ? place : end));
  return [[x, y], [x, 0], ...reached, end];
}

/** Width of the slanted band that `glint` shows, as a share of the picture's width. */
const BREADTH = 0.34;
/** The band of light in `glint` leans to the right by this share of the picture's height. */
const LEAN = 0.5;

function glint(share: number, { width, height }: Size): Place[] {
  const breadth = BREADTH * width;
  const front = share * (width + LEAN * height + breadth);
  const distance = ([x, y]: Place) => x + LEAN * y;
  const whole: Place[] = [
    [0, 0],
    [width, 0],
    [width, height],
    [0, height],
  ];
  const reached = cut(whole, (place) => front - distance(place));
  const lit = cut(reached, (place) => distance(place) - front + breadth);
  return Array.from({ length: POINTS }, (_, i) => lit[i] ?? lit.at(-1) ?? [0, 0]);
}

/** Returns the part of a shape where `inside` is above 0. */
function cut(shape: Place[], inside: (place: Place) => number): Place[] {
  return shape.flatMap((place, i) => {
    const next = shape[(i + 1) % shape.length];
    const [here, there] = [inside(place), inside(next)];
    const kept = here > 0 ? [place] : [];
    if (here > 0 === there > 0) return kept;
    const share = here / (here - there);
    const edge: Place = [place[0] + (next[0] - place[0]) * share, place[1] + (next[1] - place[1]) * share];
    return [...kept, edge];
  });
}

const shapes = { across: bar, around: sector, glint };

/** Returns a point on the edge of the box. `share` goes clockwise from the top: 0.25 is on the right. */
function onEdge(share: number, width: number, height: number): Place {
  const turn = share * 2 * Math.PI;
  const [sin, cos] = [Math.sin(turn), Math.cos(turn)];
  const length = Math.min(width / 2 / Math.abs(sin || 1e-9), height / 2 / Math.abs(cos || 1e-9));
  return [width / 2 + sin * length, height / 2 - cos * length];
}
