import type { Label, SceneNode } from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingLocalDataKey } from '../core/DuDoreingLocalDataKey.ts';
import { Fish } from '../core/Fish.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { RoomPanel } from './RoomPanel.ts';

const { FISHING_LOCAL_DATA_KEY_XJDB_EXPLANE: MARK } = DuDoreingLocalDataKey;

/** The rules of the timed room. Shown each time the player enters, until they tick "don't show again". */
export class KyUIRoomXJDBExplaneLogic extends RoomPanel {
  static override readonly className: string = 'KyUIRoomXJDBExplaneLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_XJDB_EXPLANE;
  override nZOrder = KyUIZOrder.FISHING_COMMONREWARD_ZORDER;

  // set by the template
  labelContent!: Label;
  chooseMark!: SceneNode;

  bShowMark = false;
  localShowMarkStorage = false;

  override onLoad() {
    super.onLoad();
    this.localShowMarkStorage = Boolean(Fish.GetLocalData().GetGlobalLocalData(MARK, true, true));
    this.bShowMark = this.localShowMarkStorage;
    this.chooseMark.active = this.bShowMark;
    this.labelContent.text =
      TDicDatdaManager.getInstance().getGlobalDeFineValue('galaxy_adventure_rule') ?? '';
  }

  OnClickChooseMark() {
    this.PlayBtnClickEffect();
    this.bShowMark = !this.bShowMark;
    this.chooseMark.active = this.bShowMark;
  }

  OnClickClose() {
    this.PlayBtnClickEffect();
    this.#saveMark();
    this.close();
  }

  override HandleExitRoom() {
    super.HandleExitRoom();
    this.#saveMark();
  }

  #saveMark() {
    if (this.bShowMark === this.localShowMarkStorage) return;
    Fish.GetLocalData().SetGlobalLocalData(MARK, this.bShowMark, true, true);
  }
}
