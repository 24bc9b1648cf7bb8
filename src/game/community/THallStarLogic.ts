import { host, type Sprite } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PBCsGameStarPlayerRankInfoResMsg } from '../../network/schema/World.ts';
import { openPanel } from '../core/openPanel.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import type { PlayerPicture } from '../widgets/PlayerPicture.ts';
import { readStars, ringOf } from './starPlayers.ts';

/** Pictures of some star players at the edge of the hall. A tap opens the panel of star players. */
export class THallStarLogic extends KyUILogic {
  static override readonly className: string = 'THallStarLogic';

  // set by the template; each picture has a ring with the same index
  pictures!: readonly PlayerPicture[];
  picFrameSprArr!: readonly Sprite[];

  #isFilled = false;

  override onLoad() {
    const { CS_MSG_GAME_STAR_PLAYER_RANK_INFO } = ZbNetCommond;
    this.hear(CS_MSG_GAME_STAR_PLAYER_RANK_INFO, this.onGameStarPlayerRankInfoResponder);
    this.hear(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS, this.#askIfBlank);
    this.#askIfBlank();
  }

  /** Requests the star players if none are shown. */
  #askIfBlank() {
    if (!this.#isFilled) KyNetFishingSender.sendGameStartPlayerRankInfoReg();
  }

  /** Shows random players from the server's response. */
  onGameStarPlayerRankInfoResponder(_event: number, answer: PBCsGameStarPlayerRankInfoResMsg) {
    const players = readStars(answer)?.flatMap((list) => list.players);
    if (!players) return;
    this.#isFilled = true;
    const places = new Set<number>();
    while (places.size < this.pictures.length) places.add(Math.round(host.random() * (players.length - 1)));
    for (const [i, place] of [...places].entries()) {
      this.picFrameSprArr[i].frame = ringOf(players[place]);
      this.pictures[i].show(players[place].head_image);
    }
  }

  onClickHandler() {
    this.PlayBtnClickEffect();
    openPanel(KyUIIDDefine.FISHING_UITYPE_WORLD_START);
  }
}
