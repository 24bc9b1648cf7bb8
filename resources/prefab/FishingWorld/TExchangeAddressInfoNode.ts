import { addressCard } from '../../../src/game/trade/addressCard.ts';
import { TExchangeAddressInfoLogic } from '../../../src/game/trade/TExchangeAddressInfoLogic.ts';
import { template, text, windowFrame } from '../../../src/game/widgets/frames/index.ts';

export default template(TExchangeAddressInfoLogic, (panel) => {
  const { page } = windowFrame(panel, '我的收货信息', 540, { close: [panel, 'onCloseHandler'] });
  Object.assign(panel, addressCard(page, text));
});
