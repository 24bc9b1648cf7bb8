import { Component, type Label } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { KyTableViewItem } from './KyTableViewUtils.ts';

const LEFT = -720;

function colorOf(line: string) {
  if (/error|Error|ERROR/.test(line)) return '#ff0000';
  return /warn|WARN/.test(line) ? '#ffcd42' : '#ffffff';
}

/** A line in the log viewer. */
export class DuDoreingDebugCellLogic extends Component implements KyTableViewItem {
  static override readonly className: string = 'DuDoreingDebugCellLogic';

  // set by the template
  label!: Label;

  strLog = '';

  override start() {
    this.node.on('touchend', this.OnclickItem, this);
  }

  Init(line: string | undefined) {
    if (line === undefined) return;
    this.strLog = line;
    this.label.text = line;
    this.label.set({ color: colorOf(line) });
    this.node.x = LEFT;
  }

  OnclickItem() {
    Ky.notification.emit('clickDetail', this.strLog);
    KyGameUtils.FishError('Ky', this.strLog);
  }
}
