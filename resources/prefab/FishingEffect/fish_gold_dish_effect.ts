import { KyGetGoldDishNode } from '../../../src/game/effects/KyGetGoldDishNode.ts';
import { group, picture, shrinking, template, text } from '../../../src/game/widgets/frames/index.ts';

/** Maximum width of the text. */
const AMOUNT_WIDTH = 290;

export default template(KyGetGoldDishNode, (plate) => {
  plate.dishBg = group(plate.node);
  plate.scaleLight = picture(plate.dishBg, null, 0, 0, { blend: 'add' });
  plate.scrollLightArr = [0, 1].map(
    () => picture(plate.dishBg, 'zaderuve_dish_boss_light_type_2', 0, 0, { blend: 'add' }).node,
  );
  plate.dishBgSpr = picture(plate.dishBg, null);
  plate.dishScore = shrinking(text(plate.dishBg, '', 0, 0, { style: 'winnings', size: 58 }), AMOUNT_WIDTH);
});
