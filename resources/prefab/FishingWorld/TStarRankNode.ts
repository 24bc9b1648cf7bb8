import { Button } from '../../../src/engine/index.ts';
import { addStarPortrait } from '../../../src/game/community/starPortrait.ts';
import { TStarRankLogic } from '../../../src/game/community/TStarRankLogic.ts';
import {
  button,
  group,
  picture,
  template,
  text,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';

const COLUMNS = 3;
const SLOT = { width: 194, height: 218 };
const GAP = 10;
const MARGIN = 24;
const NAME = { x: 0, y: -84, maxWidth: 160 };

export default template(TStarRankLogic, (panel) => {
  const { page, foot, pageHeight } = windowFrame(panel, '明星玩家', 934, {
    close: [panel, 'onClickHandler'],
  });
  panel.cellContent = group(page, 0, 0 - MARGIN - SLOT.height / 2, 0, 0, 'cellContent');
  panel.cells = Array.from({ length: COLUMNS * COLUMNS }, (_, slot) => {
    const x = ((slot % COLUMNS) - 1) * (SLOT.width + GAP);
    const y = 0 - Math.floor(slot / COLUMNS) * (SLOT.height + GAP);
    const card = picture(panel.cellContent, 'card', x, y, SLOT).node;
    const touch = card.addComponent(new Button());
    touch.pressScale = 0.96;
    touch.addClick(panel, 'onItemClickHandler', String(slot));
    return addStarPortrait(card, 0, 14, NAME);
  });
  panel.alertLabel = text(page, '当前没有明星玩家数据', 0, 0 - pageHeight / 2).node;
  panel.changeButton = button(foot, 'gold', 'medium', '换一批', 0, 66, {
    width: 280,
    click: [panel, 'onClickHandler', 'change'],
  }).node;
});
