/*
 * Shows the card of the player that was tapped in `TStarRankLogic` and moves it to match that
 * player's place in the grid. The data arrive through `InitUIData`, which has to run before a
 * click can copy the player's id.
 */
import type { Label, SceneNode } from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { KyPlatformUtils } from '../../platform/KyPlatformUtils.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import type { StarPlayer } from './starPlayers.ts';
import type { TStarCellLogic } from './TStarCellLogic.ts';

/**
 * Has to match the grid of cells in `TStarRankLogic`, as does `STEP`, the distance between
 * neighbouring cells.
 */
const COLUMNS = 3;
const STEP = { x: 150, y: 180 };

/** Card of a star player, next to the player's portrait in `TStarRankLogic`. */
export class TStartDetailedLogic extends KyUILogic {
  static override readonly className: string = 'TStartDetailedLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_START_DETAILED;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  bgNode!: SceneNode;
  cell!: TStarCellLogic;
  idLabel!: Label;

  cellData!: StarPlayer;

  override onLoad() {
    super.onLoad();
    this.hear(DuDoreingEvent.EVENT_SCENE_EXITWORLD, this.sendRemove);
  }

  override InitUIData({ cellData, index }: { cellData: StarPlayer; index: number }) {
    this.cellData = cellData;
    this.cell.show(cellData);
    this.idLabel.text = `编号：${cellData.uid}`;
    // The middle column has x = 0 and the rows go downwards from y = 0. Index 5 is column 2 of row
    // 1, which gives x = 150 * (2 - 1) = 150 and y = 0 - 180 * 1 = -180. Index 0 gives x = -150
    // and y = 0.
    this.bgNode.setPosition(STEP.x * ((index % COLUMNS) - 1), 0 - STEP.y * Math.floor(index / COLUMNS));
  }

  onClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    if (data === 'close') this.close();
    else KyPlatformUtils.SetClipboard(String(this.cellData.uid));
  }
}
