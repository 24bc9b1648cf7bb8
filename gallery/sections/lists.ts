import { type SceneNode, ScrollView } from '../../src/engine/index.ts';
import { button, caption, picture, text } from '../kit.ts';
import type { Section } from '../Section.ts';

const lists: Section = {
  name: 'lists',
  title: 'Lists',
  build(page) {
    const state = text(page, '0', 0, -690, 'strong');
    const list = addList(page, 0, -350, 690, 640, 40, (row) => {
      state.text = `row ${row} clicked`;
    });
    list.node.on('scroll', () => {
      state.text = `offset ${Math.round(list.offset)} of ${list.end}`;
    });
    button(page, 'Top', -260, -750, { click: () => list.scrollToTop(0.5) });
    button(page, '+ 1000', -87, -750, { click: () => list.scrollTo(list.offset + 1000, 0.5) });
    button(page, 'Stop', 87, -750, { click: () => list.stop() });
    button(page, 'End', 260, -750, { click: () => list.scrollToEnd() });

    addList(page, -180, -920, 330, 200, 2);
    caption(page, 'Everything fits: nothing scrolls', -180, -1045);
    const outer = addList(page, 180, -920, 330, 200, 8);
    const inner = addList(outer.content, 0, -150, 280, 130, 8);
    inner.node.name = 'inner';
    caption(page, 'A list inside a list', 180, -1045);
  },
};
export default lists;

const PITCH = 92;

function addList(
  parent: SceneNode,
  x: number,
  y: number,
  width: number,
  height: number,
  rows: number,
  click?: (row: number) => void,
) {
  picture(parent, 'well', x, y, width + 10, height + 10);
  const list = ScrollView.build(width, height);
  list.node.setPosition(x, y);
  parent.addChild(list.node);
  list.content.height = rows * PITCH + 8;
  for (let row = 0; row < rows; row++) {
    const cell = picture(
      list.content,
      row === 3 ? 'card-chosen' : 'card',
      0,
      -50 - row * PITCH,
      width - 16,
      84,
    );
    text(cell, `${row}`, 50 - width / 2, 0, 'strong');
    if (click) button(cell, '领取', width / 2 - 110, 4, { tone: 'mint', click: () => click(row) });
  }
  return list;
}
