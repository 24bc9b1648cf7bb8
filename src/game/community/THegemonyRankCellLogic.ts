/*
 * Fills one row of a ranking from a `PBYundingZhengBaRankItem`. `Init` first finds out whether the
 * row belongs to the player, which decides the background and the colours, and then sets the
 * texts, the medal, the VIP badge and the prize. It sets each optional part to shown or hidden on
 * every call, so a cell that receives another row doesn't keep parts of the last one.
 */
import { Component, type Label, type SceneNode, type Sprite } from '../../engine/index.ts';
import type { PBYundingZhengBaRankItem, UserId } from '../../network/schema/World.ts';
import { mainPlayer } from '../core/shortcuts.ts';
import { frame } from '../widgets/frames/index.ts';
import type { KyTableViewItem } from '../widgets/KyTableViewUtils.ts';
import { showVipBadge } from '../widgets/showVipBadge.ts';
import { prizeOf, scoreText, shortName } from './rankTexts.ts';

const ownColors = { place: 0xac3100, name: 0xc1461d, score: 0xac3100, prize: 0xac3100 };
const otherColors = { place: 0xffe27a, name: 0xe5f8ff, score: 0x20ffe2, prize: 0xe5f8ff };
/**
 * Ranks 1 to 3 show a picture in place of the number.
 */
const MEDALS = 3;

/** A row in a ranking. */
export class THegemonyRankCellLogic extends Component implements KyTableViewItem {
  static override readonly className: string = 'THegemonyRankCellLogic';

  // set by the template
  sprCellBg!: SceneNode;
  sprCellBgSelf!: SceneNode;
  sprRankIndexBg!: Sprite;
  labelRank!: Label;
  sprVip!: Sprite;
  nickNameLabel!: Label;
  integralLabel!: Label;
  rewardLabel!: Label;
  rewardSpr!: Sprite;

  nMyUserID: UserId = -1;

  Init(row: PBYundingZhengBaRankItem) {
    // Without a main player the id becomes -1, so a row with an ordinary user id gets the look of
    // the other players.
    this.nMyUserID = mainPlayer()?.UserID() ?? -1;
    const isMine = row.uid === this.nMyUserID;
    this.sprCellBgSelf.active = isMine;
    this.sprCellBg.active = !isMine;
    const colors = isMine ? ownColors : otherColors;
    this.labelRank.node.color = colors.place;
    this.nickNameLabel.node.color = colors.name;
    this.integralLabel.node.color = colors.score;
    this.rewardLabel.node.color = colors.prize;

    this.nickNameLabel.text = shortName(row.name);
    this.integralLabel.text = `积分${scoreText(row.score)}`;
    // Rank 2 hides the number and loads `phb_mingci2`; rank 4 shows the number 4. The lower bound
    // keeps rank 0 from asking for a picture `phb_mingci0`.
    const hasMedal = row.ranking > 0 && row.ranking <= MEDALS;
    this.labelRank.text = row.ranking;
    this.labelRank.node.active = !hasMedal;
    this.sprRankIndexBg.node.active = hasMedal;
    if (hasMedal) this.sprRankIndexBg.frame = frame(`phb_mingci${row.ranking}`);
    showVipBadge(this.sprVip, row.vip_level);

    const prize = prizeOf(row);
    this.rewardLabel.node.active = prize !== null;
    this.rewardSpr.node.active = prize !== null;
    // Both prize nodes are already hidden here, so their old text and picture may stay.
    if (!prize) return;
    this.rewardLabel.text = prize.text;
    this.rewardSpr.frame = prize.icon;
  }
}
