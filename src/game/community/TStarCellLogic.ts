/*
 * Draws one star player: name, VIP badge, ring, icon and picture. `TStarRankLogic` uses it for its
 * grid and `TStartDetailedLogic` for its card.
 */
import { Component, type Label, type Sprite } from '../../engine/index.ts';
import type { PlayerPicture } from '../widgets/PlayerPicture.ts';
import { playerName } from '../widgets/playerName.ts';
import { showVipBadge } from '../widgets/showVipBadge.ts';
import { badgeOf, ringOf, type StarPlayer } from './starPlayers.ts';

/** Portrait of a star player. */
export class TStarCellLogic extends Component {
  static override readonly className: string = 'TStarCellLogic';

  // set by the template
  picture!: PlayerPicture;
  picFrameSpr!: Sprite;
  iconSpr!: Sprite;
  vipSpr!: Sprite;
  nameLabel!: Label;

  /**
   * Replaces all five parts, so the same cell can be given another player at any time.
   */
  show(player: StarPlayer) {
    this.nameLabel.text = playerName(player.nick_name);
    showVipBadge(this.vipSpr, player.vip_level);
    this.picFrameSpr.frame = ringOf(player);
    this.iconSpr.frame = badgeOf(player);
    this.picture.showAnew(player.head_image);
  }
}
