/** Rich text can contain `<b>`, `<br/>` and `<color=#rrggbb>`. A color ends with `</color>` or `</c>`. */

export interface TextRun {
  text: string;
  /** As "#rrggbb". */
  color?: string;
  bold?: true;
}

const TAG = /<(b|\/b|br\/|color=#([0-9a-f]{0,6})|\/color|\/c)>/gi;
const ENTITIES: Record<string, string> = { '&lt;': '<', '&gt;': '>', '&amp;': '&' };

const plain = (text: string) => text.replace(/&(lt|gt|amp);/g, (entity) => ENTITIES[entity]);

/** Splits markup into runs of text with the same look. Unknown tags are shown as text. */
export function parseMarkup(markup: string): TextRun[] {
  const runs: TextRun[] = [];
  const colors: string[] = [];
  let bold = 0;
  let end = 0;

  const add = (text: string) => {
    if (text === '') return;
    const color = colors.at(-1);
    runs.push({ text, ...(color && { color }), ...(bold > 0 && { bold: true }) });
  };
  for (const tag of markup.matchAll(TAG)) {
    add(plain(markup.slice(end, tag.index)));
    end = tag.index + tag[0].length;
    const name = tag[1].toLowerCase();
    if (name === 'b') bold++;
    else if (name === '/b') bold = Math.max(bold - 1, 0);
    else if (name === 'br/') add('\n');
    else if (tag[2] !== undefined) colors.push(`#${tag[2].toLowerCase().padEnd(6, '0')}`);
    else colors.pop();
  }
  add(plain(markup.slice(end)));
  return runs;
}

/** Returns markup that shows exactly `text`. Use it for all texts from players or other servers. */
export const escapeMarkup = (text: string) =>
  text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;');

export const bold = (markup: string) => `<b>${markup}</b>`;
