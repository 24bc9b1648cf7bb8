import { KyZaderuveBulletSkillEff } from '../../../src/game/effects/KyZaderuveBulletSkillEff.ts';
import { group, picture, template } from '../../../src/game/widgets/frames/index.ts';

export default template(KyZaderuveBulletSkillEff, (missile) => {
  missile.bulletNode = group(missile.node, 0, 0, 0, 0, 'bullet_node');
  picture(missile.bulletNode, 'missile-smoke', 0, -34, { anchor: [0.5, 1] });
  picture(missile.bulletNode, 'FightPlane_MissileShot');
});
