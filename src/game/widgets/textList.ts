import { SceneNode } from '../../engine/index.ts';
import { text } from './frames/index.ts';
import { KyUICommonLabelCell } from './KyUICommonLabelCell.ts';
import { TableView } from './TableView.ts';

/** A scrolling list with the lines of a long text. */
export function textList(width: number, height: number, size = 28): TableView {
  const list = TableView.build(width, height);
  list.makeCell = () => {
    const node = new SceneNode('row');
    node.setSize(width, 1.5 * size);
    const cell = node.addComponent(KyUICommonLabelCell);
    cell.label = text(node, '', 0 - width / 2, 0, { align: 'left', size });
    return cell;
  };
  return list;
}
