import { addressCard } from '../../../src/game/trade/addressCard.ts';
import { TExchangeAddressConfirmLogic } from '../../../src/game/trade/TExchangeAddressConfirmLogic.ts';
import { button, richText, template, text, windowFrame } from '../../../src/game/widgets/frames/index.ts';

export default template(TExchangeAddressConfirmLogic, (panel) => {
  const { page, foot } = windowFrame(panel, '确认收货信息', 704);
  Object.assign(panel, addressCard(page, richText));
  text(page, '收货信息提交后将无法修改，请谨慎填写', 0, -444, { style: 'accent', size: 25, bold: true });
  const width = 270;
  button(foot, 'sky', 'medium', '重新编辑', -150, 74, { width, click: [panel, 'onClickHandler'] });
  button(foot, 'gold', 'medium', '提交', 150, 74, { width, click: [panel, 'onClickHandler', 'send'] });
});
