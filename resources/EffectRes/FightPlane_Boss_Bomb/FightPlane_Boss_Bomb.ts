import { ClipPlayer, SceneNode, type Template } from '../../../src/engine/index.ts';
import { group, picture } from '../../../src/game/widgets/frames/index.ts';
import shining, { GLITTERS } from './FightPlane_Boss_Bomb_action/FightPlane_Boss_Bomb.ts';

/** The end of a boss lights up the whole field. What lies in "light" starts from where it was hit. */
const template: Template = {
  build() {
    const node = new SceneNode('FightPlane_Boss_Bomb');
    const add = (parent: SceneNode, name: string, frame: string, width = 0, height = 0) => {
      const added = picture(parent, frame, 0, 0, { width, height, blend: 'add' }).node;
      added.name = name;
      added.opacity = 0;
      return added;
    };
    add(node, 'flash', 'boss-flash', 1200, 2000);
    const light = group(node, 0, 0, 0, 0, 'light');
    add(light, 'glow', 'boss-glitter');
    add(light, 'rays', 'boss-rays');
    add(light, 'wave', 'boss-wave');
    add(light, 'wave-2', 'boss-wave');
    for (let i = 0; i < GLITTERS; i++) {
      // light would bleach the gold
      const glitter = picture(light, 'boss-glitter').node;
      glitter.name = `glitter-${i}`;
      glitter.scale = 0;
    }
    node.addComponent(new ClipPlayer([shining()]));
    return node;
  },
};
export default template;
