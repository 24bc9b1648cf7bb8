import type { SceneNode } from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { DuDoreingSceneProcedureDefine } from '../core/DuDoreingSceneProcedureDefine.ts';
import { changeProcedure } from '../core/shortcuts.ts';

/** Horizontal position of the closed panel. Only its handle is then on the screen. */
const ASIDE = -700;

/** Lets developers choose the server for the next login. */
export class KyUIDdebugChooseNetLogic extends KyUILogic {
  static override readonly className: string = 'KyUIDdebugChooseNetLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_DEBUG_NET;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = 9999999;

  // set by the template
  bg!: SceneNode;

  ShowHide() {
    this.bg.x = this.bg.x >= 0 ? ASIDE : 0;
  }

  ChangeNetInner() {
    this.#playOn(KyAppDefine.innerTestSvr);
  }

  ChangeNetOnLine() {
    this.#playOn(KyAppDefine.outerTestSvr);
  }

  /** Returns to the login, which then uses the new server. */
  #playOn(server: string) {
    KyAppDefine.gameInfohttpSvr = server;
    changeProcedure(DuDoreingSceneProcedureDefine.PROCEDURE_READYLEAVEFISHING);
  }

  /** Called by a button, but does nothing yet. */
  ChangeGameType() {}
}
