import type { SceneNode, Template } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { appear } from '../widgets/frames/index.ts';
import { TAnnouncementCell } from './TAnnouncementCell.ts';

const CELL = 'TAnnouncementCell';

/** Window with all announcements: first those from the server, then those that come with the game. */
export class TAnnouncementNodeLogic extends KyUILogic {
  static override readonly className: string = 'TAnnouncementNodeLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_WORLD_NOTICE;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  /** Arranges the cells in a column. */
  contentNode!: SceneNode;
  closeBtn!: SceneNode;
  okBtn!: SceneNode;

  readonly cellArr: TAnnouncementCell[] = [];
  /** True if this window is one of the welcome windows. When it closes, the next one opens. */
  closeToCheckPopUI = false;

  override onLoad() {
    super.onLoad();
    const { EVENT_FISH_CHANGE_ANNOUNCEMENT_CLOSE_ENABLE, EVENT_SCENE_EXITWORLD } = DuDoreingEvent;
    this.hear(EVENT_FISH_CHANGE_ANNOUNCEMENT_CLOSE_ENABLE, this.ChangeCLoseEnable);
    this.hear(EVENT_SCENE_EXITWORLD, this.sendRemove);
    Ky.KyGameWorld.GetResourceComponent().LoadPrefabModuleByName(CELL, (cell) => this.RefreshAllCell(cell));
  }

  /** Fades in instead of growing like other windows. */
  override onEnable() {
    if (this.scaleToShowPopUINode) appear(this.scaleToShowPopUINode);
  }

  /** `data` is `isLocked` or `[isLocked, closeToCheckPopUI]`. Players can't close the window if `isLocked` is true. */
  override InitUIData(data: boolean | readonly [boolean, boolean]) {
    const [isLocked, closeToCheckPopUI = this.closeToCheckPopUI] = typeof data === 'object' ? data : [data];
    this.closeToCheckPopUI = closeToCheckPopUI;
    this.#showButtons(!isLocked);
  }

  /**
   * If `bEnable` is false, hides the close buttons. If it is true, shows them, or closes the window if they were
   * hidden.
   */
  ChangeCLoseEnable(_event: number, bEnable: boolean) {
    if (bEnable && !this.closeBtn.active) this.sendRemove();
    else this.#showButtons(bEnable);
  }

  #showButtons(canClose: boolean) {
    this.closeBtn.active = canClose;
    this.okBtn.active = canClose;
  }

  RefreshAllCell(template: Template) {
    const announcements = [
      // `true` marks these announcements as seen
      ...TPlayerInfo.getInstance().getWebWebAnnouncementsArr(true),
      ...(TDicDatdaManager.getInstance().noticeDicObject?.notice ?? []),
    ];
    for (const [place, announcement] of announcements.entries()) {
      this.cellArr[place] ??= this.#addCell(template);
      this.cellArr[place].InitCellInfo(announcement);
    }
    this.cellArr[0]?.OnTouchCell();
  }

  #addCell(template: Template) {
    const node = this.contentNode.addChild(template.build());
    return node.getComponent(TAnnouncementCell) as TAnnouncementCell;
  }

  onClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    if (data !== 'close' || this.isClosing) return;
    if (this.closeToCheckPopUI) sendEvent(DuDoreingEvent.EVENT_CHECK_MAIN_WORLD_SHOW_POP_UP_UI);
    this.close();
  }

  override onDestroy() {
    super.onDestroy();
    Ky.KyGameWorld.GetResourceComponent().ReleasePrefabModuleRes(CELL);
  }
}
