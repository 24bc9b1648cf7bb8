import { enterLoadingView, isAtLogin } from '../../app/login/enterLoadingView.ts';
import type { Button, Label, SceneNode, TextBox } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { TGameData } from '../../platform/TGameData.ts';

/** Logs in with another account of this device, with a typed code, or as a new guest. */
export class KyUIChooseLoginLogic extends KyUILogic {
  static override readonly className: string = 'KyUIChooseLoginLogic';

  override UIID = KyUIIDDefine.UITYPE_GAMEWORLD_LOGIN_CHOOSE;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDUIPOP_ZORDER;

  // set by the template
  mask!: SceneNode;
  accountEditbox!: TextBox;
  accountListView!: SceneNode;
  listButton!: Button;
  /** Adds an account to the list. */
  accountListViewItem!: (place: number) => { button: Button; label: Label };

  bShowingView = false;

  override onLoad() {
    super.onLoad();
    const history = TGameData.getInstance().GetLoginDataHistory();
    this.accountEditbox.text = history.at(-1)?.randomCode ?? '';
    for (const [place, { randomCode }] of history.entries()) {
      const { button, label } = this.accountListViewItem(place);
      label.text = randomCode;
      button.addClick(this, 'HandleChooseOneAccount', String(place));
    }
    this.listButton.node.active = history.length > 0;
    this.mask.on('touchend', () => this.#showList(false), this);
    this.#showList(false);
  }

  ShowAccountListView() {
    this.PlayBtnClickEffect();
    this.#showList(!this.bShowingView);
  }

  #showList(isShown: boolean) {
    this.bShowingView = isShown;
    this.accountListView.active = isShown;
  }

  HandleChooseOneAccount(_sender: unknown, place: string) {
    this.PlayBtnClickEffect();
    this.accountEditbox.text = TGameData.getInstance().GetLoginDataHistory()[Number(place)].randomCode;
  }

  OnClickLogin() {
    if (!isAtLogin()) return;
    this.PlayBtnClickEffect();
    const text = this.accountEditbox.text.trim();
    // Stores the code even if it is empty. Otherwise, the new guest would log in with the code that was stored before.
    TGameData.getInstance().randomCode(text);
    const manager = Ky.KyGameWorld.GetGameComponent().GetLoginManager();
    if (text) manager.StartLogin();
    else manager.GuestAccountLogin();
    enterLoadingView();
    this.sendRemove();
  }

  OnClosePanel() {
    this.PlayBtnClickEffect();
    this.close();
  }
}
