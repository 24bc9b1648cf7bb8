import type { Label, SceneNode } from '../../engine/index.ts';
import { picture, type TextOptions, text } from '../widgets/frames/index.ts';

type AddText<Kind extends Label> = (
  parent: SceneNode,
  content: string,
  x: number,
  y: number,
  look: TextOptions,
) => Kind;

const CARD = { width: 606, height: 376 };
const VALUE = { x: -138, width: 422 };
const LINE = 40;

/** Adds a card with name, phone number and address. It has space for an address of six lines. */
export function addressCard<Kind extends Label>(page: SceneNode, add: AddText<Kind>) {
  const card = picture(page, 'card', 0, -34 - CARD.height / 2, CARD).node;
  const addLine = (caption: string, y: number) => {
    const top = { size: 28, lineHeight: LINE, anchor: [0, 1], align: 'left' } as const;
    text(card, caption, -280, y, { ...top, style: 'minor', bold: true });
    return add(card, '', VALUE.x, y, { ...top, style: 'body', size: 26, maxWidth: VALUE.width, wrap: true });
  };
  return {
    nameLabel: addLine('姓 名：', 170),
    phoneLabel: addLine('手 机 号：', 120),
    addressLabel: addLine('收货地址：', 70),
  };
}
