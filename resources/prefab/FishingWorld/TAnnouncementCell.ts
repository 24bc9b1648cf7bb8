import { TAnnouncementCell } from '../../../src/game/hall/TAnnouncementCell.ts';
import { group, picture, richText, template, text } from '../../../src/game/widgets/frames/index.ts';
import { textList } from '../../../src/game/widgets/textList.ts';

const WIDTH = 606;
/** Size of an announcement's text. Each line has room for 20 Chinese characters. */
const TEXT = { width: 524, height: 166, size: 26 };
const FIELD = { width: 574, height: 184 };

export default template(
  TAnnouncementCell,
  (cell) => {
    // announcements are anchored at their top, so that they grow downwards
    const size = { width: WIDTH, height: cell.minHeight };
    cell.node.setSize(size.width, size.height);
    cell.node.setAnchor(0.5, 1);
    cell.cellBg = picture(cell.node, 'card', 0, 0, { ...size, anchor: [0.5, 1] }).node;
    const head = group(cell.cellBg, 0, 0 - cell.minHeight / 2);
    cell.titleLabel = richText(head, '', -278, 0, { align: 'left', maxWidth: 400 });

    cell.moreShowNode = group(head, 276);
    text(cell.moreShowNode, '查看更多', -48, 0, { style: 'minor', align: 'right' });
    const more = picture(cell.moreShowNode, 'round-sky', -18, 0, { width: 44, height: 44 }).node;
    picture(more, 'icon-down', 0, 2, { width: 28, height: 28 });

    const y = 0 - cell.maxHeight + FIELD.height / 2 + 18;
    cell.moreNode = picture(cell.cellBg, 'field', 0, y, FIELD).node;
    cell.moreNode.active = false;
    cell.tableView = textList(TEXT.width, TEXT.height, TEXT.size);
    cell.moreNode.addChild(cell.tableView.node);
  },
  { immediate: true },
);
