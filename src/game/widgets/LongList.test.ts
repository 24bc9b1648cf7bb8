import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { Component, SceneNode, ScrollView, setHost, touches, world } from '../../engine/index.ts';
import { KyTableViewUtils } from './KyTableViewUtils.ts';
import { TableView } from './TableView.ts';
import { TableViewCell } from './TableViewCell.ts';

/** Height of the view, which has space for five rows with a height of 100. */
const VIEW = 500;
const numbers = (count: number) => Array.from({ length: count }, (_, i) => i);

class Cell extends TableViewCell {
  data: unknown;
  extra: unknown;

  override InitCellData(data: unknown, _list: TableView, _index: number, extra: unknown) {
    this.data = data;
    this.extra = extra;
  }
}

class Item extends Component {
  data: unknown;
  extra: unknown;

  Init(data: unknown, _list: KyTableViewUtils, _index: number, extra: unknown) {
    this.data = data;
    this.extra = extra;
  }
}

function node(height: number, anchor: number) {
  const made = new SceneNode();
  made.setSize(200, height);
  made.setAnchor(0.5, anchor);
  return made;
}

let time = 0;

function show(scroll: ScrollView) {
  scroll.node.setPosition(100, VIEW / 2);
  world.root.addChild(scroll.node);
  world.step(0);
  return scroll;
}

function tableView() {
  const list = TableView.build(200, VIEW);
  list.makeCell = () => node(90, 0.5).addComponent(new Cell());
  list.cellDurationPos = { x: 0, y: 10 };
  show(list);
  return {
    list,
    scroll: list,
    reset: (rows: unknown[], extra?: unknown[]) => list.ResetItemData(rows, extra),
  };
}

function listUtility() {
  const list = new KyTableViewUtils();
  const scroll = show(ScrollView.build(200, VIEW));
  list.Init([], scroll, { build: () => node(90, 1).addComponent(new Item()).node }, 10);
  return { list, scroll, reset: (rows: unknown[], extra?: unknown[]) => list.ResetItemData(rows, extra) };
}

const shown = ({ content }: ScrollView) =>
  content.children
    .filter(({ active, drawn }) => active && drawn)
    .map((cell) => cell.components[0] as Cell | Item);

/** Returns the data of the rows in the view, from top to bottom. */
function seen(scroll: ScrollView) {
  const top = ({ box, y }: SceneNode) => -(y + box.y + box.height);
  return shown(scroll)
    .filter((cell) => top(cell.node) + 90 > scroll.offset && top(cell.node) < scroll.offset + VIEW)
    .sort((a, b) => top(a.node) - top(b.node))
    .map(({ data }) => data);
}

function run(seconds: number, look = () => {}) {
  for (let passed = 0; passed < seconds; passed += 0.016) {
    world.step(0.016);
    look();
  }
}

function fling(from: number, to: number) {
  touches.down(1, 100, from);
  for (let i = 1; i <= 4; i++) {
    time += 10;
    touches.move(1, 100, from + ((to - from) * i) / 4);
  }
  touches.up(1, 100, to);
}

beforeEach(() => setHost({ steady: () => time }));
afterEach(() => {
  world.root.destroyAllChildren();
  world.step(0);
  setHost();
});

