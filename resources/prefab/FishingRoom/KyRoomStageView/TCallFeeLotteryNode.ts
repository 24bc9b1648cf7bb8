import type { SceneNode } from '../../../../src/engine/index.ts';
import { type LotteryRoomRow, TCallFeeLotteryLogic } from '../../../../src/game/room/TCallFeeLotteryLogic.ts';
import {
  button,
  group,
  iconButton,
  picture,
  prize,
  richText,
  row,
  template,
  text,
  windowFrame,
} from '../../../../src/game/widgets/frames/index.ts';

const HEIGHT = 916;
/** Vertical position of the window. */
const WINDOW_Y = -112;
const BUTTON_Y = -440;
/** Vertical position of the player's phone credit. */
const CREDIT_Y = 242;
const CELL = { width: 198, height: 222 };
const ROW = 156;

const prizes = [
  ['card', 'icon-phone', 84],
  ['card', 'icon-phone', 96],
  ['card', 'icon-phone', 108],
  ['card-chosen', 'icon-phone', 112],
  ['card-chosen', 'icon-phone', 122],
  ['card-special', 'icon-phone', 124],
] as const;

function addCells(parent: SceneNode, panel: TCallFeeLotteryLogic) {
  panel.moneyLabels = prizes.map(([look, icon, size], cell) => {
    const card = picture(parent, look, (cell % 3) * 210 - 210, cell < 3 ? 83 : -157, CELL).node;
    return prize(card, { icon, size, rays: cell > 2, style: cell === 5 ? 'caption' : 'strong' }).count;
  });
}

function addHelp(parent: SceneNode, panel: TCallFeeLotteryLogic) {
  panel.helpRoomNode = group(parent);
  const line = (words: string, y: number) =>
    text(panel.helpRoomNode, words, 0, y, { style: 'light', size: 25 });
  line('奖励金可兑换等值的京东卡或话费', -414);
  panel.helpRows = [1, 2, 3, 4].map((room): LotteryRoomRow => {
    const card = picture(panel.helpRoomNode, 'card', 0, 168 - (room - 1) * ROW, {
      width: 606,
      height: 144,
    }).node;
    text(card, '当前房间', 200, 0, { style: 'accent', size: 28 });
    return {
      nameLabel: text(card, '', -276, 34, { style: 'strong', size: 30, align: 'left' }),
      rewardCountLabel: text(card, '', 66, 34, { style: 'accent', size: 28, align: 'right' }),
      maxCountLabel: text(card, '', -276, -24, { style: 'body', size: 26, align: 'left' }),
      goButton: button(card, 'sky', 'small', '前往', 200, 0, {
        width: 160,
        click: [panel, 'onClickGoRoomHandler', String(room)],
      }).node,
    };
  });
}

export default template(TCallFeeLotteryLogic, (panel) => {
  const frame = windowFrame(panel, '抽话费', HEIGHT, {
    close: [panel, 'onClickHandler'],
    wings: true,
    dark: true,
  });
  frame.node.y = WINDOW_Y;
  const screen = group(frame.node, 0, 0 - WINDOW_Y);
  panel.layoutNode = group(screen);
  const credit = row(panel.layoutNode, 0, CREDIT_Y);
  text(credit, '已有奖励金：', 0, 0, { style: 'light', size: 28 });
  panel.havaCountRichText = text(credit, '', 0, 0, { style: 'lightMoney', size: 34 });
  addCells(panel.layoutNode, panel);
  panel.hbEffNode = picture(panel.layoutNode, 'draw-frame', 0, 0, { width: 248, height: 272 }).node;
  text(panel.layoutNode, '奖励金满1元，可在【大厅】-【兑换】中使用', 0, -300, {
    style: 'lightMinor',
    size: 24,
  });
  panel.shengyuRichText = richText(panel.layoutNode, '', 0, -357, { style: 'light', size: 30 });
  panel.lotteryBtn = button(panel.layoutNode, 'gold', 'medium', '抽奖', 0, BUTTON_Y, {
    width: 320,
    click: [panel, 'onClickHandler', 'draw'],
  });
  panel.helpBtnNode = iconButton(screen, 'sky', 'icon-help', -282, CREDIT_Y, {
    width: 64,
    click: [panel, 'onClickHandler', 'help'],
  }).node;
  addHelp(screen, panel);
});
