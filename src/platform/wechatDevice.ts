/** What the adapter sets up at its host once, at the start: see `KyPlatformWechat`. */

import { audio, storage } from '../engine/index.ts';
import { Ky } from '../framework/Ky.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import { wechat } from '../framework/wechat.ts';
import { CompareSystemVersion } from './compareVersions.ts';

/** 1 or 0 here decides about the effects on this device. Nothing in the game writes it. */
export const EFFECTS_KEY = 'Ky_Global_FISHING_LOCAL_DATA_KEY_ENABLE_SHAKE';

/** "iPhone 7<iPhone9,1>" is of generation 9, the last one that is too slow for effects. */
export function IsModelHigherIphone7(model: string) {
  const [, generation = ''] = /^.*e([^,]*),/.exec(model) ?? [];
  return Number.parseInt(generation, 10) > 9;
}

/** Only strong devices get effects, where nothing else was decided. */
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

/** The host can have silenced the game without telling it. */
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
    KyGameUtils.FishError('Platform', `little memory is left: level ${level}`);
    host.triggerGC();
  });
  host.setKeepScreenOn?.({ keepScreenOn: true });
}

/** A new version of the mini-game begins with its next start. */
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
