import { Button, ClipPlayer, Layout } from '../../../src/engine/index.ts';
import {
  appear,
  coverAtFirst,
  goldenRays,
  group,
  layerFrame,
  picture,
  plaque,
  shade,
  template,
  text,
} from '../../../src/game/widgets/frames/index.ts';
import { KyUIFishingCommonRewradLogic } from '../../../src/game/widgets/KyUIFishingCommonRewradLogic.ts';
import type { RewardCell } from '../../../src/game/widgets/RewardCell.ts';
import openBand from '../../animation/common_get_reward/reward_light_blue.ts';
import burstOut from '../../animation/common_get_reward/reward_light_yellow.ts';
import cell from './fishing_commonRewardItem.ts';

export default template(KyUIFishingCommonRewradLogic, (panel) => {
  const { width } = layerFrame(panel);
  panel.shade = shade(panel.node);
  panel.shade.addComponent(new Button()).addClick(panel, 'OnClickRemoveView');
  const middle = group(panel.node, 0, 20);
  panel.scaleToShowPopUINode = middle;

  panel.titleLayout = group(middle);
  panel.yellowLightNode = goldenRays(panel.titleLayout, 0, 10, 480);
  panel.yellowLightNode.addComponent(new ClipPlayer([burstOut()]));
  plaque(panel.titleLayout, '恭喜获得', { wings: true });
  const band = { width: Math.max(width, 1000), height: 196 };
  panel.blueLights = [0, 1, 2].map(() => {
    const { node } = picture(middle, 'reward-band', 0, 0, band);
    node.addComponent(new ClipPlayer([openBand()]));
    return node;
  });
  panel.rows = [0, 1, 2].map(() => {
    const row = group(middle, 0, 0, 0, 164);
    row.addComponent(new Layout({ kind: 'row', gap: 16, fits: true }));
    return row;
  });
  panel.makeCell = () => cell.build().getComponent('RewardCell') as RewardCell;

  panel.hint = picture(middle, 'toast', 0, 0, { width: 190, height: 56 }).node;
  text(panel.hint, '轻点继续', 0, 0, { style: 'caption', size: 28 });
  appear(panel.hint, 0.2, 0.4);
  coverAtFirst(panel.node);
});