describe.each([
  ['TableView', tableView],
  ['KyTableViewUtils', listUtility],
] as const)('%s', (_, build) => {
  it('shows every row in the view while it glides, and draws at most one other', () => {
    const { scroll, reset } = build();
    const all = numbers(200);
    reset(all);
    const look = () => {
      const first = Math.max(Math.floor((scroll.offset + 10) / 100), 0);
      const rows = seen(scroll);
      expect(rows[0]).toBeLessThanOrEqual(first);
      expect(rows).toEqual(all.slice(rows[0] as number, (rows[0] as number) + rows.length));
      if (scroll.offset >= 0 && scroll.offset <= scroll.end) expect(rows.length).toBeGreaterThanOrEqual(5);
      expect(shown(scroll).length).toBeLessThanOrEqual(7);
    };
    for (const [from, to] of [
      [20, 480],
      [10, 490],
      [480, 20],
      [490, 10],
      [490, 10],
    ]) {
      for (let i = 0; i < 6; i++) {
        fling(from, to);
        run(0.1, look);
      }
      run(1, look);
    }
    run(2);
    expect(scroll.offset).toBe(0);
    scroll.scrollToEnd();
    expect(seen(scroll)).toEqual([195, 196, 197, 198, 199]);
    scroll.scrollTo(10_000);
    expect(seen(scroll)).toHaveLength(5);
  });

  it('starts at the top after a reset, even while it glides or a finger drags it', () => {
    const { scroll, reset } = build();
    reset(numbers(100));
    fling(20, 480);
    run(0.1);
    reset(numbers(50));
    run(1);
    expect([scroll.offset, seen(scroll)]).toEqual([0, [0, 1, 2, 3, 4]]);

    touches.down(1, 100, 20);
    touches.move(1, 100, 40);
    touches.move(1, 100, 400);
    reset(['a', 'b', 'c', 'd', 'e', 'f', 'g']);
    touches.move(1, 100, 401);
    expect(scroll.offset).toBeLessThan(5);
    expect(seen(scroll).slice(0, 5)).toEqual(['a', 'b', 'c', 'd', 'e']);
    touches.up(1, 100, 401);
    reset([]);
    expect([seen(scroll), scroll.content.height]).toEqual([[], VIEW]);
    reset([1, 2, 3, 4, 5]);
    expect([seen(scroll), scroll.content.height]).toEqual([[1, 2, 3, 4, 5], VIEW]);
  });

  it('adds and deletes rows in the array that it was given', () => {
    const { list, scroll, reset } = build();
    const rows = numbers(4);
    reset(rows);
    expect([list.addItem(4), list.addItem(5)]).toEqual([false, true]);
    expect([rows, seen(scroll)]).toEqual([numbers(6), [1, 2, 3, 4, 5]]);
    for (let i = 6; i < 50; i++) list.addItem(i);
    scroll.scrollTo(2000);
    expect(seen(scroll)).toEqual([20, 21, 22, 23, 24]);
    list.deleteItem(21);
    list.deleteItem(-1);
    expect([rows.length, seen(scroll)]).toEqual([49, [20, 22, 23, 24, 25]]);
    list.clearItem();
    expect([rows.length, seen(scroll), scroll.offset]).toEqual([49, [], 0]);
    list.addItem('new');
    expect(seen(scroll)).toEqual(['new']);
    list.deleteItem(0);
    expect([seen(scroll), scroll.content.height]).toEqual([[], VIEW]);
  });

  it('shows its first rows after deleting so many that the rest fits into the view', () => {
    const { list, scroll, reset } = build();
    reset(numbers(20));
    scroll.scrollToEnd();
    for (let row = 19; row > 3; row--) list.deleteItem(row);
    run(1);
    expect([scroll.offset, seen(scroll)]).toEqual([0, [0, 1, 2, 3]]);
  });

  it('adds space below one row at a time', () => {
    const { list, scroll, reset } = build();
    reset(numbers(20));
    const places = () => shown(scroll).map((cell) => cell.node.y);
    scroll.scrollTo(50);
    const before = places();
    list.resetItemSize(1, 150);
    expect([scroll.content.height, seen(scroll)]).toEqual([2150, [0, 1, 2, 3]]);
    expect([150, 349, 350, 3000].map((pos) => list.getPosIndex(pos))).toEqual([1, 1, 2, null]);
    list.resetItemSize(2, 50);
    expect([scroll.content.height, seen(scroll)]).toEqual([2050, [0, 1, 2, 3, 4]]);
    list.resetItemSize(2, 70);
    expect([scroll.content.height, places()]).toEqual([2000, before]);
  });
});

it('keeps one cell of a table view for each row that was visible, and reuses them after a reset', () => {
  const { list, reset } = tableView();
  const extra = numbers(20).map((i) => `extra ${i}`);
  reset(numbers(20), extra);
  expect(list.cellArr).toHaveLength(7);
  for (let offset = 0; offset <= list.end; offset += 100) list.scrollTo(offset);
  expect(list.cellArr).toHaveLength(20);
  for (const { data, index, extra: own } of list.cellArr as Cell[])
    expect([data, own]).toEqual([index, extra[index]]);
  const [first, ...others] = list.cellArr;

  reset(numbers(30));
  expect(list.cellArr).toEqual([first, ...others.slice(0, 5)]);
  expect(list.allCellArr).toHaveLength(14);
  expect((first as Cell).extra).toBeNull();
  reset([]);
  expect([first.node.active, list.cellArr.length, list.allCellArr.length]).toEqual([false, 0, 19]);
});

it('reuses the items of KyTableViewUtils for other rows, and destroys them at a reset', () => {
  const { list, scroll, reset } = listUtility();
  const extra = { kind: 1 };
  reset(numbers(1000), extra as never);
  scroll.content.addChild(new SceneNode('guest'));
  const [item] = list.itemArr;
  for (let offset = 0; offset <= scroll.end; offset += 70) scroll.scrollTo(offset);
  expect(list.itemArr).toHaveLength(7);
  for (const { components } of list.itemArr) expect((components[0] as Item).extra).toBe(extra);
  reset(numbers(1000));
  expect([item.isValid, scroll.content.children.length]).toEqual([false, 6]);
  for (let offset = 0; offset <= scroll.end; offset += 70) scroll.scrollTo(offset);
  expect(list.itemArr).toHaveLength(6);

  expect(new KyTableViewUtils().Init(null, scroll, { build: () => new SceneNode() })).toBe(false);
  const later = new KyTableViewUtils();
  const other = show(ScrollView.build(200, VIEW));
  later.Init([1], other, { build: () => node(100, 1).addComponent(new Item()).node }, 0, false, true);
  expect(other.content.children).toHaveLength(0);
  later.ResetItemData(numbers(10));
  other.scrollToEnd();
  expect(seen(other)).toEqual([5, 6, 7, 8, 9]);
});
