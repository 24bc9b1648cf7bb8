import { Component, call, delay, type Label, moveTo, type SceneNode, sequence } from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { openPanel } from '../core/openPanel.ts';
import { playClick } from '../core/shortcuts.ts';
import type { PlayerPicture } from '../widgets/PlayerPicture.ts';

const SLIDE_SECONDS = 0.2;
const SHOWN_SECONDS = 5;
const Y = 1005;
const SHOWN_X = -90;
const HIDDEN_X = 95;

/** Banner for the leader of the daily ranking. It slides in when the leader changes. */
export class RoomRankBanner extends Component {
  static override readonly className: string = 'RoomRankBanner';

  // set by the template
  nodeRoomRankPlayerAvt!: PlayerPicture;
  /** Holds the leader's picture, badge and reward. */
  infoNode!: SceneNode;
  nodeRoomRankReward!: Label;
  nodeRoomRankTitle!: SceneNode;

  bShowingRoomRank = false;

  /** Shows the picture of a new leader. If the leader has none, the banner doesn't slide in. */
  ResetRoomNodeAvtPic(url: string) {
    this.nodeRoomRankPlayerAvt.showAnew(url);
    if (url) this.ShowRoomRankNode();
  }

  ShowRoomRankNode() {
    this.bShowingRoomRank = true;
    this.nodeRoomRankTitle.active = false;
    this.#slideTo(SHOWN_X, () => {
      this.infoNode.active = true;
    });
  }

  HideRoomRankNode() {
    this.bShowingRoomRank = false;
    this.#slideTo(HIDDEN_X, () => {
      this.infoNode.active = false;
      this.nodeRoomRankTitle.active = true;
    });
  }

  #slideTo(x: number, done: () => void) {
    this.node.stopAllActions();
    const stay = [delay(SHOWN_SECONDS), call(() => this.HideRoomRankNode())];
    this.node.runAction(sequence(moveTo(SLIDE_SECONDS, x, Y), call(done), ...(x === SHOWN_X ? stay : [])));
  }

  // touches

  SetRoomRankNodeShow() {
    playClick();
    if (this.bShowingRoomRank) this.HideRoomRankNode();
    else this.ShowRoomRankNode();
  }

  ShowWorldRankView() {
    playClick();
    openPanel(KyUIIDDefine.FISHING_UITYPE_WORLD_HEGEMONY_RANK);
  }
}
