import {
  forever,
  Layout,
  type LayoutOptions,
  Mask,
  moveBy,
  Pin,
  type SceneNode,
  sequence,
} from '../../src/engine/index.ts';
import { add, button, caption, picture } from '../kit.ts';
import type { Section } from '../Section.ts';

const layout: Section = {
  name: 'layout',
  title: 'Layouts and masks',
  build(page) {
    addLayouts(page);
    addPins(page, -640);
    addMasks(page, -930);
  },
};
export default layout;

function addLayouts(page: SceneNode) {
  const boxes = [
    addLayout(page, -80, -50, 10, { kind: 'row', gap: 12, fits: true }),
    addLayout(page, 270, -210, 64, { kind: 'column', gap: 12, fits: true }),
    addLayout(page, -80, -230, 216, { kind: 'grid', gap: 12, fits: true }),
  ];
  const each = (change: (box: SceneNode) => void) => () => boxes.forEach(change);
  button(page, 'More', -270, -420, { tone: 'mint', width: 130, click: each(addIcon) });
  button(page, 'Less', -120, -420, {
    tone: 'coral',
    width: 130,
    click: each((box) => box.children.at(-1)?.destroy()),
  });
  const hide = each(({ children: [first] }) => {
    first.active = !first.active;
  });
  button(page, 'Hide', 30, -420, { width: 130, click: hide });
  caption(page, 'Row, column, grid: as large as their contents', -60, -480);
}

const icons = ['coin', 'gem', 'ticket', 'mail'].map((name) => `icon-${name}`);

function addIcon(box: SceneNode) {
  if (box.children.length > 5) return;
  const icon = picture(box, icons[box.children.length % icons.length], 0, 0);
  icon.setSize(64, 64);
}

function addLayout(page: SceneNode, x: number, y: number, width: number, options: LayoutOptions) {
  const ground = picture(page, 'well', x, y, 10, 10);
  const box = add(page, x, y, width, 64);
  // the background gets larger and smaller with the box
  const surround = () => ground.setSize(box.width + 24, box.height + 24);
  surround();
  box.on('box', surround);
  box.addComponent(new Layout(options));
  for (let i = 0; i < 4; i++) addIcon(box);
  return box;
}

function addPins(page: SceneNode, y: number) {
  const panel = picture(page, 'plate', 0, y, 690, 190);
  const pinned = (name: string, margins: ConstructorParameters<typeof Pin>[0], width = 0, height = 0) =>
    picture(panel, name, 0, 0, width, height).addComponent(new Pin(margins));
  pinned('round-small-gold', { left: 16, top: 16 });
  pinned('round-small-mint', { right: 16, top: 16 });
  pinned('track', { left: 16, right: 16, bottom: 20 }, 60, 28);
  let wide = true;
  const size = () => {
    wide = !wide;
    panel.setSize(wide ? 690 : 420, wide ? 190 : 150);
  };
  button(panel, 'Size', 0, 10, { click: size });
  caption(page, 'Pinned to the edges, or stretched between them', 0, y - 120);
}

function addMasks(page: SceneNode, y: number) {
  for (const [x, inverted] of [
    [-180, false],
    [180, true],
  ] as const) {
    const mask = add(page, x - 60, y, 160, 100);
    mask.addComponent(new Mask(inverted));
    const below = picture(mask, 'card-special', 60, 0, 320, 180);
    button(below, '确定', 0, 0, { tone: 'gold', width: 240 });
    // the picture moves in the opposite direction, so that only the mask seems to move
    mask.runAction(forever(sequence(moveBy(2, 120, 0), moveBy(2, -120, 0))));
    below.runAction(forever(sequence(moveBy(2, -120, 0), moveBy(2, 120, 0))));
  }
  caption(page, 'Only inside the mask, and only outside: also for touches', 0, y - 120);
}
