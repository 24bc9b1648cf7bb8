import type { SceneNode } from '../../engine/index.ts';
import { Ky, type WaitingMask } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { DuDoreingMaskLogic } from './DuDoreingMaskLogic.ts';

const LOGIN_KEY = 'GameServerLogin';

/**
 * Blocks all touches while the game waits for something. Each wait has a key. The mask disappears when all waits are
 * over.
 */
class Mask implements WaitingMask {
  /** For each key, the number of `ShowMask` calls that still wait for `HideMask`. */
  readonly maskCache = new Map<string, number>();
  /** The mask's node. Null until the scene has loaded. */
  sceneMaskLayer: SceneNode | null = null;
  /** Seconds since the last call of `ShowMask`. */
  nBusyShowTime = 0;
  bShotMask = false;

  get #logic() {
    const layer = this.sceneMaskLayer;
    return layer?.isValid ? layer.getComponent<DuDoreingMaskLogic>('DuDoreingMaskLogic') : null;
  }

  /**
   * Blocks touches until `HideMask` is called with the same key. A loading wheel appears after a while, or sooner with
   * `bShowBusy`. With `bUIMask`, a text appears instead of the wheel.
   */
  ShowMask(strMaskKey: string, bShowBusy = false, bUIMask = false) {
    const logic = this.#logic;
    if (!logic) {
      KyGameUtils.FishWarn('Ky', `mask ${strMaskKey} not shown: the scene has not loaded yet`);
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

  /** Shows the mask and the loading wheel at once. No code calls this yet. */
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
