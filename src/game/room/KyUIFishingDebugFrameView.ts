import type { Label, SceneNode, TextBox } from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { Fish } from '../core/Fish.ts';
import { startWave } from '../messages/roomResults.ts';
import { scriptsData } from '../targets/DuDoreScriptsDataModule.ts';

/** Distance by which the panel slides out of sight. */
const SLIDE = 700;

/** For developers: shows the current frame of the wave, pauses the wave, and starts any wave at any frame. */
export class KyUIFishingDebugFrameView extends KyUILogic {
  static override readonly className: string = 'KyUIFishingDebugFrameView';

  override UIID = KyUIIDDefine.FISHING_UITYPE_ROOM_DEBUG_FRAME;
  override nViewType = KyUIViewType.UI_VIEWTYPE_FIXED;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_DROPSTAGE;

  // set by the template
  rootNode!: SceneNode;
  currentFrameIndexLable!: Label;
  randSwatchEditBox!: TextBox;
  startFrameEditBox!: TextBox;
  fixSpeed!: TextBox;

  get #waves() {
    return Fish.GetCurrentGameRoot().GetFishScriptManager();
  }

  override KyOnUpdate() {
    this.currentFrameIndexLable.text = this.#waves.CurrentRunningFrames();
  }

  HandleClickClose() {
    this.rootNode.x += this.rootNode.x < -SLIDE / 2 ? SLIDE : -SLIDE;
  }

  HandleClickStop() {
    this.#waves.curTollgate.ChangeStopUpdate();
  }

  /** Starts the wave whose number was typed in. If the room has no such wave, restarts the current one. */
  HandleClickChange() {
    const [wave, frame, speed] = [this.randSwatchEditBox, this.startFrameEditBox, this.fixSpeed].map((box) =>
      Number(box.text),
    );
    const { curTollgate } = this.#waves;
    curTollgate.SetSpeed(speed);
    const targets = Fish.GetCurrentGameRoot().GetFishManager();
    targets.ClearAllLivingFish();
    targets.ClearAllLivingFishGroup();
    startWave(scriptsData().GetOneRandSwatch(wave) ? wave : curTollgate.nCurTollgateID, frame || 0);
  }
}
