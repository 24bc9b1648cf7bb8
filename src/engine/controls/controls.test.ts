/*
 * Tests buttons, tabs, progress bars, layouts, pins and text boxes on real scene nodes below
 * `world.root`, which is emptied after each test. Layout results are read after `world.step(0)`,
 * which lets a frame pass without any time, whereas pins are read directly after the parent
 * changes. Expected places are the nodes' own x and y, relative to the parent's origin, with y
 * growing upward.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Component } from '../scene/Component.ts';
import { SceneNode } from '../scene/SceneNode.ts';
import { world } from '../scene/world.ts';
import { Button } from './Button.ts';
import { Layout, type LayoutOptions } from './Layout.ts';
import { type Margins, Pin } from './Pin.ts';
import { ProgressBar } from './ProgressBar.ts';
import { Tab } from './Tab.ts';
import { Tabs } from './Tabs.ts';
import { TextBox } from './TextBox.ts';

function box(width: number, height: number, parent = world.root) {
  const node = new SceneNode();
  node.setSize(width, height);
  return parent.addChild(node);
}

class Panel extends Component {
  static override readonly className = 'Panel';
  heard: unknown[] = [];
  OnClick(_sender?: Button, text = '') {
    this.heard.push(text);
  }
}

afterEach(() => {
  world.root.destroyAllChildren();
  world.step(0);
});

test('a click calls all handlers with their texts, setClick replaces them, and wrong method names do not compile', () => {
  const panel = box(1, 1).addComponent(new Panel());
  const button = box(1, 1).addComponent(new Button());
  button.addClick(panel, 'OnClick', 'a');
  button.addClick(panel, 'OnClick', 'b');
  button.click();
  button.setClick(panel, 'OnClick', 'c');
  button.click();
  expect(panel.heard).toEqual(['a', 'b', 'c']);
  // @ts-expect-error: the panel has no method with this name
  button.addClick(panel, 'OnClack');
  // @ts-expect-error: this method expects a number
  button.addClick(panel, 'update');
  panel.destroy();
  // The two calls that don't compile still run, and this replaces whatever they added before the
  // next click.
  button.setClick(panel, 'OnClick');
  button.click();
  expect(panel.heard).toHaveLength(3);
});

test('exactly one tab is chosen, by a tap or by code, and choosing it again does nothing', () => {
  const tabs = box(1, 1).addComponent(new Tabs());
  const [day, week] = ['day', 'week'].map((text) => {
    const tab = box(1, 1).addComponent(new Tab());
    tab.text = text;
    // Set before `tabs.add`, because `add` calls `show`, which switches only the looks that the
    // tab already has.
    tab.chosenLook = box(1, 1, tab.node);
    tabs.add(tab);
    return tab;
  });
  const heard: string[] = [];
  tabs.onChoice((_, text) => heard.push(text));
  const looks = () => [day, week].map((tab) => tab.chosenLook?.active);
  expect(looks()).toEqual([true, false]);
  // The first tab added is already chosen, so this click isn't reported to the handler.
  day.click();
  week.click();
  tabs.choose(week);
  expect(looks()).toEqual([false, true]);
  tabs.choose(day);
  expect(heard).toEqual(['week', 'day']);
});

test('a progress bar limits its progress to 0 to 1, and its fill always keeps its round ends', () => {
  const bar = box(400, 28).addComponent(new ProgressBar());
  const fill = box(400, 28, bar.node);
  bar.fill = fill;
  // The full length of 400 was stored when `fill` was assigned. So 0.01 gives 4, which is raised
  // to 36, and 7 is limited to 1, which gives 400. NaN counts as 0, and at 0 the fill is hidden.
  const widths = [-1, 0, 0.01, 0.5, 1, 7, Number.NaN].map((progress) => {
    bar.progress = progress;
    return fill.active ? fill.width : 0;
  });
  expect(widths).toEqual([0, 0, 36, 200, 400, 400, 0]);
});

/**
 * Each entry holds the options, the expected centres of the children and the node's expected size.
 * The row needs 20 + 80 + 40 and two gaps of 10, which is 160, so it starts at -80 and its first
 * centre is -70. In the grid, 20 + 10 + 80 fills the width of 110, so the third child wraps, and
 * the height becomes 20 + 10 + 40 = 70.
 */
