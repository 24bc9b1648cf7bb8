import { Drawing } from '../../../src/engine/index.ts';
import { field } from '../../../src/game/core/field.ts';
import { KyRoomSkillName } from '../../../src/game/room/KyRoomSkillName.ts';
import { group, picture, template } from '../../../src/game/widgets/frames/index.ts';

const NIGHT = 0x0a143e;
const BAND = 180;

export default template(KyRoomSkillName, (banner) => {
  const { node } = banner;
  node.active = false;
  // the center of the screen
  node.setPosition((field.left + field.right) / 2, field.top / 2);
  const mask = group(node, 0, 0, field.right - field.left, BAND, 'sprMaskBg');
  mask.addComponent(new Drawing()).rectangle(mask.box, NIGHT);
  mask.opacity = 90;
  banner.sprSkillNameBg = picture(node, null);
  banner.sprSkillName = picture(node, null);
});
