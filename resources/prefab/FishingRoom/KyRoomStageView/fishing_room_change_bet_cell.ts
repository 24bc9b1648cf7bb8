import { Button } from '../../../../src/engine/index.ts';
import { BetCell } from '../../../../src/game/room/BetCell.ts';
import { picture, shrinking, template, text } from '../../../../src/game/widgets/frames/index.ts';

const SIZE = { width: 216, height: 80 };
/** Size of a cell's visible card. The cell itself is larger. */
const CARD = { width: 208, height: 72 };

export default template(BetCell, (cell) => {
  const { node } = cell;
  node.setSize(SIZE.width, SIZE.height);
  const card = picture(node, 'card', 0, 0, CARD).node;
  card.name = 'bg';
  cell.chooseMark = picture(card, 'card-chosen', 0, 0, CARD).node;
  cell.chooseMark.active = false;
  cell.betValueLabel = shrinking(text(card, '', 0, 2, { style: 'strong', size: 34 }), CARD.width - 32);
  cell.button = node.addComponent(new Button());
  cell.button.pressScale = 0.94;
});
