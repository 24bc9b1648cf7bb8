import type { SceneNode } from '../../engine/index.ts';
import { group, picture, text } from '../widgets/frames/index.ts';
import { PlayerPicture } from '../widgets/PlayerPicture.ts';
import { TStarCellLogic } from './TStarCellLogic.ts';

interface Place {
  x: number;
  y: number;
  maxWidth: number;
  align?: 'left';
}

/**
 * Adds the portrait of a star player, with a ring, badges and the player's name. `name` is the position of the name.
 */
export function addStarPortrait(parent: SceneNode, x: number, y: number, name: Place): TStarCellLogic {
  const node = group(parent, x, y);
  const cell = node.addComponent(TStarCellLogic);
  const face = picture(node, 'zaderuve_common_default_avatar', 0, 0, { width: 100, height: 100 });
  cell.picture = node.addComponent(new PlayerPicture(face));
  cell.picFrameSpr = picture(node, 'starPicGreen', 0, 0, { width: 124, height: 124 });
  cell.iconSpr = picture(node, 'starIconGreen', 48, -40);
  cell.vipSpr = picture(node, 'vip1', -46, 46);
  cell.vipSpr.node.scale = 0.5;
  const { x: left, y: down, ...look } = name;
  cell.nameLabel = text(node, '', left, down, { style: 'strong', size: 24, ...look });
  return cell;
}
