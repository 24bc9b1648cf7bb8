import { KySpriteSignNum } from '../../../src/game/effects/KySpriteSignNum.ts';
import { shrinking, template, text } from '../../../src/game/widgets/frames/index.ts';

/** Largest width of the number. */
const MAX_WIDTH = 260;

export default template(KySpriteSignNum, (amount) => {
  amount.node.hidesByOpacity = true;
  amount.nodeLabel = shrinking(text(amount.node, '+100', 0, 0, { style: 'winnings', size: 56 }), MAX_WIDTH);
});
