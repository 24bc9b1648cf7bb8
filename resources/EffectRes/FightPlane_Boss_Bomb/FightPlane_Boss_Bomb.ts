import { ClipPlayer, type SceneNode } from '../../../src/engine/index.ts';
import { KyBossDeadShineEffect } from '../../../src/game/effects/KyBossDeadShineEffect.ts';
import { group, picture, template } from '../../../src/game/widgets/frames/index.ts';
import shining, { GLITTERS } from './FightPlane_Boss_Bomb_action/FightPlane_Boss_Bomb.ts';

function light(parent: SceneNode, name: string, frame: string, width = 0, height = 0) {
  const added = picture(parent, frame, 0, 0, { width, height, blend: 'add' }).node;
  added.name = name;
  added.opacity = 0;
}

/** Light over the whole field when a boss is destroyed. The node "light" is placed where the boss was. */
export default template(KyBossDeadShineEffect, (effect) => {
  const { node } = effect;
  light(node, 'flash', 'boss-flash', 1200, 2000);
  const center = group(node, 0, 0, 0, 0, 'light');
  effect.dynamicNodeArr = [center];
  light(center, 'glow', 'boss-glitter');
  light(center, 'rays', 'boss-rays');
  light(center, 'wave', 'boss-wave');
  light(center, 'wave-2', 'boss-wave');
  for (let i = 0; i < GLITTERS; i++) {
    // additive blending would turn the golden glitter white
    const glitter = picture(center, 'boss-glitter').node;
    glitter.name = `glitter-${i}`;
    glitter.scale = 0;
  }
  effect.animationNode = node.addComponent(new ClipPlayer([shining()]));
});
