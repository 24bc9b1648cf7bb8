import { DuDoreingWorldActivityRechargeCellLogic } from '../../../src/game/trade/DuDoreingWorldActivityRechargeCellLogic.ts';
import {
  button,
  frame,
  group,
  picture,
  richText,
  template,
  text,
} from '../../../src/game/widgets/frames/index.ts';
import { KyUIOneRewardNodeLogic } from '../../../src/game/widgets/KyUIOneRewardNodeLogic.ts';
import reward from '../FishingCommon/comonRewardNode.ts';

const ROW = { width: 622, height: 190 };

export default template(
  DuDoreingWorldActivityRechargeCellLogic,
  (cell) => {
    // rows are positioned by their top edge
    cell.node.setSize(ROW.width, ROW.height);
    cell.node.setAnchor(0.5, 1);
    const ground = picture(cell.node, 'plate', 0, 0 - ROW.height / 2, ROW).node;
    cell.pregressLabel = richText(ground, '', -286, 66, { style: 'light', size: 26, align: 'left' });
    cell.rewardItemArr = [0, 1, 2].map((place) => {
      const slot = ground
        .addChild(reward.build())
        .getComponent(KyUIOneRewardNodeLogic) as KyUIOneRewardNodeLogic;
      slot.node.setPosition(-228 + place * 124, -18);
      return slot;
    });
    const addButton = (tone: 'gold' | 'sky', caption: string, picture: string) => {
      const made = button(ground, tone, 'small', caption, 212, -14, {
        width: 160,
        click: [cell, 'onRewardClickHandler'],
      });
      made.frames = { normal: frame(picture), disabled: frame('zaderuve_mail_btn_bg_gray') };
      return made;
    };
    cell.getButton = addButton('gold', '领取', 'zaderuve_mail_btn_bg_yellow');
    cell.gotoButton = addButton('sky', '前往', 'zaderuve_mail_btn_bg_blue');
    cell.nodePoint = picture(ground, 'dot', 288, 18).node;
    cell.labelGot = group(ground, 212, -14);
    text(cell.labelGot, '已领取', 0, 0, { style: 'light', size: 30 });
  },
  { atlases: ['ZbImage/zaderuve_mail'] },
);
