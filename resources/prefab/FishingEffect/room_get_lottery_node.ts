import { Layout } from '../../../src/engine/index.ts';
import { ActionLabel } from '../../../src/framework/panels/ActionLabel.ts';
import { KyRoomGetLotteryDish } from '../../../src/game/effects/KyRoomGetLotteryDish.ts';
import { group, picture, template, text } from '../../../src/game/widgets/frames/index.ts';

export default template(KyRoomGetLotteryDish, (plate) => {
  const { node } = plate;
  picture(node, 'zaderuve_dish_lottery_fly', 0, 20);
  picture(node, 'zaderuve_dish_lottery_bg');
  picture(node, 'zaderuve_dish_lottery_title', 0, 128);

  plate.lotteryNumLayout = group(node, 0, 12, 0, 100);
  plate.lotteryNumLayout.addComponent(new Layout({ kind: 'row', gap: 12, fits: true }));
  picture(plate.lotteryNumLayout, 'zaderuve_dish_lottery_label', 0, 0, { width: 80, height: 80 });
  const number = group(plate.lotteryNumLayout, 0, 2);
  plate.lotteryNumLabel = number.addComponent(new ActionLabel(0, { style: 'winnings', size: 72 }));
  plate.lotteryNumLabel.enableActionUpdate = true;
  text(node, '获得奖券数量=炮弹倍率X击落奖券张数', 0, -86, { style: 'light', size: 22 });
});
