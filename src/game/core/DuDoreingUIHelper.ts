import { SceneNode, Sprite, type SpriteOptions, setGrey } from '../../engine/index.ts';
import { BoldLabel } from '../../framework/panels/BoldLabel.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';

/** For panels that build or restyle nodes in code. What is made here has a node of its own, without a parent. */
export const DuDoreingUIHelper = {
  /** Grey with all that it holds, or in colour again. */
  SetNodeState(node: SceneNode, state: 'grey' | 'normal') {
    setGrey(node, state === 'grey');
  },

  GetSprite(strFrameName?: string | null, nType?: SpriteOptions['kind']) {
    const frame = strFrameName ? KyAtlasCached.GetSpriteFrame(strFrameName) : null;
    return new SceneNode('sprite').addComponent(new Sprite(frame, { kind: nType }));
  },

  GetBoldLabelNode(strContent: string, nFontSize: number, nLineHeight?: number) {
    const options = { size: nFontSize, lineHeight: nLineHeight || nFontSize, bold: true };
    return new SceneNode('label').addComponent(new BoldLabel(strContent, options));
  },
};
