/*
 * Checks the scene's life cycle by building small node trees, advancing the shared `world` by hand
 * with `step`, and comparing what happened with the expected order. Components made by `noisy`
 * write their life cycle calls to the shared array `lines`, and `heard` reads and empties it, so
 * an expectation covers only what happened since the previous read. Later tests use the same world
 * for drawing order, coordinates, timers, error handling and writes to destroyed nodes. The
 * cleanup after a test matters because nodes and log lines would otherwise leak into the next one.
 */
import { Texture } from 'pixi.js';
import { afterEach, expect, test, vi } from 'vitest';
import { actions } from '../actions/actions.ts';
import { delay } from '../actions/joins.ts';
import { failures } from '../attempt.ts';
import { ClipPlayer } from '../clips/ClipPlayer.ts';
import { Mask } from '../controls/Mask.ts';
import { ScrollView } from '../controls/ScrollView.ts';
import { Frame } from '../pictures/Frame.ts';
import { Sprite } from '../pictures/Sprite.ts';
import { Label, paintTexts } from '../text/Label.ts';
import { Component } from './Component.ts';
import { SceneNode } from './SceneNode.ts';
import { timers } from './timers.ts';
import { world } from './world.ts';

let lines: string[] = [];
class Noisy extends Component {
  /**
   * `getComponent('Noisy')` compares this string, and subclasses such as `Shy` inherit it.
   */
  static override readonly className = 'Noisy';
  override onLoad() {
    lines.push(`load ${this.node.name}`);
  }
  override onEnable() {
    lines.push(`enable ${this.node.name}`);
  }
  override start() {
    lines.push(`start ${this.node.name}`);
  }
  /**
   * Overriding `update` is what gets the component into the set of updated components; `activate`
   * leaves out those that still have the base method.
   */
  override update() {
    lines.push(`update ${this.node.name}`);
  }
  override onDisable() {
    lines.push(`disable ${this.node.name}`);
  }
  override onDestroy() {
    lines.push(`destroy ${this.node.name}`);
  }
}

/**
 * Builds a tree outside the scene. Nothing is logged until the tree is attached to a running node,
 * because `activate` returns early before that.
 */
function noisy(name: string, ...children: SceneNode[]) {
  const node = new SceneNode(name);
  node.addComponent(Noisy);
  for (const child of children) node.addChild(child);
  return node;
}
const heard = () => lines.splice(0).join(', ');

// The step runs the pending `onDestroy` calls, which still write to the log, so the log must be
// cleared last.
afterEach(() => {
  world.root.destroyAllChildren();
  world.step(0);
  lines = [];
});

test('a tree loads completely before anything in it is enabled, and starts in the next frame', () => {
  const hidden = noisy('hidden');
  // Deactivated before the tree is attached, so `collect` skips it and it isn't even loaded.
  hidden.active = false;
  const tree = noisy('parent', noisy('child'), hidden);
  expect(heard()).toBe('');
  world.root.addChild(tree);
  expect(heard()).toBe('load parent, load child, enable parent, enable child');
  world.step(0.1);
  expect(heard()).toBe('start parent, start child, update parent, update child');
  hidden.active = true;
  expect(heard()).toBe('load hidden, enable hidden');
  tree.active = false;
  // `hidden` was queued to start, but is disabled before the next step. `life.start` then drops it
  // from the queue, and enabling it again queues it anew.
  expect(heard()).toBe('disable parent, disable child, disable hidden');
  world.step(0.1);
  expect(heard()).toBe('');
  tree.active = true;
  expect(heard()).toBe('enable parent, enable child, enable hidden');
});

test('a node that deactivates itself while loading is enabled and started when it becomes active', () => {
  class Shy extends Noisy {
    override onLoad() {
      super.onLoad();
      // This clears `isRunning` between the two loops of `activate`, so the second loop skips the
      // component. No `disable` is logged, since it was never shown, and `loaded` stays true, so
      // `onLoad` isn't repeated.
      this.node.active = false;
    }
  }
  const node = new SceneNode('shy');
  node.addComponent(Shy);
  world.root.addChild(node);
  world.step(0.1);
  expect(heard()).toBe('load shy');
  node.active = true;
  world.step(0.1);
  expect(heard()).toBe('enable shy, start shy, update shy');
});

test('a node added during an update loads at once and starts in the next frame', () => {
  class Maker extends Component {
    static override readonly className = 'Maker';
    override update() {
      if (this.node.children.length > 0) return;
      this.node.addChild(noisy('made'));
      lines.push('added');
    }
  }
  const maker = new SceneNode('maker');
  maker.addComponent(Maker);
  world.root.addChild(maker);
  world.step(0.1);
  // The running update loop does reach the new component, since a `Set` also visits entries added
  // during iteration, but skips it because it hasn't been started.
  expect(heard()).toBe('load made, enable made, added');
  world.step(0.1);
  expect(heard()).toBe('start made, update made');
});

