import { TBagGiveItemPanel } from '../../../src/game/trade/TBagGiveItemPanel.ts';
import {
  button,
  picture,
  richText,
  template,
  text,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';
import { stepper } from '../../../src/game/widgets/stepper.ts';
import { textField } from '../../../src/game/widgets/textField.ts';

const CAPTION = { style: 'strong', size: 28, align: 'left' } as const;

export default template(TBagGiveItemPanel, (panel) => {
  const { page, foot } = windowFrame(panel, '赠送', 660, { close: [panel, 'onClickHandler'] });
  const card = picture(page, 'card-chosen', 0, -104, { width: 590, height: 136 }).node;
  panel.iconSprite = picture(card, null, -214, 2, { width: 104, height: 104 });
  panel.ownedLabel = richText(card, '', -136, 2, { style: 'body', size: 30, align: 'left' });

  text(page, '赠送编号', -290, -228, CAPTION);
  panel.idEditBox = textField(page, 72, -228, 440, {
    placeholder: '请输入对方游戏编号',
    maxLength: 20,
    keyboard: 'number',
  });
  text(page, '赠送数量', -290, -336, CAPTION);
  panel.stepper = stepper(
    page,
    72,
    -336,
    [panel, 'onClickHandler', 'reduce'],
    [panel, 'onClickHandler', 'add'],
  );

  const width = 260;
  button(foot, 'sky', 'medium', '取消', -150, 76, { width, click: [panel, 'onClickHandler', 'cancel'] });
  button(foot, 'gold', 'medium', '确定', 150, 76, { width, click: [panel, 'onClickHandler', 'ok'] });
});
