import { KyUIWorldCheckEnterStarTresureRoom } from '../../../src/game/hall/KyUIWorldCheckEnterStarTresureRoom.ts';
import {
  button,
  group,
  iconButton,
  picture,
  row,
  template,
  text,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';

const HELP = '1.星图可通过【商城】购买金币获得\n2.星图可通过【精彩活动】获得';

export default template(KyUIWorldCheckEnterStarTresureRoom, (panel) => {
  const { page, foot } = windowFrame(panel, '星图夺宝', 740, { close: [panel, 'HandleClick'], dark: true });
  picture(page, 'burst', 0, -206, { width: 420, height: 420 }).node.opacity = 170;
  picture(page, 'treasure-map', 0, -206);

  panel.costNode = row(page, 0, -410, 4);
  picture(panel.costNode, 'icon-starmap', 0, 0, { width: 60, height: 60 });
  panel.costItemNumLabel = text(panel.costNode, '0', 0, 0, { style: 'number', size: 46 });
  panel.costItemNeedLabel = text(panel.costNode, '/8', 0, 0, { style: 'number', size: 46 });
  panel.leftNode = group(page, 0, -410);
  panel.leftTimeLabel = text(panel.leftNode, '', 0, 0, { style: 'lightMoney', size: 36 });

  panel.leftTimeEnterBtn = button(foot, 'gold', 'medium', '开启夺宝', 0, 78, {
    width: 320,
    click: [panel, 'HandleClick', 'enter'],
  });
  iconButton(page, 'sky', 'icon-help', 262, -66, { width: 68, click: [panel, 'HandleClick', 'more'] });
  panel.moreNode = picture(page, 'toast', 20, -160, { width: 560, height: 112 }).node;
  text(panel.moreNode, HELP, 0, 2, { style: 'light', size: 26, align: 'left', anchor: [0.5, 0.5] });
});
