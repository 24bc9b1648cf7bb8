import { THegemonyRankCellLogic } from '../../../src/game/community/THegemonyRankCellLogic.ts';
import { picture, template, text } from '../../../src/game/widgets/frames/index.ts';

const ROW = { width: 682, height: 92 };

export default template(THegemonyRankCellLogic, (cell) => {
  // rows are positioned by their top edge
  cell.node.setSize(ROW.width, ROW.height);
  cell.node.setAnchor(0.5, 1);
  const middle = 0 - ROW.height / 2;
  cell.sprCellBg = picture(cell.node, 'plate', 0, middle, ROW).node;
  cell.sprCellBgSelf = picture(cell.node, 'card-chosen', 0, middle, ROW).node;
  cell.sprRankIndexBg = picture(cell.node, null, -290, middle, { width: 80, height: 80 });
  // the texts must be white here, because each row tints them in its own colors
  const look = { style: 'number', align: 'left' } as const;
  cell.labelRank = text(cell.node, '', -290, middle, { style: 'number', size: 36 });
  cell.sprVip = picture(cell.node, 'vip1', -200, middle);
  // small enough to fit between the medal and the name
  cell.sprVip.node.scale = 0.54;
  cell.nickNameLabel = text(cell.node, '', -142, middle + 18, { ...look, size: 26 });
  cell.integralLabel = text(cell.node, '', -142, middle - 20, { ...look, size: 24 });
  cell.rewardSpr = picture(cell.node, null, 186, middle, { width: 70, height: 70 });
  cell.rewardLabel = text(cell.node, '', 228, middle, { ...look, size: 26 });
});
