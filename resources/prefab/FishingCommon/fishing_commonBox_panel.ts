import { DuDoreingCommonBoxLogic } from '../../../src/game/widgets/DuDoreingCommonBoxLogic.ts';
import { boxFrame, button, richText, template, text } from '../../../src/game/widgets/frames/index.ts';

export default template(
  DuDoreingCommonBoxLogic,
  (box) => {
    box.frame = boxFrame(box, '提示', 312);
    const { page, foot } = box.frame;
    box.labelTextContent = richText(page, '', 0, 0, { maxWidth: 468, wrap: true });
    box.labelLeftTime = text(page, '(5秒后自动关闭)', 0, 0, 'minor');

    const ok = button(foot, 'gold', 'small', '确定', 118, 60, { width: 212, click: [box, 'OnSureClick'] });
    const cancel = button(foot, 'sky', 'small', '取消', -118, 60, {
      width: 212,
      click: [box, 'OnCancelClick'],
    });
    box.menuOK = ok;
    box.okBtnLabel = ok.caption;
    box.okButtonX = ok.node.x;
    box.menuCancel = cancel;
    box.cancelBtnLabel = cancel.caption;
    box.menuClose = box.frame.addClose([box, 'OnCancelClick']);
  },
  { immediate: true },
);
