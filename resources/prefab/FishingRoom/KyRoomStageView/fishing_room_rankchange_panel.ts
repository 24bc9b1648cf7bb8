import { Blocker, type SceneNode } from '../../../../src/engine/index.ts';
import {
  DuDoreingRoomRankChangeLogic,
  type RankCard,
} from '../../../../src/game/room/DuDoreingRoomRankChangeLogic.ts';
import {
  type FrameName,
  group,
  picture,
  plaque,
  template,
  text,
} from '../../../../src/game/widgets/frames/index.ts';
import { PlayerPicture } from '../../../../src/game/widgets/PlayerPicture.ts';

const CARD = { width: 500, height: 156 };

function addCard(parent: SceneNode, look: FrameName, arrow: FrameName): RankCard {
  const { node } = picture(parent, look, 0, 0, CARD);
  // Touches are blocked only by the cards. Players can continue to fire by touching the screen beside them.
  node.addComponent(new Blocker());
  const face = picture(node, 'zaderuve_common_default_avatar', -120, 0, { width: 110, height: 110 });
  picture(node, 'porthole', -120, 0, { width: 138, height: 138 });
  const badge = picture(node, 'phb_mingci', -206, 0, { width: 84, height: 84 });
  return {
    node,
    picture: node.addComponent(new PlayerPicture(face)),
    badge,
    rank: text(badge.node, '', 0, 7, { style: 'number', size: 30 }),
    name: text(node, '', -40, 26, { style: 'strong', size: 28, align: 'left' }),
    reward: text(node, '', -40, -24, { style: 'accent', size: 24, align: 'left' }),
    arrow: picture(node, arrow, 208, 0, { width: 64, height: 64 }).node,
  };
}

export default template(
  DuDoreingRoomRankChangeLogic,
  (panel) => {
    const cards = group(panel.node, 0, 40);
    panel.scaleToShowPopUINode = cards;
    plaque(group(cards, 0, 196), '名次上升', { wings: true });
    panel.nodeOtherNode = addCard(cards, 'card', 'rank-down');
    panel.nodeMyNode = addCard(cards, 'card-chosen', 'rank-up');
  },
  { immediate: true },
);
