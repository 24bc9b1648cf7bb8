import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { RoomPanel } from './RoomPanel.ts';

/** The field of play. All its layers, from the background to the planes, are part of this panel. */
export class KyUIRoomRootNode extends RoomPanel {
  static override readonly className: string = 'KyUIRoomRootNode';

  override UIID = KyUIIDDefine.FISHING_UITYPE_ROOM_ROOTNODE;
  override nViewType = KyUIViewType.UI_VIEWTYPE_NORMAL;
}
