/*
 * Wraps one video object of the host and keeps `bADLoaded` in step with it: loading sets the flag,
 * an error or closing clears it, and `show` does nothing while it is false.
 */
import { audio } from '../engine/index.ts';
import { Ky } from '../framework/Ky.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import { type RewardedVideo, wechat } from '../framework/wechat.ts';

/** The mini-game's video advert, which players watch for a reward. When it closes, the next one is loaded. */
export class RewardedAdvert {
  bADLoaded = false;
  readonly #video: RewardedVideo | undefined;

  constructor() {
    this.#video = wechat().createRewardedVideoAd?.({ adUnitId: KyAppDefine.adUnitId });
    this.#video?.onLoad(() => {
      this.bADLoaded = true;
    });
    this.#video?.onError((reason) => {
      this.bADLoaded = false;
      KyGameUtils.FishError('Platform', 'the rewarded video failed', reason);
    });
    this.#video?.onClose((result) => {
      this.bADLoaded = false;
      audio.resumeMusic();
      audio.resumeEffects();
      // A close without a result counts as watched to the end, so only a result whose `isEnded` is
      // false brings no reward.
      if (!result || result.isEnded) Ky.notification.emit('ADPLAY_COMPLATE');
      this.#load();
    });
    // The first load comes last, when the handlers that set the flag are in place.
    this.#load();
  }

  #load() {
    this.#video?.load?.().catch(() => KyGameUtils.FishLog('Platform', 'no rewarded video could be loaded'));
  }

  show() {
    if (this.bADLoaded) this.#video?.show().catch(() => this.#load());
  }
}
