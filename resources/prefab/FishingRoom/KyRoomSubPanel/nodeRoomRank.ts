import { Button, FINGER_WIDTH } from '../../../../src/engine/index.ts';
import { RoomRankBanner } from '../../../../src/game/room/RoomRankBanner.ts';
import { group, picture, template, text } from '../../../../src/game/widgets/frames/index.ts';
import { PlayerPicture } from '../../../../src/game/widgets/PlayerPicture.ts';

const SIZE = { width: 300, height: 150 };
/** Width of the part that stays on the screen while the banner is hidden. This part shows the title. */
const TITLE_WIDTH = 55;

export default template(RoomRankBanner, (banner) => {
  const { node } = banner;
  picture(node, 'glass', 0, 0, SIZE);
  const left = 0 - SIZE.width / 2;
  // the button is wider than the title, so that it is easy to tap
  const edge = group(node, left + TITLE_WIDTH - FINGER_WIDTH / 2, 0, FINGER_WIDTH, SIZE.height, 'title');
  edge.addComponent(new Button()).addClick(banner, 'SetRoomRankNodeShow');
  banner.nodeRoomRankTitle = group(edge, (FINGER_WIDTH - TITLE_WIDTH) / 2 + 2, 0);
  for (const [place, letter] of [...'今日榜首'].entries()) {
    text(banner.nodeRoomRankTitle, letter, 0, 51 - place * 34, { style: 'lightMoney', size: 28 });
  }

  const info = group(node, left + 130, 0, 190, SIZE.height, 'info');
  info.addComponent(new Button()).addClick(banner, 'ShowWorldRankView');
  banner.infoNode = info;
  info.active = false;
  const face = picture(info, 'zaderuve_common_default_avatar', 0, 4, { width: 110, height: 110 });
  banner.nodeRoomRankPlayerAvt = node.addComponent(new PlayerPicture(face));
  picture(info, 'porthole-gold', 0, 4, { width: 138, height: 138 });
  picture(info, 'phb_mingci1', -66, 36, { width: 66, height: 66 });
  banner.nodeRoomRankReward = text(info, '', 0, -54, { style: 'winnings', size: 26 });
});
