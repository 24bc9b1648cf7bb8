import { Component, type Label, type ProgressBar, type SceneNode } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';

/** Before the phone app lets the player sign in, it looks for a newer version of itself. */
export class THotUpData extends Component {
  static override readonly className: string = 'THotUpData';

  // bound by the template
  progressLabel!: Label;
  stateLabel!: Label;
  progressBar!: ProgressBar;
  agreeNode!: SceneNode;
  wxLoginNode!: SceneNode;

  nLabelUpdateCounts = 0;
  #status = '';

  override onLoad() {
    this.SetStatusLabelAction('检查更新中');
    this.wxLoginNode.active = false;
  }

  /** The phone can't replace its files yet, so the installed version is the newest. */
  override start() {
    this.#signIn();
  }

  #signIn() {
    this.unschedule(this.#moveDots);
    this.stateLabel.node.active = false;
    this.agreeNode.active = !KyAppDefine.IsHWApk();
    this.wxLoginNode.active = !KyAppDefine.IsHWApk();
    Ky.KyGameWorld.GetEventComponent().SendEvent(KyEventType.EVENT_START_NATIVE_LOGIN);
    Ky.KyGameWorld.GetGameComponent().GetLoginManager().CheckAndAutoLogin();
  }

  /** With one to three dots, in turns. */
  SetStatusLabelAction(strLabel: string) {
    this.#status = strLabel;
    this.nLabelUpdateCounts = 0;
    this.stateLabel.node.active = true;
    this.stateLabel.text = `${strLabel}。`;
    this.schedule(this.#moveDots, 0.5);
  }

  #moveDots = () => {
    this.nLabelUpdateCounts = (this.nLabelUpdateCounts + 1) % 3;
    this.stateLabel.text = this.#status + '。'.repeat(this.nLabelUpdateCounts + 1);
  };
}
