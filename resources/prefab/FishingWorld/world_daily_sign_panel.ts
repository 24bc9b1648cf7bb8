import { fadeTo, forever, type SceneNode, sequence } from '../../../src/engine/index.ts';
import { KyAppDefine } from '../../../src/framework/KyAppDefine.ts';
import { WorldDailySignLogic } from '../../../src/game/hall/WorldDailySignLogic.ts';
import {
  button,
  group,
  picture,
  prize,
  prizeHeading,
  template,
  text,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';

const SLOT = { width: 144, height: 208 };
const LAST = { width: 304, height: 208 };
const GLOW = 32;
const [UPPER_Y, LOWER_Y] = [1.5, -224];
const places = [
  ...[-240, -80, 80, 240].map((x) => [x, UPPER_Y, SLOT] as const),
  ...[-240, -80].map((x) => [x, LOWER_Y, SLOT] as const),
  [160, LOWER_Y, LAST] as const,
];
/** Distance from the top of the window's content to the center of the first row. */
const FIRST_ROW_BELOW_TOP = 172;

/** Adds a node for the left or right half of the last day's card, which shows two rewards. */
const half = (day: SceneNode, side: -1 | 1) => group(day, 76 * side, 0, SLOT.width, SLOT.height);

function addMark(slot: SceneNode) {
  const mark = group(slot);
  const { width, height } = slot;
  picture(mark, 'card-done', 0, 0, { width, height }).node.opacity = 190;
  picture(mark, 'icon-check', 0, 6, { width: 92, height: 92 });
  return mark;
}

export default template(WorldDailySignLogic, (panel) => {
  const { page, foot } = windowFrame(panel, '每日签到', 732, {
    close: [panel, 'HandleClickClose'],
    wings: true,
    width: 710,
  });
  text(page, '每天都有好礼，第7天最丰厚', 0, -40, 'minor');

  const days = group(page, 0, 0 - FIRST_ROW_BELOW_TOP - UPPER_Y);
  panel.slotArr = places.map(([x, y, size]) => picture(days, 'card', x, y, size));
  const slots = panel.slotArr.map(({ node }) => node);
  const last = slots[slots.length - 1];
  const rewards = slots.map((slot, day) => {
    // the last card can be dark or bright, and "caption" is readable on both
    const style = slot === last ? 'caption' : 'strong';
    const rays = slot === last ? 196 : SLOT.width;
    picture(slot, 'burst', 0, 6, { width: rays, height: rays }).node.opacity = 150;
    prizeHeading(slot, `第${day + 1}天`, style);
    return prize(slot === last ? half(last, -1) : slot, { style, headed: true });
  });
  panel.rewardSprArr = rewards.map(({ icon }) => icon);
  panel.rewardNumLabelArr = rewards.map(({ count }) => count);
  panel.morePlusMark = picture(last, 'icon-plus', 0, 6, { width: 52, height: 52 }).node;
  const more = prize(half(last, 1), { style: 'caption', headed: true });
  panel.morePlusItemIDSpr = more.icon;
  panel.morePlusItemCountLabel = more.count;
  panel.gotMarkArr = slots.map(addMark);

  panel.canGetLight = picture(days, 'glow', 0, 0, { width: SLOT.width, height: SLOT.height + 2 * GLOW }).node;
  panel.canGetLight.zIndex = 1;
  if (KyAppDefine.bEffectOpen) {
    panel.canGetLight.runAction(forever(sequence(fadeTo(0.8, 130), fadeTo(0.8, 255))));
  }

  panel.signBtn = button(foot, 'gold', 'medium', '签到领奖', 0, 72, {
    width: 300,
    click: [panel, 'HandleClickSign'],
  });
});
