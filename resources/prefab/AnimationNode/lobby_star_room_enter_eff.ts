import { ClipPlayer, SceneNode, type Template } from '../../../src/engine/index.ts';
import { picture } from '../../../src/game/widgets/frames/index.ts';
import wind from '../../animation/Icon_swirl.ts';

/** The swirl behind the entrance to the timed room. */
const swirl: Template = {
  build() {
    const node = new SceneNode('lobby_star_room_enter_eff');
    const clip = wind();
    picture(node, 'star-swirl').node.addComponent(new ClipPlayer([clip], clip.name));
    return node;
  },
};
export default swirl;
