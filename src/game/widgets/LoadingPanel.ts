import { host, type Label, lastDataAt, type ProgressBar, type RichText } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { fadeSplash } from './splash.ts';

/** Progress when all files are loaded. The rest of the bar is for opening the hall or the room. */
const LOADED = 0.99;

/** If no data arrives for this many milliseconds, a text tells the player that the connection is bad. */
const STALL_MILLISECONDS = 10_000;
/** Seconds until the loading music starts. */
const MUSIC_AFTER = 1.5;

/** The phone app tells players that loading uses no mobile data, because its files are on the phone. */
const TAKING_OFF = host.kind === 'app' ? '加载资源不会消耗流量，战机正在起飞' : '战机正在起飞，请稍候';

const blue = (text: string) => `<color=#3E8BFF><b>${text}</b></c> `;

/** The loading screen of the hall and of rooms, with a progress bar and a tip. */
export class LoadingPanel extends KyUILogic {
  static override readonly className: string = 'LoadingPanel';

  // set by the template
  proLoading!: ProgressBar;
  labelPercent!: RichText;
  labelTips!: RichText;
  loadingTips!: Label;

  /** Name of the group of files whose progress the bar shows. */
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

  /** Tells the player if the connection is bad. The files continue to load. */
  override update() {
    const isStalled = host.steady() - Math.max(this.#openedAt, lastDataAt()) > STALL_MILLISECONDS;
    if (isStalled !== this.#isStalled) this.#showTip(isStalled);
  }

  #showTip(isStalled: boolean) {
    this.#isStalled = isStalled;
    if (isStalled) this.labelTips.text = blue('网络信号不佳，战机正在继续尝试起飞');
    else this.labelTips.text = KyAppDefine.gameVerifyRelease ? '' : blue(TAKING_OFF);
  }

  /** Moves the progress bar, but never back. */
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
