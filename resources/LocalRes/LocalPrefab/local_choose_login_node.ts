import { Button, ScrollView, TextBox } from '../../../src/engine/index.ts';
import { KyUIChooseLoginLogic } from '../../../src/game/hall/KyUIChooseLoginLogic.ts';
import {
  button,
  group,
  iconButton,
  picture,
  template,
  text,
  windowFrame,
} from '../../../src/game/widgets/frames/index.ts';

const FIELD = { width: 486, height: 88 };
/** Size of a row in the list of accounts. */
const LINE = { width: 470, height: 88 };
/** Number of visible rows in the list. The third row is cut off, as a hint that the list can be scrolled. */
const VISIBLE_LINES = 2.4;
const MARGIN = 10;
const ARROW_WIDTH = 66;

export default template(
  KyUIChooseLoginLogic,
  (panel) => {
    const { shade, page, foot, pageHeight } = windowFrame(panel, '切换账号', 580, {
      close: [panel, 'OnClosePanel'],
    });
    panel.mask = shade;
    text(page, '账号', -290, -84, { align: 'left', style: 'strong', size: 28 });
    picture(page, 'field', 58, -84, FIELD);
    const field = group(page, 58 - ARROW_WIDTH / 2, -84, FIELD.width - ARROW_WIDTH, FIELD.height);
    panel.accountEditbox = field.addComponent(new TextBox({ maxLength: 64, placeholder: '请输入账号' }));
    panel.listButton = iconButton(page, 'sky', 'icon-down', 258, -84, {
      width: 64,
      click: [panel, 'ShowAccountListView'],
    });
    panel.listButton.isToggle = true;
    // Tells players to keep their account name secret: everybody who types it plays with the same account.
    const advice = [
      '账号等同于密码：请勿告诉他人，',
      '也不要使用容易被猜到的账号。',
      '新账号会新建玩家，编号不是账号',
    ];
    text(page, advice.join('\n'), -164, -222, {
      align: 'left',
      size: 28,
      lineHeight: 44,
    });
    button(foot, 'gold', 'medium', '登录', 0, 72, { width: 300, click: [panel, 'OnClickLogin'] });

    // the open list of accounts covers the text below the field, but not the login button
    const list = picture(foot, 'card', 58, pageHeight - 132, { ...FIELD, anchor: [0.5, 1] }).node;
    panel.accountListView = list;
    const { node, view, content } = ScrollView.build(LINE.width, LINE.height);
    list.addChild(node);
    const fit = (lines: number) => {
      const height = Math.min(lines, VISIBLE_LINES) * LINE.height;
      list.height = height + 2 * MARGIN;
      node.y = 0 - list.height / 2;
      node.height = height;
      view.height = height;
      content.height = lines * LINE.height;
      content.y = height / 2;
    };
    fit(1);
    panel.accountListViewItem = (place) => {
      fit(place + 1);
      const line = group(content, 0, 0 - (place + 0.5) * LINE.height, LINE.width, LINE.height);
      const bg = picture(line, 'field', 0, 0, { width: LINE.width - 8, height: LINE.height - 8 }).node;
      const label = text(bg, '', -210, 0, { align: 'left', maxWidth: 420, size: 26 });
      return { button: line.addComponent(Button), label };
    };
  },
  { immediate: true },
);
