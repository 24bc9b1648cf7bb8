/*
 * Checks that a small pool of items can stand in for a long list. One list is scrolled down and
 * back in steps, then given shorter data and emptied, so each stage starts from the state the
 * previous one left.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { SceneNode, ScrollView, world } from '../../engine/index.ts';
import { KyBaseListItem } from './KyBaseListItem.ts';
import { KyListViewCtrl } from './KyListViewCtrl.ts';
import { KyListViewParam } from './KyListViewParam.ts';

afterEach(() => {
  world.root.destroyAllChildren();
  world.step(0);
});

function build() {
  const node = new SceneNode();
  node.setSize(90, 90);
  node.addComponent(new KyBaseListItem());
  return node;
}

it('shows a thousand entries in a grid with only twelve items', () => {
  const param = new KyListViewParam();
  param.scrollView = ScrollView.build(310, 200);
  param.viewItem = { build };
  param.compName = 'KyBaseListItem';
  param.poolNum = 12;
  param.columnNum = 3;
  world.root.addChild(param.scrollView.node);
  const list = new KyListViewCtrl();
  list.InitListView(param);
  const { content } = param.scrollView;
  const seen = () =>
    list.pools
      .filter(({ node }) => node.active && Math.abs(list.getPositionInView(node).y) <= 100)
      .map(({ index, node }) => [index, node.x, -node.y])
      .sort(([a], [b]) => a - b);

  list.SetListData(Array.from({ length: 1000 }));
  // Content starts at x = -155. Index 4 is in column 1 of row 1: x = 90 * 1.5 + 20 - 155 = 0 and y
  // = 90 * 1.5 + 20 = 155.
  expect([seen()[0], seen()[4]]).toEqual([
    [0, -100, 55],
    [4, 0, 155],
  ]);
  // Passing 0.5 reaches `updateInterval`, so each call really checks the positions.
  for (let offset = 0; offset <= 4000; offset += 100) {
    param.scrollView.scrollTo(offset);
    list.onUpdate(0.5);
  }
  // Rows are 100 apart, so offset 4000 shows rows 40 and 41, which begin at index 120.
  expect(seen().map(([index]) => index)).toEqual([120, 121, 122, 123, 124, 125]);
  for (let offset = 4000; offset >= 0; offset -= 100) {
    param.scrollView.scrollTo(offset);
    list.onUpdate(0.5);
  }
  expect(seen().map(([index]) => index)).toEqual([0, 1, 2, 3, 4, 5]);

  list.SetListData([1, 2, 3, 4, 5, 6, 7]);
  // Seven entries need three rows: 3 * 100 + 10.
  expect(content.height).toBe(310);
  expect(list.pools.filter(({ node }) => node.active)).toHaveLength(7);
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  // The eighth removal finds an empty list, which logs the single error and leaves just the
  // spacing of 10 as height.
  for (let i = 0; i < 8; i++) list.removeItem();
  expect([list.totalCount, content.height, error.mock.calls.length]).toEqual([0, 10, 1]);
});
