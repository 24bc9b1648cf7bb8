import { ClipPlayer } from '../../../src/engine/index.ts';
import { KyNewBombEff } from '../../../src/game/effects/KyNewBombEff.ts';
import { picture, template } from '../../../src/game/widgets/frames/index.ts';
import explosion from '../../animation/Boss_Explosion_action/Boss_Explosion1.ts';

/** The explosion of a normal target, not of a boss. */
export default template(
  KyNewBombEff,
  (effect) => {
    effect.node.hidesByOpacity = true;
    const { node } = picture(effect.node, 'explosion-0');
    effect.nodeAnimation = node.addComponent(new ClipPlayer([explosion()]));
  },
  { atlases: ['EffectRes/Boss_Explosion/bossExplosionAtlas'] },
);
