import { Button } from '../../../src/engine/index.ts';
import { addStarPortrait } from '../../../src/game/community/starPortrait.ts';
import { TStartDetailedLogic } from '../../../src/game/community/TStartDetailedLogic.ts';
import { blocker, button, group, picture, template, text } from '../../../src/game/widgets/frames/index.ts';

const CARD = { width: 424, height: 212 };
/** Position of the card if its player is in the first row of `TStarRankLogic`. */
const FIRST_ROW_Y = 190;
const TEXTS = { x: 84, maxWidth: 236, align: 'left' } as const;

export default template(TStartDetailedLogic, (panel) => {
  blocker(panel.node).addComponent(new Button()).addClick(panel, 'close');
  panel.bgNode = group(group(panel.node, 0, FIRST_ROW_Y), 0, 0, 0, 0, 'bgNode');
  panel.scaleToShowPopUINode = panel.bgNode;
  picture(panel.bgNode, 'card-chosen', 0, 0, CARD);
  panel.cell = addStarPortrait(panel.bgNode, -122, 4, { ...TEXTS, y: 54 });
  panel.idLabel = text(panel.cell.node, '', TEXTS.x, 16, { style: 'minor', size: 24, align: 'left' });
  button(panel.bgNode, 'sky', 'small', '复制编号', 52, -48, {
    width: 184,
    click: [panel, 'onClickHandler', 'copy'],
  });
});
