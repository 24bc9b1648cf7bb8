import { TExchangeConfirmLogic } from '../../../src/game/trade/TExchangeConfirmLogic.ts';
import { button, richText, template, windowFrame } from '../../../src/game/widgets/frames/index.ts';

const WIDTH = 600;

export default template(TExchangeConfirmLogic, (panel) => {
  const { page, foot } = windowFrame(panel, '兑换确认', 460, {
    dark: true,
    close: [panel, 'onClickHandler'],
  });
  panel.contentLabel = richText(page, '', 0, -52, {
    style: 'light',
    size: 32,
    lineHeight: 50,
    anchor: [0.5, 1],
    maxWidth: WIDTH,
    wrap: true,
  });
  panel.tipLabel = richText(page, '', 0, -188, {
    style: 'lightMinor',
    size: 24,
    lineHeight: 34,
    maxWidth: WIDTH,
    wrap: true,
  });
  const width = 260;
  button(foot, 'sky', 'medium', '取消', -150, 76, { width, click: [panel, 'onClickHandler', 'cancel'] });
  button(foot, 'gold', 'medium', '确定', 150, 76, { width, click: [panel, 'onClickHandler', 'ok'] });
});
