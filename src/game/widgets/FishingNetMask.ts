import type { SceneNode } from '../../engine/index.ts';
import { Ky, type WaitingMask } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { DuDoreingMaskLogic } from './DuDoreingMaskLogic.ts';

const LOGIN_KEY = 'GameServerLogin';

/** Takes all touches while the client waits, for as long as any key is held. */
class Mask implements WaitingMask {
  /** How often each key is held. */
  readonly maskCache = new Map<string, number>();
  /** The layer of the scene, once that has loaded. */
  sceneMaskLayer: SceneNode | null = null;
  /** Seconds that the mask has stood since the last show. */
  nBusyShowTime = 0;
  bShotMask = false;

  get #logic() {
    const layer = this.sceneMaskLayer;
    return layer?.isValid ? layer.getComponent<DuDoreingMaskLogic>('DuDoreingMaskLogic') : null;
  }

  /** A busy mask soon shows its wheel, one for a panel only a line of text after a long time. */
  ShowMask(strMaskKey: string, bShowBusy = false, bUIMask = false) {
    const logic = this.#logic;
    if (!logic) {
      KyGameUtils.FishWarn('Ky', `There is no scene yet for the mask ${strMaskKey}`);
      return;
    }
    logic.node.active = true;
    this.maskCache.set(strMaskKey, (this.maskCache.get(strMaskKey) ?? 0) + 1);
    logic.BeginMask(bShowBusy, strMaskKey === LOGIN_KEY, bUIMask, strMaskKey);
  }

  HideMask(strMaskKey: string) {
    const count = this.maskCache.get(strMaskKey);
    if (!count) return;
    if (count > 1) {
      this.maskCache.set(strMaskKey, count - 1);
      KyGameUtils.FishError('Ky', `隐藏遮罩出错本遮罩多次被引用 ${strMaskKey} 次数 ${count - 1}`);
      return;
    }
    this.maskCache.delete(strMaskKey);
    if (this.maskCache.size === 0) this.RemoveMask();
  }

  RemoveMask() {
    for (const key of this.maskCache.keys()) KyGameUtils.FishLog('Ky', `RemoveMask ${key}`);
    this.maskCache.clear();
    this.bShotMask = false;
    if (this.#logic) this.#logic.node.active = false;
  }

  /** Without a key, and with the wheel at once. */
  ShowRoomShotMask() {
    if (this.bShotMask) return;
    this.bShotMask = true;
    this.#logic?.JustShowMaskNow();
  }

  HideRoomShotMask() {
    this.bShotMask = false;
    if (this.maskCache.size === 0) this.#logic?.JustHideMask();
  }

  DebugInfo() {
    for (const [key, count] of this.maskCache) KyGameUtils.FishWarn('Ky', `FishingNetMask ${key} ${count}`);
  }
}

export const FishingNetMask = new Mask();

Ky.FishingNetMask = FishingNetMask;
