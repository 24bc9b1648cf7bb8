import { beforeEach, expect, it } from 'vitest';
import { files, SceneNode, Sprite, world } from '../../engine/index.ts';
import { PlayerPicture } from './PlayerPicture.ts';
import { remotePictures } from './remotePictures.ts';

/** For each address that was requested, a function that sends the response. */
let answers: Record<string, (found: boolean) => void>;
let asked: string[];

beforeEach(() => {
  answers = {};
  asked = [];
  files.fetch = (address) =>
    new Promise((resolve) => {
      asked.push(address);
      answers[address] = (found) => resolve(new Response('picture', { status: found ? 200 : 404 }));
    });
});

const arrive = async (address: string, found = true) => {
  answers[address](found);
  for (let i = 0; i < 9; i++) await new Promise((resolve) => setImmediate(resolve));
};

function place() {
  const node = world.root.addChild(new SceneNode('place'));
  const picture = node.addComponent(new PlayerPicture(node.addComponent(new Sprite())));
  return { node, picture, shown: () => picture.sprite.frame?.name };
}

it('shows the picture of the last player, even if others arrive late or not at all', async () => {
  const { picture, shown } = place();
  for (const address of ['a', 'b', 'c']) picture.show(address);
  await arrive('b');
  expect(shown()).toBeUndefined();
  await arrive('c');
  expect(shown()).toBe('c');
  picture.show('d');
  await arrive('d', false);
  expect(shown()).toBe('c');
  picture.show('');
  await arrive('a');
  expect(shown()).toBe('c');
});

it('fetches a picture once for several sprites, and releases it with the last of them', async () => {
  const [one, other] = [place(), place()];
  one.picture.show('x');
  other.picture.show('x');
  await arrive('x');
  expect([asked, one.shown(), other.shown()]).toEqual([['x'], 'x', 'x']);
  const before = remotePictures.count;
  one.node.destroy();
  world.step(0);
  expect(remotePictures.count).toBe(before);
  other.node.destroy();
  world.step(0);
  expect(remotePictures.count).toBe(before - 1);
});

it('keeps only the current picture if "keepsAll" is false', async () => {
  const { node, picture, shown } = place();
  picture.keepsAll = false;
  const before = remotePictures.count;
  for (const address of ['p', 'q', 'p2']) {
    picture.show(address);
    await arrive(address);
    expect([shown(), remotePictures.count]).toEqual([address, before + 1]);
  }
  node.destroy();
  world.step(0);
  expect(remotePictures.count).toBe(before);
});
