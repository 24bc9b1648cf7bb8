import { Label } from './Label.ts';
import { parseMarkup } from './markup.ts';

/** A label whose text is markup. Escape texts from players or other servers with `escapeMarkup`. */
export class RichText extends Label {
  static override readonly className: string = 'RichText';

  protected override runs() {
    return parseMarkup(this.text);
  }
}
