/*
 * Shows three text boxes with different options and repeats the first one's text below, as a label
 * and as rich text. Only that first box is kept, because the echo listens to it and the button
 * writes to it. The echo reads the box afresh at each change, so it stores no text of its own.
 */
import {
  escapeMarkup,
  RichText,
  type SceneNode,
  TextBox,
  type TextBoxOptions,
} from '../../src/engine/index.ts';
import { add, button, caption, picture, text } from '../kit.ts';
import type { Section } from '../Section.ts';

const input: Section = {
  name: 'input',
  title: 'Text boxes',
  build(page) {
    const name = addBox(page, 'Name, at most 20 letters', -60, { placeholder: '请输入昵称', maxLength: 20 });
    addBox(page, 'Number', -200, { placeholder: '请输入手机号', keyboard: 'phone', maxLength: 11 });
    addBox(page, 'Hidden', -340, { placeholder: '请输入密码', hidden: true });
    addEcho(page, name, -520);
    button(page, 'Set by code', 0, -760, {
      width: 300,
      click: () => {
        // Contains an ampersand, an opening tag and a closing tag that does not match it, the
        // characters most likely to upset rich text.
        name.text = '<b>A&B</color>';
      },
    });
  },
};
export default input;

function addBox(page: SceneNode, title: string, y: number, options: TextBoxOptions) {
  const box = picture(page, 'field', 0, y, 560, 72).addComponent(new TextBox(options));
  caption(page, title, 0, y - 60);
  return box;
}

/** Shows the typed name in a label and in rich text. Both must look the same. */
function addEcho(page: SceneNode, name: TextBox, y: number) {
  picture(page, 'page', 0, y - 50, 690, 200);
  caption(page, 'As a label, and as rich text in bold and red', 0, y + 20);
  const plain = text(page, '', 0, y - 30);
  const rich = add(page, 0, y - 90).addComponent(new RichText('', { style: 'body' }));
  name.node.on('text', () => {
    plain.text = name.text;
    // Escaping keeps typed tags visible as characters. Without it, a typed `</color>` would end
    // the red early, and the two lines would no longer show the same text.
    rich.text = `<b><color=#d4283a>${escapeMarkup(name.text)}</color></b>`;
  });
}
