import {
  Drawing,
  type Frame,
  forever,
  loader,
  moveBy,
  type SceneNode,
  Sprite,
  type SpriteOptions,
  sequence,
  setGrey,
} from '../../src/engine/index.ts';
import { add, button, caption, frame, picture } from '../kit.ts';
import type { Section } from '../Section.ts';

const section: Section = {
  name: 'sprites',
  title: 'Sprites',
  async build(page) {
    addKinds(page);
    addSizes(page);
    addGrey(page);
    addDrawing(page);
    const { frames } = await loader.load('atlas', 'ZbImage/zaderuve_shot_boom');
    addColors(page, frames.get('zaderuve_shot_boom_1_3') ?? null);
  },
};
export default section;

const put = (page: SceneNode, x: number, y: number, shown: Frame | null, options: SpriteOptions = {}) =>
  add(page, x, y).addComponent(new Sprite(shown, options));

function addKinds(page: SceneNode) {
  put(page, -280, -60, frame('icon-gem'));
  caption(page, 'Simple', -280, -140);
  picture(page, 'button-medium-sky', -80, -60, 240, 96);
  caption(page, 'Nine-slice', -80, -140);
  for (const [name, x, opacity] of [
    ['icon-rage', 110, 60],
    ['icon-storm', 210, 60],
    ['icon-shop', 310, 255],
  ] as const) {
    put(page, x, -60, frame(name)).node.opacity = opacity;
  }
  const filled = [
    put(page, 110, -60, frame('icon-rage'), { kind: 'across' }),
    put(page, 210, -60, frame('icon-storm'), { kind: 'around' }),
    put(page, 310, -60, frame('icon-shop'), { kind: 'glint', blend: 'add' }),
  ];
  let share = 0.3;
  filled[0].schedule((passed) => {
    share = (share + passed / 4) % 1;
    for (const sprite of filled) sprite.filled = share;
  });
  caption(page, 'Partly filled', 210, -140);
}

/** Shows the ways to set a node's size. The red line around each picture is its node's box. */
function addSizes(page: SceneNode) {
  const kinds: [string, SpriteOptions][] = [
    ['Whole', {}],
    ['Trimmed', { sizing: 'trimmed' }],
    ['By code', { sizing: 'fixed' }],
  ];
  kinds.forEach(([name, options], i) => {
    const x = -240 + i * 240;
    const node = add(page, x, -250);
    if (options.sizing === 'fixed') node.setSize(150, 70);
    node.addComponent(new Sprite(frame('icon-shop'), options));
    const { width, height, box } = node;
    add(page, x, -250).addComponent(new Drawing()).rectangle(box, 0xffffff, { width: 2, color: 0xd4283a });
    node.zIndex = 1;
    caption(page, `${name}: ${Math.round(width)} x ${Math.round(height)}`, x, -330);
  });
}

function addColors(page: SceneNode, flash: Frame | null) {
  const y = -440;
  picture(page, 'well', 0, y, 690, 130);
  put(page, -270, y, flash);
  put(page, -140, y, flash, { blend: 'add' });
  [0xff7c64, 0x6be184, 0xae82ff].forEach((color, i) => {
    put(page, 0 + i * 100, y, frame('knob')).node.color = color;
  });
  put(page, 290, y, frame('icon-coin')).node.opacity = 120;
  caption(page, 'Normal', -270, y - 90);
  caption(page, 'Additive', -140, y - 90);
  caption(page, 'Color', 100, y - 90);
  caption(page, 'Opacity', 290, y - 90);
}

function addGrey(page: SceneNode) {
  const y = -640;
  const card = picture(page, 'card-special', -140, y, 400, 130);
  picture(card, 'icon-gem', -130, 0);
  const take = button(card, '领取', 70, 0);
  let grey = false;
  take.schedule(() => {
    grey = !grey;
    setGrey(card, grey);
  }, 1.5);
  caption(page, 'Grey with all its contents, and back', -140, y - 90);
}

function addDrawing(page: SceneNode) {
  const y = -640;
  const shapes = add(page, 220, y).addComponent(new Drawing());
  shapes.circle({ x: -50, y: 0 }, 40, 0xffdd45, { width: 4, color: 0x14245a });
  shapes.rectangle({ x: 10, y: -35, width: 90, height: 70 }, 0x6be184, { width: 4, color: 0x14245a });
  shapes.node.runAction(forever(sequence(moveBy(1, 0, 10), moveBy(1, 0, -10))));
  caption(page, 'Drawing', 220, y - 90);
}
