import { textStyles } from '../../art/ui/text.ts';
import {
  escapeMarkup,
  Label,
  type LabelOptions,
  RichText,
  type SceneNode,
  screen,
} from '../../src/engine/index.ts';
import { add, caption, picture } from '../kit.ts';
import type { Section } from '../Section.ts';

const section: Section = {
  name: 'text',
  title: 'Text',
  build(page) {
    addStyles(page);
    addRichText(page);
    addLines(page);
    addChanging(page);
  },
};
export default section;

const put = (page: SceneNode, x: number, y: number, content: string, options: LabelOptions) =>
  add(page, x, y).addComponent(new Label(content, options));

/** Example texts by style. Some also have a background picture, given by name and height. */
const EXAMPLES: Partial<Record<keyof typeof textStyles, [text: string, ground?: string, height?: number]>> = {
  title: ['签到', 'title', 84],
  start: ['开始', 'button-large-gold', 124],
  buttonGold: ['领取', 'button-medium-gold', 96],
  buttonSky: ['取消', 'button-medium-sky', 96],
  buttonMint: ['兑换', 'button-medium-mint', 96],
  buttonCoral: ['离开', 'button-medium-coral', 96],
  buttonOff: ['已领取', 'button-medium-off', 96],
  winnings: ['+8,000'],
  number: ['12,345,678', 'well', 52],
  light: ['明星玩家', 'plate', 72],
  lightMinor: ['第 3 名', 'plate', 72],
  lightMoney: ['25,400', 'plate', 72],
};

/** For each row of examples: the position of its middle, and the distance from there down to the captions. */
const ROWS = [
  [-60, 88],
  [-216, 72],
  [-344, 56],
  [-452, 56],
  [-546, 34],
];

function addStyles(page: SceneNode) {
  (Object.keys(textStyles) as (keyof typeof textStyles)[]).forEach((style, i) => {
    const [x, [y, below]] = [-264 + (i % 4) * 176, ROWS[Math.floor(i / 4)]];
    const [text, ground, height = 0] = EXAMPLES[style] ?? ['今天 8,000'];
    if (ground) picture(page, ground, x, y, 166, height);
    put(page, x, y + (ground?.startsWith('button') ? 5 : 0), text, { style });
    caption(page, style, x, y - below);
  });
}

function addRichText(page: SceneNode) {
  picture(page, 'card', -176, -674, 338, 104);
  const question =
    '花费 <color=#d4283a>50</color> 张礼券兑换<br/><b><color=#d4283a>10 元话费</c></b>，确定吗？';
  add(page, -176, -674).addComponent(new RichText(question, { style: 'body' }));
  caption(page, 'Color, bold, line break', -176, -746);

  const typed = '<b>A&B</color>';
  const name = picture(page, 'card', 176, -674, 338, 104);
  const framed = add(name, 0, 0);
  framed.addComponent(new RichText(`<b>玩家</b> ${escapeMarkup(typed)}`, { style: 'body' }));
  picture(page, 'field', 176, -674, framed.width + 24, framed.height + 16).zIndex = -1;
  caption(page, 'A name as it was typed', 176, -746);
}

function addLines(page: SceneNode) {
  const text = '连续签到七天，可得神秘大礼，快来 Sky Hunter 领取吧！';
  const kinds: [string, LabelOptions][] = [
    ['Cut off', {}],
    ['Left', { wrap: true, align: 'left' }],
    ['Center', { wrap: true, align: 'center' }],
    ['Right', { wrap: true, align: 'right' }],
  ];
  kinds.forEach(([name, options], i) => {
    const x = -264 + i * 176;
    const label = put(page, x, -866, text, { style: 'minor', maxWidth: 150, ...options });
    picture(page, 'card', x, -866, 166, label.node.height + 12).zIndex = -1;
    caption(page, name, x, -968);
  });
}

function addChanging(page: SceneNode) {
  const amount = put(page, -264, -1040, '0', { style: 'winnings' });
  amount.schedule(() => {
    amount.text = screen.frames * 137;
  }, 0.1);
  caption(page, 'Ten per second', -264, -1090);
  const bold = put(page, 0, -1040, '加粗 Bold 123', { style: 'body' });
  bold.schedule(() => {
    bold.bold = !bold.bold;
  }, 1);
  caption(page, 'Bold and back', 0, -1090);
  put(page, 264, -1040, '𠮷野家 한국 ñ', { style: 'strong' });
  caption(page, 'System fonts', 264, -1090);
}
