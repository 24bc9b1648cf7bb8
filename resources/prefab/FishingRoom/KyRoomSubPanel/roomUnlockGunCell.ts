import { KyUIRoomUnLockCell } from '../../../../src/game/room/KyUIRoomUnLockCell.ts';
import { button, group, picture, row, template, text } from '../../../../src/game/widgets/frames/index.ts';

const ROW = { width: 618, height: 150 };

export default template(KyUIRoomUnLockCell, (cell) => {
  // rows are positioned by their top edge
  cell.node.setSize(ROW.width, ROW.height);
  cell.node.setAnchor(0.5, 1);
  const ground = picture(cell.node, 'card', 0, 0 - ROW.height / 2, ROW).node;
  picture(ground, 'unlock-cannon', -244, 18, { width: 84, height: 84 });
  const bet = row(ground, -244, -48, 1);
  cell.gunBetLabel = text(bet, '', 0, 0, { style: 'strong', size: 28 });
  text(bet, '倍', 0, 0, { style: 'strong', size: 24 });

  text(ground, '解锁条件：', -168, 44, { style: 'minor', size: 24, align: 'left' });
  cell.goldTextNode = group(ground, -168, 4);
  text(cell.goldTextNode, '累计消耗', 0, 0, { style: 'body', size: 26, align: 'left' });
  cell.costConfLable = text(cell.goldTextNode, '', 110, 0, { style: 'accent', size: 26, align: 'left' });
  cell.vipTextNode = group(ground, -168, -40);
  text(cell.vipTextNode, '或成为', 0, 0, { style: 'body', size: 26, align: 'left' });
  const badge = picture(cell.vipTextNode, 'vip', 148, 0, { width: 120, height: 42 }).node;
  text(badge, '贵族', 2, 1, { style: 'caption', size: 22 });
  cell.vipConfLable = text(badge, '', 38, 1, { style: 'caption', size: 24 });
  cell.beVipBtnNode = button(ground, 'sky', 'small', '成为贵族', 200, 0, {
    width: 186,
    click: [cell, 'HandleClickEvent'],
  }).node;
});
