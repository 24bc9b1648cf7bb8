import type { Label, ProgressBar, RichText } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { fadeSplash } from './splash.ts';

/** The rest is the opening of the place itself. */
const LOADED = 0.99;

const blue = (text: string) => `<color=#3E8BFF><b>${text}</b></c> `;

/** What the player sees while hall or room load: how far it is, and something to read. */
export class LoadingPanel extends KyUILogic {
  static override readonly className: string = 'LoadingPanel';

  // bound by the template
  proLoading!: ProgressBar;
  labelPercent!: RichText;
  labelTips!: RichText;
  loadingTips!: Label;

  /** The load has the name of its last group. */
  strCurrentLoadRes = '';

  override onLoad() {
    super.onLoad();
    if (KyAppDefine.gameVerifyRelease) this.loadingTips.node.active = false;
    else this.labelTips.text = blue('加载资源不会消耗流量，战机正在起飞');
    this.loadingTips.text = TDicDatdaManager.getInstance().GetOnLoadingTips();
    this.hear(KyEventType.EVENT_RESOURCE_LOADINGPROGRESS, this.HandleLoadCurrentProgress);
  }

  /** Never back: the load can grow while it runs. */
  HandleLoadCurrentProgress(_event: number, total: number, loaded: number, name: string) {
    if (total <= 0 || name !== this.strCurrentLoadRes) return;
    const progress = (loaded / total) * LOADED;
    if (this.proLoading.progress >= progress) return;
    this.proLoading.progress = progress;
    this.labelPercent.text = blue(`${(100 * progress).toFixed(2)}%`);
  }

  override onDestroy() {
    fadeSplash();
    super.onDestroy();
  }
}
