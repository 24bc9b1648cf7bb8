/*
 * Requests the star players, hands each list of the answer to a `StarDraw` and shows the players
 * that it draws. The button for other players draws again from the same lists, without a new
 * request. `disPlayRankerArr` links the steps: it tells whether a request is still needed, and it
 * turns a tapped cell back into its player. A tap sends that player and the index of the cell to
 * the detail card, which works out its position from the index.
 */
import type { SceneNode } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PBCsGameStarPlayerRankInfoResMsg } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { StarDraw } from './StarDraw.ts';
import { readStars, type StarPlayer } from './starPlayers.ts';
import type { TStarCellLogic } from './TStarCellLogic.ts';

/** Shows nine star players. A button replaces them with others. */
export class TStarRankLogic extends KyUILogic {
  static override readonly className: string = 'TStarRankLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_START;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  cells!: readonly TStarCellLogic[];
  cellContent!: SceneNode;
  changeButton!: SceneNode;
  alertLabel!: SceneNode;

  readonly #draw = new StarDraw();
  /** The players that are shown, in the same order as `cells`. */
  disPlayRankerArr: StarPlayer[] = [];

  override onLoad() {
    super.onLoad();
    this.cellContent.active = false;
    this.alertLabel.active = false;
    // Cells stay hidden until `onChangeData` has a player for them.
    for (const { node } of this.cells) node.active = false;
    const { CS_MSG_GAME_STAR_PLAYER_RANK_INFO } = ZbNetCommond;
    this.hear(CS_MSG_GAME_STAR_PLAYER_RANK_INFO, this.onGameStarPlayerRankInfoResponder);
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.sendRemove);
    // After a reconnect a request goes out only if the panel is still blank, so players already on
    // screen aren't replaced.
    this.hear(KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS, this.#askIfBlank);
    this.#askIfBlank();
  }

  /** Requests the star players if none are shown. */
  #askIfBlank() {
    if (this.disPlayRankerArr.length === 0) KyNetFishingSender.sendGameStartPlayerRankInfoReg();
  }

  /**
   * Shows either the players or the alert. When `readStars` returns null, `disPlayRankerArr` stays
   * as it is, so a blank panel asks again after the next reconnect.
   */
  onGameStarPlayerRankInfoResponder(_event: number, answer: PBCsGameStarPlayerRankInfoResMsg) {
    const stars = readStars(answer);
    this.changeButton.active = stars !== null;
    this.alertLabel.active = stars === null;
    this.cellContent.active = stars !== null;
    if (!stars) return;
    // All lists have to be stored before `onChangeData` draws from them.
    for (const { rtype, players } of stars) this.#draw.setList(rtype, players);
    this.onChangeData();
  }

  /**
   * Puts the player at position i of the draw into cell i. The draw must not return more players
   * than there are cells, because each position is used as an index into `cells`.
   */
  onChangeData() {
    this.disPlayRankerArr = this.#draw.draw();
    for (const [slot, player] of this.disPlayRankerArr.entries()) {
      this.cells[slot].node.active = true;
      this.cells[slot].show(player);
    }
  }

  onClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    if (data === 'close') this.close();
    else this.onChangeData();
  }

  onItemClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    const index = Number(data);
    const cellData = this.disPlayRankerArr[index];
    // Before the first answer the array is empty, so every index gives undefined and no card
    // opens.
    if (!cellData) return;
    const card = KyUIIDDefine.FISHING_UITYPE_WORLD_START_DETAILED;
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, card, { cellData, index });
  }
}
