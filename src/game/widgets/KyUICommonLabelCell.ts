import type { Label } from '../../engine/index.ts';
import { TableViewCell } from './TableViewCell.ts';

/** One line of a long text. */
export class KyUICommonLabelCell extends TableViewCell {
  static override readonly className: string = 'KyUICommonLabelCell';

  // set by the template
  label!: Label;

  override InitCellData(text: string) {
    this.label.text = text;
  }
}
