import { ClipPlayer } from '../../../../../src/engine/index.ts';
import { KyBulletSkillBombEff } from '../../../../../src/game/effects/KyBulletSkillBombEff.ts';
import { picture, template } from '../../../../../src/game/widgets/frames/index.ts';
import exploding, { FIRES, SPLINTERS } from './FightPlane_Missile_Bomb_action/FightPlane_Missile_Bomb.ts';

/** The explosion of a missile. The game shows it at twice this size. */
export default template(KyBulletSkillBombEff, (effect) => {
  const { node } = effect;
  picture(node, 'halo', 0, 0, { width: 300, height: 300, blend: 'add' }).node.name = 'flash';
  picture(node, 'boss-rays', 0, 0, { blend: 'add' }).node.name = 'rays';
  picture(node, 'boss-wave', 0, 0, { blend: 'add' }).node.name = 'wave';
  for (const [i, [x, y, size]] of FIRES.entries()) {
    const fire = picture(node, 'explosion-0', x, y).node;
    fire.name = `fire-${i}`;
    fire.scale = size;
    fire.angle = i * 67;
  }
  for (let i = 0; i < SPLINTERS; i++) picture(node, 'boss-glitter').node.name = `splinter-${i}`;
  effect.animationNode = node.addComponent(new ClipPlayer([exploding()]));
});
