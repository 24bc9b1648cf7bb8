import { Label } from '../../engine/index.ts';
import { RollingLabel } from './RollingLabel.ts';

/** Shows a number in groups of three digits, and can count up to a new number. Not used in the game yet. */
export class KyLabelAtlasSplitWithPoint extends RollingLabel {
  static override readonly className: string = 'KyLabelAtlasSplitWithPoint';

  /** Text between two groups of digits, for example a comma. */
  pointChar = '';
  /** The text without separators. */
  strContent: string | null = null;

  get label() {
    return this.getComponent(Label);
  }

  Init(pointChar: string, onceTime = 0.1, changeTimes = 11) {
    this.pointChar = pointChar;
    this.onceTime = onceTime;
    this.changeTimes = changeTimes;
  }

  /** Sets the separator for groups of digits, such as a comma. Takes effect at the next call of `SetString`. */
  SetPointChar(str: string) {
    this.pointChar = str;
  }

  SetString(strContent: string | number) {
    this.strContent = String(strContent);
    const grouped = this.strContent.replace(/(?!^)(?=(?:.{3})+$)/g, () => this.pointChar);
    if (this.label) this.label.text = grouped;
  }

  GetString() {
    return this.strContent;
  }

  protected get shownText() {
    return this.strContent ?? '0';
  }

  protected show(text: string) {
    this.SetString(text);
  }
}
