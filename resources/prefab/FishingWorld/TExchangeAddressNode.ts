import type { TextBoxOptions } from '../../../src/engine/index.ts';
import { LONGEST_ADDRESS } from '../../../src/game/data/deliveryRules.ts';
import { TExchangeAddressLogic } from '../../../src/game/trade/TExchangeAddressLogic.ts';
import { button, template, text, windowFrame } from '../../../src/game/widgets/frames/index.ts';
import { textField } from '../../../src/game/widgets/textField.ts';

/** Largest number of characters in the field for the phone number. */
const MAX_LENGTH = 16;

export default template(TExchangeAddressLogic, (panel) => {
  const { page, foot } = windowFrame(panel, '填写收货信息', 680, { close: [panel, 'onClickHandler'] });
  text(page, '兑换京东卡. 话费或其他实物需要您的收货信息', 0, -54, { style: 'minor', size: 25, bold: true });
  const addField = (caption: string, y: number, options: TextBoxOptions) => {
    text(page, caption, -296, y, { style: 'strong', size: 28, align: 'left' });
    return textField(page, 74, y, 446, options);
  };
  panel.nameEditBox = addField('姓 名：', -134, { placeholder: '请输入姓名', maxLength: MAX_LENGTH });
  panel.phoneEditBox = addField('手 机 号：', -226, {
    placeholder: '请输入手机号',
    maxLength: MAX_LENGTH,
    keyboard: 'number',
  });
  panel.addressEditBox = addField('收货地址：', -318, {
    placeholder: '请输入地址',
    maxLength: LONGEST_ADDRESS,
  });
  text(page, '请确保收货信息真实有效', 0, -400, { style: 'accent', size: 25, bold: true });
  button(foot, 'gold', 'medium', '确定', 0, 74, { width: 300, click: [panel, 'onClickHandler', 'ok'] });
});
