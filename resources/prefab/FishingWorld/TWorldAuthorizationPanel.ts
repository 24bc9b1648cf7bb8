import { TWorldAuthorizationPanelLogic } from '../../../src/game/community/TWorldAuthorizationPanelLogic.ts';
import { button, picture, template, text, windowFrame } from '../../../src/game/widgets/frames/index.ts';

const SLOT = { width: 168, height: 190 };

/** The host's own button covers all that lies lower than 131 below the middle: only the claim may be there. */
export default template(TWorldAuthorizationPanelLogic, (panel) => {
  const { page, foot } = windowFrame(panel, '授权有礼', 560, { close: [panel, 'OnClickClose'], wings: true });
  text(page, '授权您的昵称,头像等信息即可领取奖励', 0, -58, { style: 'body' });
  const slots = [-1, 0, 1].map((place) => {
    const card = picture(page, 'card-chosen', place * (SLOT.width + 16), -204, SLOT).node;
    picture(card, 'burst', 0, 12, { width: 156, height: 156 }).node.opacity = 140;
    const icon = picture(card, null, 0, 22, { width: 100, height: 100 });
    const ground = picture(card, 'well', 0, -60, { width: 84, height: 44 }).node;
    return { icon, ground, count: text(ground, '', 0, 1, { style: 'number' }) };
  });
  panel.sprIconArr = slots.map(({ icon }) => icon);
  panel.labelNumArr = slots.map(({ count }) => count);
  panel.labelNumBgArr = slots.map(({ ground }) => ground);
  button(foot, 'gold', 'medium', '授权领取', 0, 66, { width: 262, click: [panel, 'OnClickGetAuthorReward'] });
});
