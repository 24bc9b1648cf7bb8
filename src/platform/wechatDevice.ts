/** Functions that `KyPlatformWechat` calls once, at the start. */

import { audio, storage } from '../engine/index.ts';
import { Ky } from '../framework/Ky.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import { wechat } from '../framework/wechat.ts';
import { CompareSystemVersion } from './compareVersions.ts';

/** Local data under this key turns effects on (1) or off (0). Nothing in the game stores it yet. */
export const EFFECTS_KEY = 'Ky_Global_FISHING_LOCAL_DATA_KEY_ENABLE_SHAKE';

/** True if the iPhone is newer than the iPhone 7. `model` is a text such as "iPhone 7<iPhone9,1>". */
export function IsModelHigherIphone7(model: string) {
  const [, generation = ''] = /^.*e([^,]*),/.exec(model) ?? [];
  return Number.parseInt(generation, 10) > 9;
}

/** Turns the effects off if the device is slow, and on if it isn't. Does nothing if `EFFECTS_KEY` is stored. */
export function GetSystemVersionOK() {
  if (storage.get(EFFECTS_KEY)) return;
  wechat().getSystemInfo({
    success({ platform, model, system, windowWidth, windowHeight }) {
      const shape = Math.max(windowWidth, windowHeight) / Math.min(windowWidth, windowHeight);
      const isOld = Boolean(system) && CompareSystemVersion(system, 'Android 7.0') <= 0;
      KyAppDefine.bEffectOpen = platform === 'ios' ? IsModelHigherIphone7(model) : !isOld && shape >= 2;
    },
    fail() {
      KyAppDefine.bEffectOpen = false;
    },
  });
}

/** Restarts the sound, because the host can stop it without telling the game. */
function restartSound() {
  audio.pauseMusic();
  audio.resumeMusic();
  audio.resumeEffects();
}

export function listenToHost() {
  const host = wechat();
  host.onShow(() => {
    restartSound();
    Ky.notification.emit('GAME_SHOW');
  });
  host.onHide(() => {
    KyGameUtils.FishLog('Platform', 'the mini-game is hidden');
    Ky.notification.emit('GAME_HIDE');
  });
  host.onAudioInterruptionEnd(restartSound);
  host.onMemoryWarning?.(({ level }) => {
    KyGameUtils.FishError('Platform', `the device is low on memory: level ${level}`);
    host.triggerGC();
  });
  host.setKeepScreenOn?.({ keepScreenOn: true });
}

/** Offers a restart when a new version of the mini-game is ready. */
export function offerUpdate() {
  const manager = wechat().getUpdateManager?.();
  manager?.onCheckForUpdate(() => {});
  manager?.onUpdateFailed(() => {});
  manager?.onUpdateReady(() =>
    wechat().showModal({
      title: '更新提示',
      content: '新版本已经准备好，是否重启游戏？',
      complete: (answer) => answer?.confirm && wechat().exitMiniProgram(),
    }),
  );
}
