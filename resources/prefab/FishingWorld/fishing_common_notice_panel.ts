import { SceneNode } from '../../../src/engine/index.ts';
import { button, divider, template, text, windowFrame } from '../../../src/game/widgets/frames/index.ts';
import { KyUICommonLabelCell } from '../../../src/game/widgets/KyUICommonLabelCell.ts';
import { KyUICommonNoticeLogic } from '../../../src/game/widgets/KyUICommonNoticeLogic.ts';
import { TableView } from '../../../src/game/widgets/TableView.ts';

/** Room for 21 Chinese characters. */
const ROW = { width: 588, height: 42 };

function makeCell() {
  const node = new SceneNode('row');
  node.setSize(ROW.width, ROW.height);
  const cell = node.addComponent(KyUICommonLabelCell);
  cell.label = text(node, '', -ROW.width / 2, 0, { align: 'left' });
  return cell;
}

export default template(
  KyUICommonNoticeLogic,
  (notice) => {
    notice.frame = windowFrame(notice, '用户协议', 400);
    const { page, foot, title } = notice.frame;
    notice.titleLabel = title;

    notice.tableView = TableView.build(ROW.width, 210);
    notice.tableView.makeCell = makeCell;
    page.addChild(notice.tableView.node);
    notice.cutLine = divider(foot, 120, ROW.width);

    notice.closeBtn = button(foot, 'sky', 'small', '关闭', 0, 60, {
      width: 240,
      click: [notice, 'HandleClickEvent', 'close'],
    });
  },
  { immediate: true },
);
