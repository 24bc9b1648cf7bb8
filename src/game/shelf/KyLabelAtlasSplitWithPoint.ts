import { Label } from '../../engine/index.ts';
import { RollingLabel } from './RollingLabel.ts';

/** Shows the text of its node's label in groups of three, and lets it roll up to a new number. */
export class KyLabelAtlasSplitWithPoint extends RollingLabel {
  static override readonly className: string = 'KyLabelAtlasSplitWithPoint';

  /** Stands between the groups. */
  pointChar = '';
  /** The text without it. */
  strContent: string | null = null;

  get label() {
    return this.getComponent(Label);
  }

  Init(pointChar: string, onceTime = 0.1, changeTimes = 11) {
    this.pointChar = pointChar;
    this.onceTime = onceTime;
    this.changeTimes = changeTimes;
  }

  /** For the texts to come. */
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
