/*
 * Shows buttons, other looks of a button, tabs and progress bars, in groups from top to bottom.
 * Each group is added by its own function, which takes a y position and shares no state with the
 * others. Counters and results live in the closures of the click and choice listeners, which write
 * them straight into a label.
 */
import { Button, ProgressBar, type SceneNode, Tab, Tabs } from '../../src/engine/index.ts';
import { add, button, caption, frame, picture, text } from '../kit.ts';
import type { Section } from '../Section.ts';

const controls: Section = {
  name: 'controls',
  title: 'Controls',
  build(page) {
    addButtons(page, -60);
    addLooks(page, -560);
    addTabs(page, -740);
    addBars(page, -900);
  },
};
export default controls;

function addButtons(page: SceneNode, top: number) {
  const columns = [-225, 0, 225];
  ['try it', 'pressed', 'disabled'].forEach((title, i) => {
    caption(page, title, columns[i], top + 30);
  });
  // The third value is the height of a button of that size. It serves only the layout, so it has
  // to agree with the size beside it.
  const rows = [
    ['gold', 'large', 124],
    ['sky', 'medium', 96],
    ['mint', 'small', 72],
    ['coral', 'small', 72],
  ] as const;
  let y = top;
  for (const [tone, size, height] of rows) {
    // `y` moves from the top edge to the centre, and after the row to the next top edge. From -60,
    // the first row is centred at -122, the next begins at -122 - 62 - 16 = -200 and is centred at
    // -248.
    y -= height / 2;
    const looks = columns.map((x) => button(page, '确定', x, y, { tone, size, width: 200 }));
    const pressed = looks[1];
    // The middle button is only a picture of the pressed state: its component is switched off, and
    // then the picture and the lowered label are set by hand. The third button stays enabled but
    // is made not interactable.
    pressed.enabled = false;
    pressed.face.frame = frame(`button-${size}-down-${tone}`);
    if (pressed.label) pressed.label.y -= 6;
    looks[2].interactable = false;
    y -= height / 2 + 16;
  }
}

function addLooks(page: SceneNode, y: number) {
  const looks = [
    ['icon-shop', 'gets smaller', -225],
    ['icon-mail', 'no effect', 0],
    ['round-coral', 'changes picture', 225],
  ] as const;
  for (const [name, title, x] of looks) {
    // Declared inside the loop, so each button counts its own clicks.
    let clicks = 0;
    const made = picture(page, name, x, y).addComponent(new Button());
    if (title === 'gets smaller') made.pressScale = 0.9;
    // Only the last look has a positive x, so it alone changes its picture. The middle one gets
    // neither effect.
    if (x > 0) {
      made.frames = { normal: frame(name), hover: frame('round-gold'), pressed: frame('round-down-gold') };
    }
    const label = caption(page, title, x, y - 75);
    made.onClick(() => {
      label.text = `${title}: ${++clicks}`;
    });
  }
}

function addTabs(page: SceneNode, y: number) {
  const trough = picture(page, 'well', 0, y, 600, 76);
  const tabs = trough.addComponent(new Tabs());
  const result = text(page, '日榜', 0, y - 65, 'strong');
  ['日榜', '周榜', '月榜'].forEach((title, i) => {
    // The centres are -197, 0 and 197, so three tabs cover 591 of the trough's 600, and the chosen
    // look of 190 leaves a narrow gap between neighbours.
    const node = add(trough, (i - 1) * 197, 0, 197, 76);
    const tab = new Tab();
    tab.text = title;
    // The title is made twice, once on the card and once in the light style, so that each look is
    // complete by itself.
    tab.chosenLook = picture(node, 'card', 0, 0, 190, 66);
    text(tab.chosenLook, title, 0, 0, 'strong');
    tab.restLook = text(node, title, 0, 0, 'light').node;
    tabs.add(node.addComponent(tab));
  });
  tabs.onChoice((_, chosen) => {
    result.text = chosen;
  });
}

function addBars(page: SceneNode, top: number) {
  // Covers both limits, a very small share, and 1.7, which is beyond a full bar.
  const shares = [0, 0.02, 0.5, 1, 1.7];
  shares.forEach((share, i) => {
    const y = top - i * 44;
    addBar(page, y, ['gold', 'mint', 'sky'][i % 3]).progress = share;
    text(page, `${share}`, 260, y, 'strong');
  });
}

function addBar(page: SceneNode, y: number, tone: string) {
  const track = picture(page, 'track', -60, y, 480, 28);
  const fill = picture(track, `fill-${tone}`, -240, 0, 480, 28);
  // The fill sits at -240, the left end of a track 480 wide. Anchored at its left edge, it keeps
  // that end in place when its width changes.
  fill.setAnchor(0, 0.5);
  const bar = track.addComponent(new ProgressBar());
  bar.fill = fill;
  return bar;
}
