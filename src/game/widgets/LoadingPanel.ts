import { host, type Label, lastDataAt, type ProgressBar, type RichText } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { fadeSplash } from './splash.ts';

/** The rest is the opening of the place itself. */
const LOADED = 0.99;

/** Milliseconds in which nothing comes in, until the player hears of it. */
const STALL_MILLISECONDS = 10_000;
/** Seconds until music comes to it. Until then that of the last place goes on. */
const MUSIC_AFTER = 1.5;

/** Only the phone app has its files already. */
const TAKING_OFF = host.kind === 'app' ? '加载资源不会消耗流量，战机正在起飞' : '战机正在起飞，请稍候';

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
    this.loadingTips.node.active = !KyAppDefine.gameVerifyRelease;
    this.#showTip(false);
    this.loadingTips.text = TDicDatdaManager.getInstance().GetOnLoadingTips();
    this.hear(KyEventType.EVENT_RESOURCE_LOADINGPROGRESS, this.HandleLoadCurrentProgress);
    this.scheduleOnce(
      () => Ky.KyGameWorld.GetAudioComponent().PlayMusic(DuDoreingResPath.Music_Loading),
      MUSIC_AFTER,
    );
  }

  readonly #openedAt = host.steady();
  #isStalled = false;

  /** It is asked for all the same, until it is there. */
  override update() {
    const isStalled = host.steady() - Math.max(this.#openedAt, lastDataAt()) > STALL_MILLISECONDS;
    if (isStalled !== this.#isStalled) this.#showTip(isStalled);
  }

  #showTip(isStalled: boolean) {
    this.#isStalled = isStalled;
    if (isStalled) this.labelTips.text = blue('网络信号不佳，战机正在继续尝试起飞');
    else this.labelTips.text = KyAppDefine.gameVerifyRelease ? '' : blue(TAKING_OFF);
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
