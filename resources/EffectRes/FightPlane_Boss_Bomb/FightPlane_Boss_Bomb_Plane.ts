import { ClipPlayer, SceneNode, type Template } from '../../../src/engine/index.ts';
import { group, picture } from '../../../src/game/widgets/frames/index.ts';
import bursting, { BLASTS, CHUNKS } from './FightPlane_Boss_Bomb_Plane_action/FightPlane_Boss_Bomb_Plane.ts';

/** As large as the living boss, so that nothing jumps. */
const BOSS_SCALE = 1.43;
/** Over the hull, in the order in which they go off. */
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

/** Blows a boss apart. */
const template: Template = {
  build() {
    const node = new SceneNode('FightPlane_Boss_Bomb_Plane');
    picture(group(node, 0, 0, 0, 0, 'hull'), null).node.scale = BOSS_SCALE;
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
    node.addComponent(new ClipPlayer([bursting()]));
    return node;
  },
};
export default template;
