import { DuDoreingFishTalkNode } from '../../../src/game/effects/DuDoreingFishTalkNode.ts';
import { group, picture, template, text } from '../../../src/game/widgets/frames/index.ts';

const MAX_WIDTH = 300;

export default template(DuDoreingFishTalkNode, (bubble) => {
  bubble.sprTalkCell = group(bubble.node, 0, 0, 0, 0, 'sprTalkCell');
  const { sprTalkCell: cell } = bubble;
  // the bubble grows to the right and upwards
  cell.setAnchor(0, 0);
  const ground = picture(cell, 'zaderuve_room_ui_fish_talk_cell', -15, 0, {
    width: 100,
    height: 80,
    anchor: [0, 0],
  }).node;
  const tail = picture(cell, 'talk-tail', 0, 4, { anchor: [0.5, 1] }).node;
  bubble.talkLable = text(cell, '', 0, 0, {
    style: 'body',
    size: 23,
    align: 'left',
    maxWidth: MAX_WIDTH,
    wrap: true,
  });
  cell.on('box', () => {
    ground.setSize(cell.width, cell.height);
    tail.x = cell.width / 2 - 15;
    bubble.talkLable.node.y = cell.height / 2;
  });
});
