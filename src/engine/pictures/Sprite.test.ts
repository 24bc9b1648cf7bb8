import { type Mesh, type MeshGeometry, Rectangle, Texture, TextureSource } from 'pixi.js';
import { beforeEach, expect, test } from 'vitest';
import { Frame, SceneNode, Sprite, world } from '../index.ts';

const source = new TextureSource({ width: 500, height: 500 });
const frame = (width: number, height: number, trim?: Rectangle, bleed?: number) =>
  new Frame('', new Texture({ source, frame: new Rectangle(0, 0, width, height), trim }), bleed);

const button = frame(116, 66, undefined, 8);
const coin = frame(60, 60, new Rectangle(10, 20, 30, 40));

let node: SceneNode;
beforeEach(() => {
  node = new SceneNode();
});
const sizeOf = () => [node.width, node.height];

test('gives the node the size of the picture without its bleed, until other code sets the size', () => {
  const sprite = node.addComponent(new Sprite(button));
  expect(sizeOf()).toEqual([100, 50]);
  sprite.frame = coin;
  expect(sizeOf()).toEqual([60, 60]);
  sprite.sizing = 'trimmed';
  expect(sizeOf()).toEqual([30, 40]);
  node.setSize(200, 100);
  sprite.frame = button;
  expect(sizeOf()).toEqual([200, 100]);
  sprite.frame = null;
  expect(sizeOf()).toEqual([200, 100]);
});

test('draws the right part of the atlas for a trimmed picture', () => {
  node.addComponent(new Sprite(coin, { kind: 'across' }));
  const { texture, geometry } = node.container.children[0] as Mesh<MeshGeometry>;
  const places = [...texture.textureMatrix.multiplyUvs(geometry.uvs, new Float32Array(geometry.uvs.length))];
  const { x, y, width, height } = coin.texture.frame;
  const [across, down] = [0, 1].map((axis) =>
    places.filter((_, i) => i % 2 === axis).map((place) => place * 500),
  );
  const edges = [across, down].flatMap((all) => [Math.min(...all), Math.max(...all)]);
  expect(edges.map(Math.round)).toEqual([x, x + width, y, y + height]);
});

test.each(['simple', 'sliced', 'wide', 'across', 'around'] as const)(
  'draws the bleed of a picture of kind "%s" outside of the box',
  (kind) => {
    node.setSize(200, 50);
    node.setAnchor(0, 1);
    node.addComponent(new Sprite(button, { kind }));
    world.root.addChild(node);
    const { minX, minY, maxX, maxY } = node.container.getLocalBounds();
    const bleed = kind === 'sliced' ? 8 : 16;
    expect([minX, minY, maxX, maxY].map(Math.round)).toEqual([-bleed, -8, 200 + bleed, 58]);
    node.destroy();
    world.step(0);
  },
);

test('leaves out the empty squares of a wide picture', () => {
  const { texture } = frame(90, 60);
  node.addComponent(new Sprite(new Frame('', texture, 0, ['# #', '## ']), { kind: 'wide' }));
  const { positions, uvs, indices } = (node.container.children[0] as Mesh<MeshGeometry>).geometry;
  const corners = [...indices].map((i) => [positions[2 * i], positions[2 * i + 1]]);
  const squares = [0, 6, 12, 18].map((first) => corners[first]);
  expect([squares, indices.length]).toEqual([
    [
      [0, 0],
      [60, 0],
      [0, 30],
      [30, 30],
    ],
    24,
  ]);
  expect([uvs.at(-2), uvs.at(-1)].map((place) => Math.round((place ?? 0) * 500))).toEqual([90, 60]);
});

test('removes the listeners that wide pictures add to their atlas', () => {
  const others = source.listenerCount('change');
  const sprites = [0, 1].map(() => node.addComponent(new Sprite(button, { kind: 'wide' })));
  world.root.addChild(node);
  expect(source.listenerCount('change')).toBe(others + 2);
  sprites[0].kind = 'simple';
  node.destroy();
  world.step(0);
  expect(source.listenerCount('change')).toBe(others);
  // setting the picture of a destroyed sprite must not throw
  sprites[1].frame = coin;
});

test('moves a glint across the picture, and hides it at the start and at the end', () => {
  const sprite = node.addComponent(new Sprite(frame(60, 60)));
  sprite.kind = 'glint';
  const { geometry } = node.container.children[0] as Mesh<MeshGeometry>;
  const seen = [0, 0.25, 0.5, 0.75, 1].map((share) => {
    sprite.filled = share;
    const places = Array.from({ length: 7 }, (_, i) => [...geometry.positions.slice(2 * i, 2 * i + 2)]);
    const doubled = places.map(([x, y], i) => {
      const [nextX, nextY] = places[(i + 1) % 7];
      return x * nextY - nextX * y;
    });
    const sum = (values: number[]) => values.reduce((all, value) => all + value, 0);
    return { part: sum(doubled) / 2 / 60 ** 2, middle: sum(places.map(([x]) => x)) / 7 };
  });
  expect([seen[0].part, seen[4].part]).toEqual([0, 0]);
  const under = seen.slice(1, 4);
  expect(under.every(({ part }) => part > 0.15 && part < 0.4)).toBe(true);
  expect(under.map(({ middle }) => middle)).toEqual(under.map(({ middle }) => middle).sort((a, b) => a - b));
});
