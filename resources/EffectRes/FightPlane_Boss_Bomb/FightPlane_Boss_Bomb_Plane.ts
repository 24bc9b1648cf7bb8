import { ClipPlayer } from '../../../src/engine/index.ts';
import { KyBossBombEffect } from '../../../src/game/effects/KyBossBombEffect.ts';
import { BOSS_SCALE } from '../../../src/game/targets/SingleFishInfo.ts';
import { group, picture, template } from '../../../src/game/widgets/frames/index.ts';
import bursting, { BLASTS, CHUNKS } from './FightPlane_Boss_Bomb_Plane_action/FightPlane_Boss_Bomb_Plane.ts';

/** Positions of the explosions on the hull, in the order in which they start. */
const PLACES = [
  [-120, 30],
  [140, -20],
  [10, 60],
  [-210, -30],
  [70, -70],
  [220, 30],
  [-60, -50],
  [0, 10],
] as const;

export default template(KyBossBombEffect, (effect) => {
  const { node } = effect;
  effect.fishSpr = picture(group(node, 0, 0, 0, 0, 'hull'), null);
  // the exploding hull is as large as the boss
  effect.fishSpr.node.scale = BOSS_SCALE;
  for (let i = 0; i < CHUNKS; i++) {
    const chunk = picture(node, `boss-chunk-${i % 4}`).node;
    chunk.name = `chunk-${i}`;
    chunk.scale = 0.7 + (i % 3) * 0.3;
  }
  for (let i = 0; i < BLASTS; i++) {
    const blast = picture(node, 'explosion-0', ...PLACES[i]).node;
    blast.name = `blast-${i}`;
    blast.scale = 0.9 + (i % 3) * 0.25;
  }
  const fireball = picture(node, 'explosion-0').node;
  fireball.name = 'fireball';
  fireball.scale = 2.8;
  effect.animationNode = node.addComponent(new ClipPlayer([bursting()]));
});
