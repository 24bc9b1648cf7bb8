import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Label, RichText, SceneNode, world } from '../index.ts';
import { paintTexts } from './Label.ts';

// in tests, Chinese characters are as wide as the font size, and others half as wide
const size = { style: 'body', size: 20, lineHeight: 30 } as const;

let node: SceneNode;
beforeEach(() => {
  node = new SceneNode();
});
afterEach(() => node.destroy());

const sizeOf = () => [node.width, node.height];

test('sets the size of the node in the same call as the text', () => {
  const label = node.addComponent(new Label('金币', size));
  expect(sizeOf()).toEqual([40, 30]);
  label.text = 1234;
  expect(sizeOf()).toEqual([40, 30]);
  expect(label.text).toBe('1234');
  label.text = '金币\n不足了';
  expect(sizeOf()).toEqual([60, 60]);
  label.set({ letterGap: 2, size: 40 });
  expect(sizeOf()).toEqual([124, 60]);
  label.text = '';
  expect(sizeOf()).toEqual([0, 30]);
});

test('cuts off a line that is too long, or wraps it', () => {
  const label = node.addComponent(new Label('一二三四五六', { ...size, maxWidth: 100 }));
  expect(sizeOf()).toEqual([100, 30]);
  label.set({ wrap: true });
  expect(sizeOf()).toEqual([100, 60]);
  // words aren't divided, and lines don't begin with a comma
  label.text = '一二三 hello';
  expect(sizeOf()).toEqual([60, 60]);
  label.text = '一二三四五，六七';
  expect(sizeOf()).toEqual([80, 60]);
  label.text = 'abcdefghijklmno';
  expect(sizeOf()).toEqual([100, 60]);
});

test('never splits an emoji of several characters, unless the browser cannot tell that they belong together', () => {
  const cutOff = () => {
    const name = new SceneNode();
    name.addComponent(new Label('云中飞👍🏽大侠', { ...size, maxWidth: 100 }));
    return name.width;
  };
  expect(cutOff()).toBe(80);
  vi.stubGlobal('Intl', {});
  expect(cutOff()).toBe(100);
  vi.unstubAllGlobals();
});

test('measures rich text without its tags', () => {
  const text = node.addComponent(new RichText('<b>一<color=#ff0000>二</c></b><br/>三', size));
  expect(sizeOf()).toEqual([40, 60]);
  expect(node.getComponent(Label)).toBe(text);
});

test('has a picture only while the text is in sight', () => {
  const row = world.root.addChild(new SceneNode());
  row.addChild(node).addComponent(new Label('金币', size));
  const pictures = () => {
    paintTexts(1);
    return node.container.children.length;
  };
  expect(pictures()).toBe(1);
  row.drawn = false;
  expect(pictures()).toBe(0);
  // showing a panel again doesn't paint texts that are still out of sight
  row.active = false;
  row.active = true;
  expect(pictures()).toBe(0);
  row.drawn = true;
  expect(pictures()).toBe(1);
  row.destroy();
});

test('leaves texts to the next frame when time runs out, and paints none twice', () => {
  const row = world.root.addChild(new SceneNode());
  const texts = ['金币', '钻石', '礼券'].map((text) => {
    const label = row.addChild(new SceneNode()).addComponent(new Label(text, size));
    return vi.spyOn(label, 'paint');
  });
  const painted = () => texts.map((paint) => paint.mock.calls.length);
  const time = [false, false, true];
  expect(paintTexts(1, () => time.shift() ?? true)).toBe(false);
  expect(painted()).toEqual([1, 1, 0]);
  expect(paintTexts(1)).toBe(true);
  expect(painted()).toEqual([1, 1, 1]);
  // After a change of resolution, texts keep their old pictures until there is time to paint them again.
  expect(paintTexts(2, () => true)).toBe(true);
  expect(painted()).toEqual([1, 1, 1]);
  expect(paintTexts(2)).toBe(true);
  expect(painted()).toEqual([2, 2, 2]);
  row.destroy();
});