test('a destroyed node is invalid at once, and onDestroy is called once at the end of the frame', () => {
  const child = noisy('child');
  const parent = noisy('parent', child);
  const component = child.getComponent('Noisy');
  world.root.addChild(parent);
  heard();
  child.destroy();
  parent.destroy();
  // Has no effect, because `destroy` returns early for an invalid node. The child was also
  // detached before its parent was destroyed, so the parent's `onDestroy` pass doesn't reach it a
  // second time.
  child.destroy();
  expect([child.isValid, parent.isValid, component?.isValid]).toEqual([false, false, false]);
  expect(world.root.children).toEqual([]);
  expect(heard()).toBe('disable child, disable parent');
  world.step(0.1);
  expect(heard()).toBe('destroy child, destroy parent');
});

test('a detached node can be added again: it is enabled again, but not loaded again', () => {
  const node = world.root.addChild(noisy('node'));
  // Clears `parent`, without which the later `addChild` would only log an error. The component
  // keeps `loaded` but loses `shown`, hence a second `enable` without a second `load`.
  node.detach();
  const other = world.root.addChild(new SceneNode('other'));
  other.addChild(node);
  expect(heard()).toBe('load node, enable node, disable node, enable node');
});

test('siblings are ordered and drawn by zIndex, with later ones on top', () => {
  const parent = new SceneNode();
  const names = () => parent.children.map((child) => child.name).join('');
  const [a, b, c] = ['a', 'b', 'c'].map((name) => new SceneNode(name));
  parent.addChild(a, 1);
  parent.addChild(b, 0);
  parent.addChild(c, 1);
  expect(names()).toBe('bac');
  // A changed zIndex reinserts the node after siblings of equal value, so b moves from the bottom
  // to the top although it was added before c.
  b.zIndex = 1;
  expect(names()).toBe('acb');
  c.zIndex = -1;
  expect(names()).toBe('cab');
  expect(parent.container.children).toEqual([c, a, b].map((node) => node.container));
});

test('hiding a node by opacity does not make the renderer rebuild its layer', () => {
  const layer = new SceneNode('layer');
  const coin = new SceneNode('coin');
  layer.isLayer = true;
  // Keeps `container.visible` true while the node is inactive. Only alpha and pivot change then,
  // which leaves the structure of the render group alone.
  coin.hidesByOpacity = true;
  coin.opacity = 100;
  coin.addComponent(Sprite);
  coin.addChild(new SceneNode('amount')).addComponent(new Label(500));
  world.root.addChild(layer).addChild(coin);
  const { renderGroup } = layer.container;
  paintTexts(1);
  // resets this flag, as the renderer does after each frame
  renderGroup.structureDidChange = false;
  coin.active = false;
  expect([coin.container.alpha, coin.isRunning]).toEqual([0, false]);
  // A transparent node has its pivot moved by 1e7, which puts its origin far beyond this limit.
  const isOnScreen = () => Math.abs(coin.container.toGlobal({ x: 0, y: 0 }).x) < 5000;
  expect(isOnScreen()).toBe(false);
  coin.active = true;
  expect(isOnScreen()).toBe(true);
  expect(coin.container.alpha).toBeCloseTo(100 / 255);
  coin.hidden = true;
  expect([coin.container.alpha, coin.isRunning]).toEqual([0, true]);
  expect(renderGroup.structureDidChange).toBe(false);
  // The counterpart to the check above: removing the container does set the flag, so the flag is
  // able to show a change.
  coin.detach();
  expect(renderGroup.structureDidChange).toBe(true);
});

test('points are converted between rotated, scaled and moved nodes', () => {
  const outer = world.root.addChild(new SceneNode());
  outer.setPosition(100, 50);
  outer.angle = 90;
  const inner = outer.addChild(new SceneNode());
  // The point (0, 5) is scaled to (0, 10) and moved to (0, 20) in `outer`. The clockwise turn
  // makes that (20, 0), and adding (100, 50) gives (120, 50).
  inner.setPosition(0, 10);
  inner.scale = 2;
  // `outer` is turned by 90 degrees, so a point further up in `inner` is further to the right in the world
  expect(inner.toWorld({ x: 0, y: 5 }).x).toBeCloseTo(120);
  expect(inner.toWorld({ x: 0, y: 5 }).y).toBeCloseTo(50);
  const back = inner.toLocal({ x: 120, y: 50 });
  expect([back.x, back.y]).toEqual([expect.closeTo(0), expect.closeTo(5)]);
});

