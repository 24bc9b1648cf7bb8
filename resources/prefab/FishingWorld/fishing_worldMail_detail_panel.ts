import { Layout, ScrollView } from '../../../src/engine/index.ts';
import { KyUIFishingWorldMailDetailLogic } from '../../../src/game/community/KyUIFishingWorldMailDetailLogic.ts';
import {
  button,
  divider,
  group,
  richText,
  template,
  text,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';
import { KyUIOneRewardNodeLogic } from '../../../src/game/widgets/KyUIOneRewardNodeLogic.ts';
import reward from '../FishingCommon/comonRewardNode.ts';

const WIDTH = 590;
const HEIGHT = 850;
/** Height of the mail's text. It has room for six lines, and longer texts can be scrolled. */
const LETTER_HEIGHT = 270;
const PRIZES = { y: -450, height: 128, gap: 12 };

export default template(KyUIFishingWorldMailDetailLogic, (panel) => {
  const frame = windowFrame(panel, '邮件详情', HEIGHT, { close: [panel, 'OnClickSure'] });
  const { page, foot } = frame;
  panel.mailBg = frame;
  const left = 0 - WIDTH / 2;
  panel.labelTitle = richText(page, '', 0, -56, { style: 'body', size: 32, maxWidth: WIDTH });
  const sender = text(page, '发件人：', left, -104, { style: 'minor', size: 24, align: 'left' });
  const names = { style: 'minor', size: 24, align: 'left', maxWidth: 320 } as const;
  panel.labelSender = richText(page, '', left + sender.node.width, -104, names);
  panel.labelExpiredTime = richText(page, '', 0 - left, -104, { style: 'accent', size: 24, align: 'right' });
  divider(page, -134, WIDTH);

  const letter = ScrollView.build(WIDTH, LETTER_HEIGHT);
  letter.node.y = -150 - LETTER_HEIGHT / 2;
  page.addChild(letter.node);
  panel.labelContent = richText(letter.content, '', left, 0, {
    style: 'body',
    size: 28,
    lineHeight: 42,
    align: 'left',
    anchor: [0, 1],
    maxWidth: WIDTH,
    wrap: true,
  });
  const { node: content } = panel.labelContent;
  content.on('box', () => {
    letter.content.height = Math.max(content.height, LETTER_HEIGHT);
  });

  panel.rewardNode = group(page, 0, PRIZES.y);
  divider(panel.rewardNode, 16, WIDTH);
  const prizes = ScrollView.build(WIDTH, PRIZES.height);
  prizes.node.y = 0 - PRIZES.height / 2;
  panel.rewardNode.addChild(prizes.node);
  prizes.content.addComponent(new Layout({ kind: 'grid', gap: PRIZES.gap, fits: true }));
  panel.makeReward = () =>
    prizes.content.addChild(reward.build()).getComponent(KyUIOneRewardNodeLogic) as KyUIOneRewardNodeLogic;

  panel.getRewradBtn = button(foot, 'gold', 'medium', '领取', 0, 72, {
    width: 280,
    click: [panel, 'OnClickGetReward'],
  }).node;
  panel.sureBtn = button(foot, 'sky', 'medium', '确定', 0, 72, {
    width: 280,
    click: [panel, 'OnClickSure'],
  }).node;
});
