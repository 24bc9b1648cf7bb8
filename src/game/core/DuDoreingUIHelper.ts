import { SceneNode, Sprite, type SpriteOptions, setGrey } from '../../engine/index.ts';
import { BoldLabel } from '../../framework/panels/BoldLabel.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';

/** Helpers for panels that create or change nodes in code. */
export const DuDoreingUIHelper = {
  /** Shows a node with all its descendants in grey, or in color again. */
  SetNodeState(node: SceneNode, state: 'grey' | 'normal') {
    setGrey(node, state === 'grey');
  },

  /** No code calls this yet. */
  GetSprite(strFrameName?: string | null, nType?: SpriteOptions['kind']) {
    const frame = strFrameName ? KyAtlasCached.GetSpriteFrame(strFrameName) : null;
    return new SceneNode('sprite').addComponent(new Sprite(frame, { kind: nType }));
  },

  /** No code calls this yet. */
  GetBoldLabelNode(strContent: string, nFontSize: number, nLineHeight?: number) {
    const options = { size: nFontSize, lineHeight: nLineHeight || nFontSize, bold: true };
    return new SceneNode('label').addComponent(new BoldLabel(strContent, options));
  },
};
