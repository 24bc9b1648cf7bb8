import { Layout, type SceneNode, ScrollView } from '../../../src/engine/index.ts';
import { KyUIroomFishBookLogic } from '../../../src/game/room/KyUIroomFishBookLogic.ts';
import {
  divider,
  group,
  picture,
  row,
  template,
  text,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';

const LIST = { width: 626, margin: 16 };
const BOSS = { width: 614, height: 196 };

function addHeading(list: SceneNode, title: string) {
  const heading = group(list, 0, 0, LIST.width, 64);
  divider(heading, 0, 560);
  const tag = picture(heading, 'tag', 0, 0, { width: 160, height: 56 }).node;
  text(tag, title, 0, 2, { style: 'title', size: 34 });
}

export default template(KyUIroomFishBookLogic, (panel) => {
  const { page, pageHeight } = windowFrame(panel, '图鉴', 1010, { close: [panel, 'OnCloseView'] });
  const height = pageHeight - 2 * LIST.margin;
  // wider than the cards, so that their soft edges aren't cut off
  const scroll = ScrollView.build(LIST.width + 8, height);
  scroll.node.y = 0 - pageHeight / 2;
  page.addChild(scroll.node);
  const list = scroll.content;
  list.addComponent(new Layout({ kind: 'column', gap: 10, fits: true }));

  addHeading(list, '特殊');
  const bosses = group(list, 0, 0, LIST.width, 0);
  bosses.setAnchor(0.5, 1);
  bosses.addComponent(new Layout({ kind: 'column', gap: 10, fits: true }));
  panel.makeBossCard = () => {
    const ground = picture(bosses, 'fishing_fishbook_bg_1', 0, 0, BOSS);
    const light = { style: 'light', align: 'left' } as const;
    const well = picture(ground.node, 'well', -196, -66, { width: 176, height: 44 }).node;
    const line = row(well, 0, 1);
    const bets = text(line, '', 0, 0, { style: 'lightMoney', size: 28 });
    text(line, '倍', 0, 0, { style: 'lightMoney', size: 24 });
    return {
      ground,
      icon: picture(ground.node, null, -196, 24),
      name: text(ground.node, '', -88, 62, { ...light, size: 32 }),
      description: text(ground.node, '', -88, 36, {
        style: 'lightMinor',
        size: 24,
        align: 'left',
        maxWidth: 376,
        wrap: true,
        anchor: [0, 1],
      }),
      bets,
    };
  };

  panel.lotteryNode = picture(list, 'card-chosen', 0, 0, { width: 614, height: 168 }).node;
  picture(panel.lotteryNode, 'icon-ticket', -244, 0, { width: 96, height: 96 });
  text(
    panel.lotteryNode,
    '奖券可在【兑换】中换取话费、京东卡等奖品\n击落奖券的数量 = 炮弹倍率*奖券的张数',
    -178,
    0,
    {
      style: 'strong',
      size: 22,
      maxWidth: 470,
      wrap: true,
      align: 'left',
      anchor: [0, 0.5],
    },
  );

  addHeading(list, '普通');
  panel.littleFishNode = group(list, 0 - LIST.width / 2, 0, LIST.width, 0);
  panel.littleFishNode.setAnchor(0, 1);
  panel.makeBetLabel = (x, y) => text(panel.littleFishNode, '', x, y, { style: 'strong', size: 34 });
});