const layouts: [LayoutOptions, string, [number, number]][] = [
  [{ kind: 'row', gap: 10, fits: true }, '-70,5 -10,5 60,5', [160, 100]],
  [{ kind: 'column', gap: 10 }, '5,40 5,10 5,-30', [110, 100]],
  [{ kind: 'grid', gap: 10, fits: true }, '-45,25 15,25 -35,-15', [110, 70]],
];
test.each(layouts)(
  'a layout with %o arranges the active children before the next frame is drawn',
  (options, places, size) => {
    const node = box(110, 100);
    const children = [20, 80, 40].map((width) => {
      const child = box(width, width === 40 ? 40 : 20, node);
      // Shows which axis a layout leaves alone: a row keeps y at 5, a column keeps x at 5.
      child.setPosition(5, 5);
      return child;
    });
    box(500, 500, node).active = false;
    node.addComponent(new Layout(options));
    world.step(0);
    const read = () => children.map(({ x, y }) => `${x},${y}`).join(' ');
    expect(read()).toBe(places);
    expect([node.width, node.height]).toEqual(size);

    // Hides the first child, then shows it again. All children must return to their places, even if the width of the
    // first child changes for a moment.
    children[0].active = false;
    world.step(0);
    expect(read()).not.toBe(places);
    children[0].width = 30;
    children[0].active = true;
    children[0].width = 20;
    world.step(0);
    expect(read()).toBe(places);
  },
);

test('a layout adapts when a layout inside it changes its size', () => {
  const outer = box(100, 100);
  const inner = box(10, 20, outer);
  const last = box(10, 20, outer);
  outer.addComponent(new Layout({ kind: 'column', fits: true }));
  // Added after the outer layout, which must still use the new height within the same step: 70 +
  // 20 = 90. The last node then has its centre at -45 + 10 = -35.
  inner.addComponent(new Layout({ kind: 'column', fits: true }));
  box(10, 70, inner);
  world.step(0);
  expect([inner.height, outer.height, last.y]).toEqual([70, 90, -35]);
});

/**
 * The parent's final box reaches from -350 to 350 and from -150 to 50. Pinned at the top by 20, a
 * node 20 high with its anchor in the middle gets y = 50 - 20 - 10 = 20. With left 10 and right
 * 30, the width becomes 700 - 40 = 660.
 */
const pins: [Margins, string][] = [
  [{ left: 10, top: 20 }, '-340,20 50x20'],
  [{ right: 10, bottom: 0 }, '290,-140 50x20'],
  [{ left: 10, right: 30, top: 0, bottom: 0 }, '-340,-50 660x200'],
];
test.each(pins)(
  'a node pinned at %o follows the edges of its parent, and can be moved in between',
  (margins, place) => {
    const parent = box(100, 100);
    const node = new SceneNode();
    node.setSize(50, 20);
    node.setAnchor(0, 0.5);
    const pin = node.addComponent(new Pin(margins));
    parent.addChild(node);
    // Must come before the new size: the pin realigns only when the parent's width or height
    // changes, not when its box merely shifts.
    parent.setAnchor(0.5, 0.75);
    parent.setSize(700, 200);
    const read = () => `${node.x},${node.y} ${node.width}x${node.height}`;
    expect(read()).toBe(place);
    // Enabling the node again doesn't undo this move, because the parent still has the size of the
    // last alignment.
    node.setPosition(1, 1);
    node.active = false;
    node.active = true;
    expect(node.x).toBe(1);
    pin.align();
    expect(read()).toBe(place);
  },
);

test('a text box shortens text that exceeds its limit, without leaving half an emoji', () => {
  const input = { value: '', style: { setProperty() {} }, addEventListener() {}, remove() {}, focus() {} };
  vi.stubGlobal('document', { createElement: () => input, body: { append() {} } });
  vi.stubGlobal('window', new EventTarget());
  const field = box(400, 80).addComponent(new TextBox({ maxLength: 4 }));
  field.click();
  // The value has 6 UTF-16 units. Cutting it to 4 leaves three characters and the first half of
  // the emoji, which is then removed.
  input.value = '长长长😀长';
  field.finish();
  expect(field.text).toBe('长长长');
});
