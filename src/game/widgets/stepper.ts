import type { Button, Label, SceneNode } from '../../engine/index.ts';
import { type Click, iconButton, picture, text } from './frames/index.ts';

export interface Stepper {
  less: Button;
  count: Label;
  more: Button;
}

/** A number between a minus and a plus button. */
export function stepper<Less extends string, More extends string>(
  parent: SceneNode,
  x: number,
  y: number,
  less: Click<Less>,
  more: Click<More>,
): Stepper {
  picture(parent, 'field', x, y, { width: 150, height: 68 });
  return {
    less: iconButton(parent, 'mint', 'icon-minus', x - 124, y, { width: 72, click: less }),
    count: text(parent, '1', x, y, { style: 'body', size: 34, bold: true }),
    more: iconButton(parent, 'mint', 'icon-plus', x + 124, y, { width: 72, click: more }),
  };
}
