import { Button, Layout } from '../../../src/engine/index.ts';
import { DuDoreingWorldMailTitleCellLogic } from '../../../src/game/community/DuDoreingWorldMailTitleCellLogic.ts';
import { group, picture, richText, template } from '../../../src/game/widgets/frames/index.ts';

const ROW = { width: 678, height: 150 };
const CARD = { width: 670, height: 140 };
const LEFT = -226;
/** Largest width of a mail's attachments. If they are wider, they are scaled down. */
const MAX_STRIP_WIDTH = 540;

export default template(DuDoreingWorldMailTitleCellLogic, (cell) => {
  // rows are positioned by their top edge
  cell.node.setSize(ROW.width, ROW.height);
  cell.node.setAnchor(0.5, 1);
  cell.sprTitleBg = picture(cell.node, 'card', 0, 0 - ROW.height / 2, CARD);
  const card = cell.sprTitleBg.node;
  const button = card.addComponent(new Button());
  button.pressScale = 0.98;
  button.addClick(cell, 'OnClickMail');

  cell.sprMailState = picture(card, null, -280, 2, { width: 84, height: 84 });
  cell.sprTitle = richText(card, '', LEFT, 0, { style: 'strong', size: 28, align: 'left', maxWidth: 400 });
  cell.labelExpiredTime = richText(card, '', 312, 32, { style: 'minor', align: 'right' });
  const strip = group(card, LEFT, -26, 0, 64);
  strip.setAnchor(0, 0.5);
  strip.addComponent(new Layout({ kind: 'row', gap: 16, fits: true }));
  strip.on('box', () => {
    strip.scale = Math.min(MAX_STRIP_WIDTH / Math.max(strip.width, 1), 1);
  });
  cell.rewardNode = strip;
  cell.sprRedPoint = picture(card, 'dot', 324, 60).node;
});
