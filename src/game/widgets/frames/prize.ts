import type { Label, SceneNode, Sprite } from '../../../engine/index.ts';
import { type FrameName, picture, shrinking, text } from './parts.ts';

/** Style of the text. "caption" is for violet cards. */
type LetterStyle = 'strong' | 'caption';

const MARGIN = 10;

interface PrizeOptions {
  icon?: FrameName;
  /** Size of the picture. A larger picture makes a prize look more valuable. */
  size?: number;
  style?: LetterStyle;
  /** True to leave space for a heading. */
  headed?: boolean;
  /** True to add rays behind the picture. They are only visible on strong colors. */
  rays?: boolean;
}

export interface Prize {
  icon: Sprite;
  count: Label;
  rays: SceneNode | null;
}

/** Fills a card with the picture of an item and its count. */
export function prize(
  card: SceneNode,
  { icon, size, style = 'strong', headed = false, rays = false }: PrizeOptions = {},
): Prize {
  const { width, height } = card;
  const room = Math.min(0.68 * width, (headed ? 0.48 : 0.62) * height);
  const middle = (headed ? 0.02 : 0.11) * height;
  const letters = Math.max(Math.round(Math.min(0.18 * width, 0.2 * height)), 22);
  // the rays must not reach beyond the card
  const reach = Math.min(width, height - 2 * middle) - 8;
  const burst = rays ? picture(card, 'burst', 0, middle, { width: reach, height: reach }).node : null;
  if (burst) burst.name = 'rays';
  return {
    rays: burst,
    icon: picture(card, icon ?? null, 0, middle, { width: size ?? room, height: size ?? room }),
    count: shrinking(text(card, '', 0, -0.33 * height, { style, size: letters }), width - 2 * MARGIN),
  };
}

/** Adds a heading above the picture of a card with a prize. */
export const prizeHeading = (card: SceneNode, caption = '', style: LetterStyle = 'strong'): Label =>
  shrinking(text(card, caption, 0, 0.36 * card.height, { style, size: 24 }), card.width - 2 * MARGIN);
