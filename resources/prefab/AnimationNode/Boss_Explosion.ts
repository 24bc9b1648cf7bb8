import { ClipPlayer, SceneNode, type Template } from '../../../src/engine/index.ts';
import { picture } from '../../../src/game/widgets/frames/index.ts';
import explosion from '../../animation/Boss_Explosion_action/Boss_Explosion1.ts';

/** Blows up any target but a boss. */
const template: Template = {
  atlases: ['EffectRes/Boss_Explosion/bossExplosionAtlas'],
  build() {
    const node = new SceneNode('Boss_Explosion');
    picture(node, 'explosion-0').node.addComponent(new ClipPlayer([explosion()]));
    return node;
  },
};
export default template;
