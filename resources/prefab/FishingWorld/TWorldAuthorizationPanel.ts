import { TWorldAuthorizationPanelLogic } from '../../../src/game/community/TWorldAuthorizationPanelLogic.ts';
import {
  button,
  picture,
  prize,
  template,
  text,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';

const SLOT = { width: 168, height: 190 };

/**
 * Don't add more buttons to the lower part of this panel. The mini-game's host covers it with an invisible button,
 * which takes all taps.
 */
export default template(TWorldAuthorizationPanelLogic, (panel) => {
  const { page, foot } = windowFrame(panel, '授权有礼', 560, { close: [panel, 'OnClickClose'], wings: true });
  text(page, '授权您的昵称,头像等信息即可领取奖励', 0, -58, { style: 'body' });
  const slots = [-1, 0, 1].map((place) => {
    const card = picture(page, 'card-chosen', place * (SLOT.width + 16), -204, SLOT).node;
    return prize(card, { rays: true });
  });
  panel.sprIconArr = slots.map(({ icon }) => icon);
  panel.labelNumArr = slots.map(({ count }) => count);
  button(foot, 'gold', 'medium', '授权领取', 0, 66, { width: 262, click: [panel, 'OnClickGetAuthorReward'] });
});