test('timers fire at most once per frame, receive the time passed, and end with their component', () => {
  const node = world.root.addChild(noisy('node'));
  const component = node.getComponent('Noisy');
  const passed: number[] = [];
  const tick = (time: number) => passed.push(Number(time.toFixed(3)));
  // Frames last about 0.0167 seconds, so 0.02 is first exceeded in the second frame, at 0.033. The
  // excess isn't carried over, or the third frame would fire too.
  component?.schedule(tick, 0.02);
  for (let frame = 0; frame < 4; frame++) world.step(1 / 60);
  expect(passed).toEqual([0.033, 0.033]);
  // scheduling the same function again replaces its earlier timer
  component?.schedule(tick, 1, 1, 0.5);
  // The calls come after 0.5 seconds and 1 second later. Five frames reach 2.5 seconds, when a
  // third call would be due if `repeat` were not limited to 1.
  for (let frame = 0; frame < 5; frame++) world.step(0.5);
  expect(passed).toEqual([0.033, 0.033, 0.5, 1]);
  component?.schedule(tick, 0.1);
  component?.destroy();
  world.step(1);
  expect(passed).toHaveLength(4);
});

test.each([
  ['start', 1],
  ['update', 3],
  ['onDisable', 1],
  ['onDestroy', 1],
  ['timer', 3],
  ['clip', 1],
])('an error in %s is reported once and does not stop other components', (place, calls) => {
  // `error` may be declared below, because this function first runs after that declaration.
  const fail = vi.fn(() => {
    throw error;
  });
  const error = new Error('broken');
  const report = vi.spyOn(failures, 'report').mockReturnValue();
  const draw = vi.fn();
  world.draw = draw;
  const broken = world.root.addChild(noisy('broken'));
  const component = broken.getComponent(Noisy) as Noisy;
  // The own property shadows the class's method. `timer` and `clip` aren't members of the
  // component, so they are set up separately below.
  if (place in component) Object.assign(component, { [place]: fail });
  if (place === 'timer') component.schedule(fail);
  if (place === 'clip') {
    const player = broken.addComponent(new ClipPlayer([{ name: 'blink' }], 'blink'));
    player.events.on('finished', fail);
  }
  // Added after `broken`, so its calls come later in the same passes and would be missing if an
  // error ended the pass.
  const node = world.root.addChild(noisy('node'));
  for (let frame = 0; frame < 3; frame++) world.step(0.1);
  expect(heard()).toMatch(/start node,.* update node/);
  broken.destroy();
  node.destroy();
  world.step(0.1);
  expect(heard()).toMatch(/destroy node$/);
  // Four draws are three frames plus the step after destroying, so drawing goes on despite the
  // error.
  expect([world.root.children, draw.mock.calls.length]).toEqual([[], 4]);
  // `update` and `timer` fail in three frames but are still reported only once.
  expect([fail, report].map((spy) => spy.mock.calls.length)).toEqual([calls, 1]);
  // `failures` and `world` are shared with the tests that follow.
  report.mockRestore();
  world.draw = () => {};
});

// Passes as long as none of the writes below throws.
test('a late response can still be written to a destroyed panel', () => {
  const panel = world.root.addChild(new SceneNode('panel'));
  const scroll = ScrollView.build(100, 100);
  panel.addChild(scroll.node);
  const add = <Kind extends Component>(component: Kind) =>
    scroll.content.addChild(new SceneNode()).addComponent(component);
  const frame = new Frame('', Texture.WHITE);
  const pictures = (['simple', 'sliced', 'across'] as const).map((kind) => add(new Sprite(frame, { kind })));
  const label = add(new Label('name'));
  const mask = add(new Mask());
  // Runs and paints everything once before it is destroyed, so the writes meet components that
  // have already been in use.
  world.step(0.1);
  paintTexts(1);
  panel.destroy();
  world.step(0.1);

  for (const node of [panel, scroll.content, label.node, mask.node]) {
    // `Object.assign` goes through the setters, so `width`, for instance, still calls `onBox` on
    // the components.
    Object.assign(node, { x: 5, y: 5, scale: 2, angle: 90, opacity: 100, color: 0xff0000, width: 30 });
    // `addChild` checks only the child's validity, so a destroyed parent accepts it, but the child
    // isn't activated because the parent isn't running.
    node.addChild(new SceneNode()).addComponent(new Label('late'));
    node.active = false;
  }
  for (const picture of pictures) {
    picture.frame = new Frame('', Texture.EMPTY);
    Object.assign(picture, { filled: 0.5, blend: 'add', enabled: false });
  }
  label.text = 'a longer name';
  label.set({ size: 40 });
  scroll.scrollToEnd();
  world.step(0.1);
  paintTexts(2);
});

test('a node destroyed outside of the scene leaves no timers or actions running, even if its code starts new ones', () => {
  const node = noisy('pooled');
  const component = node.getComponent('Noisy');
  const tick = vi.fn();
  const start = () => {
    component?.schedule(tick, 0.1);
    node.runAction(delay(1));
  };
  // Compared with the counts at the end, so the test doesn't depend on both being zero here.
  const before = [timers.count, actions.count];
  start();
  // The node has no parent, so `detach` returns before it stops actions and timers. This case
  // therefore can't rely on that cleanup.
  node.destroy();
  world.step(1);
  start();
  world.step(1);
  expect(tick).not.toHaveBeenCalled();
  expect([timers.count, actions.count]).toEqual(before);
});
