import { afterEach, beforeEach, expect, test } from 'vitest';
import { Blocker } from '../controls/Blocker.ts';
import { Button } from '../controls/Button.ts';
import { Mask } from '../controls/Mask.ts';
import { setHost } from '../host.ts';
import { SceneNode } from '../scene/SceneNode.ts';
import { world } from '../scene/world.ts';
import type { Touch } from './Touch.ts';
import { touches } from './touches.ts';

let now = 0;
let heard: string[] = [];
const news = () => heard.splice(0).join(' ');

/** Creates a node of 100 x 100 with its center at (`x`, 50). */
function square(name: string, x: number, parent = world.root) {
  const node = new SceneNode(name);
  node.setSize(100, 100);
  node.setPosition(x, 50);
  return parent.addChild(node);
}

function listening(name: string, x: number, parent = world.root) {
  const node = square(name, x, parent);
  for (const event of ['start', 'move', 'end', 'cancel']) {
    node.on(`touch${event}`, ({ id }: Touch) => heard.push(`${name}-${event}${id}`));
  }
  return node;
}

function button(name: string, x: number, parent = world.root) {
  const made = square(name, x, parent).addComponent(new Button());
  made.onClick(() => heard.push(name));
  return made;
}

beforeEach(() => {
  world.root.setSize(750, 1334);
  heard = [];
  // the clock advances by a second with each event, so that no two taps are a double tap
  setHost({
    steady: () => {
      now += 1000;
      return now;
    },
  });
});

afterEach(() => {
  setHost();
  world.root.destroyAllChildren();
  world.step(0);
});

test('a touch clicks a button only if it ends on it, and the next touch works again', () => {
  const made = button('ok', 50);
  made.pressScale = 0.5;
  touches.down(1, 100, 50);
  expect(made.node.scale).toBe(0.5);
  touches.move(1, 101, 50);
  expect(made.node.scale).toBe(1);
  touches.up(1, 101, 50);
  expect(news()).toBe('');

  touches.down(1, 0, 0);
  touches.up(1, 100, 100);
  expect(news()).toBe('ok');

  made.interactable = false;
  touches.down(1, 50, 50);
  touches.up(1, 50, 50);
  expect(news()).toBe('');
});

test('events go from the root to the node and back, unless a button stops them', () => {
  const card = listening('card', 50);
  card.on('capture-touchstart', () => heard.push('card-first'));
  listening('text', 0, card).y = 0;
  button('copy', 20, card).node.setSize(10, 10);
  touches.down(1, 40, 50);
  touches.up(1, 40, 50);
  expect(news()).toBe('card-first text-start1 card-start1 text-end1 card-end1');
  touches.down(1, 70, 100);
  touches.up(1, 70, 100);
  expect(news()).toBe('card-first copy');
});

test('the topmost listening node gets the touch, even if transparent, but not if it is inactive or cut off', () => {
  listening('below', 50);
  const above = listening('above', 50);
  square('deaf', 50);
  const tap = () => {
    touches.down(1, 50, 50);
    touches.up(1, 50, 50);
    return news();
  };
  above.opacity = 0;
  expect(tap()).toBe('above-start1 above-end1');
  above.active = false;
  expect(tap()).toBe('below-start1 below-end1');

  const window = square('window', 120);
  listening('inside', -70, window).y = 0;
  expect(tap()).toBe('inside-start1 inside-end1');
  const mask = window.addComponent(new Mask());
  expect(tap()).toBe('below-start1 below-end1');
  mask.enabled = false;
  window.addComponent(new Mask(true));
  expect(tap()).toBe('inside-start1 inside-end1');

  square('blocker', 50).addComponent(new Blocker());
  expect(tap()).toBe('');
});

test('a second finger is ignored until it moves after the first was lifted', () => {
  listening('a', 50);
  listening('b', 250);
  touches.down(1, 50, 50);
  touches.down(2, 250, 50);
  touches.move(2, 251, 50);
  expect(news()).toBe('a-start1');
  touches.up(1, 50, 50);
  touches.move(2, 252, 50);
  touches.up(2, 252, 50);
  expect(news()).toBe('a-end1 b-move2 b-end2');
});

test('events after a cancel reach their node, but do not end the touch of another finger', () => {
  listening('a', 50);
  listening('b', 250);
  touches.down(1, 50, 50);
  touches.cancelAll();
  touches.down(2, 250, 50);
  touches.move(1, 51, 50);
  touches.up(1, 51, 50);
  expect(news()).toBe('a-start1 a-cancel1 b-start2 a-move1 a-end1');
  touches.down(3, 50, 50);
  touches.up(3, 50, 50);
  expect(news()).toBe('');
  touches.lose(2);
  touches.up(2, 250, 50);
  expect(news()).toBe('b-cancel2');
});

test('a touch whose end was never reported does not block the next one', () => {
  button('ok', 50);
  touches.down(1, 50, 50);
  touches.down(1, 50, 50);
  touches.up(1, 50, 50);
  expect(news()).toBe('ok');
});

test.each([
  [
    'hidden',
    (node: SceneNode) => {
      node.active = false;
    },
  ],
  ['destroyed', (node: SceneNode) => node.destroy()],
])('a panel that is %s while its button is held does not block the next touch', (_, leave) => {
  const panel = square('panel', 50);
  const held = button('held', 0, panel);
  held.node.y = 0;
  held.pressScale = 0.5;
  button('other', 250);
  touches.down(1, 50, 50);
  leave(panel);
  expect(held.node.scale).toBe(1);
  touches.down(2, 250, 50);
  touches.up(2, 250, 50);
  touches.up(1, 50, 50);
  expect(news()).toBe('other');
});

test('a quick second tap ignores buttons that have just appeared or were covered, but no others', () => {
  setHost({ steady: () => now });
  const tapAfter = (milliseconds: number, x = 50) => {
    now += milliseconds;
    touches.down(1, x, 50);
    touches.up(1, x, 50);
    return news();
  };
  const below = button('below', 50);
  button('beside', 150);
  const window = button('window', 50);
  window.onClick(() => {
    window.node.active = false;
  });
  expect([tapAfter(0), tapAfter(100), tapAfter(100, 150), tapAfter(0, 50)]).toEqual([
    'window',
    '',
    'beside',
    'below',
  ]);
  window.node.active = true;
  expect([tapAfter(300), tapAfter(200), tapAfter(200)]).toEqual(['', 'window', '']);
  expect([tapAfter(300), tapAfter(0)]).toEqual(['below', 'below']);

  window.node.active = true;
  window.isCloseButton = true;
  below.isCloseButton = true;
  expect([tapAfter(0), tapAfter(0)]).toEqual(['window', 'below']);
  below.isToggle = true;
  expect([tapAfter(300), tapAfter(100)]).toEqual(['', 'below']);
});
