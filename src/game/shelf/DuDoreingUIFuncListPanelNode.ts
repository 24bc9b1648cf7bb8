/*
 * Opens panels from a menu and slides the menu between two stored positions. The model given to
 * `CreateWithArg` is kept, because the leave button reads it later to choose between a warning box
 * and a leave panel. Both slides act on the component's own node and take equally long.
 */
import { Component, moveTo, type Point, type SceneNode } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { openPanel } from '../core/openPanel.ts';

export enum DuDoreingUIFuncListPanelModel {
  NORMAL,
  TOURNAMENT,
  TREASURE,
  FIXED_CHIP,
}
const { NORMAL, TOURNAMENT, FIXED_CHIP } = DuDoreingUIFuncListPanelModel;

const SECONDS = 0.1;

/** A menu in a room that slides in and out. Not used in the game yet. */
export class DuDoreingUIFuncListPanelNode extends Component {
  static override readonly className: string = 'DuDoreingUIFuncListPanelNode';

  missionItem!: SceneNode;
  shownPos: Point = { x: 0, y: 0 };
  hiddenPos: Point = { x: 0, y: 0 };
  model = NORMAL;

  CreateWithArg(model: DuDoreingUIFuncListPanelModel) {
    this.model = model;
    // Set in both directions, so a later call with another model shows or hides the item
    // correctly.
    this.missionItem.active = model === NORMAL;
  }

  OnClickSetting() {
    openPanel(KyUIIDDefine.FISHING_UITYPE_COMMON_SETTING);
  }

  OnClickLeave() {
    if (this.model === TOURNAMENT) {
      Ky.KyUIWorldShowCommonPopBox('此时离开将与大奖擦肩而过！\n是否确认继续退出？', null, 2);
    } else if (this.model === FIXED_CHIP) openPanel(KyUIIDDefine.FISHING_UITYPE_ROOM_PLAYER_LEAVE_BOX, 5);
  }

  ShowBoard() {
    this.node.runAction(moveTo(SECONDS, this.shownPos.x, this.shownPos.y));
  }

  HideBoard() {
    this.node.runAction(moveTo(SECONDS, this.hiddenPos.x, this.hiddenPos.y));
  }
}
