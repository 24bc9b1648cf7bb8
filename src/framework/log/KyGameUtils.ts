import { host, isValid, type SceneNode } from '../../engine/index.ts';
import { KyModNamS } from '../data/KyModNamS.ts';
import { Ky } from '../Ky.ts';
import { KyAppDefine } from '../KyAppDefine.ts';
import { wechat } from '../wechat.ts';

/** The log of the mini-game's host, which operators can read remotely. */
const realtimeLog = wechat()?.getRealtimeLogManager?.();

/** Number of characters of invalid JSON that are logged. More could reveal a token or a phone number. */
const MAX_LOGGED_LENGTH = 40;

const lineOf = (tag: string, text: string) => `[Fishing] [${tag}]  ${text}`;

export const KyGameUtils = {
  // The log. Release builds log only errors and warnings, and only to the mini-game's host.

  FishLog(tag: string, text: string, ...more: unknown[]) {
    if (!KyAppDefine.bGameModelRelease) console.log(lineOf(tag, text), ...more);
  },

  FishError(tag: string, text: string, ...more: unknown[]) {
    realtimeLog?.error(tag, text, ...more);
    if (!KyAppDefine.bGameModelRelease) console.error(lineOf(tag, text), ...more);
  },

  FishWarn(tag: string, text: string, ...more: unknown[]) {
    realtimeLog?.warn(tag, text, ...more);
    if (!KyAppDefine.bGameModelRelease) console.warn(lineOf(tag, text), ...more);
  },

  // JSON. These functions return null if they fail.

  JsonEncode(value: unknown): string | null {
    try {
      return JSON.stringify(value) ?? null;
    } catch (error) {
      console.log(` JsonEncode ${error} JsonEncode string was: ${value}`);
      return null;
    }
  },

  JsonDecode<Value = unknown>(text: string): Value | null {
    try {
      return JSON.parse(text);
    } catch (error) {
      const shown =
        text?.length > MAX_LOGGED_LENGTH ? `${text.slice(0, MAX_LOGGED_LENGTH)}... (${text.length})` : text;
      console.error(`exception catched when decode json: ${error} decode string was: ${shown}`);
      return null;
    }
  },

  /** Returns a deep copy of an object or array, made with JSON. No code calls this yet. */
  CloneSimpleObj<Value>(value: Value): Value | null {
    if (typeof value !== 'object') return null;
    const text = KyGameUtils.JsonEncode(value);
    return text === null ? null : KyGameUtils.JsonDecode<Value>(text);
  },

  // texts and numbers

  /**
   * Returns the width of a text, and the index of the first character that is beyond the width `max`. The index is -1
   * if the whole text fits. Chinese characters have the width 2, Latin letters 1.
   */
  strlen(text: string, max: number): [width: number, index: number] {
    let width = 0;
    let index = -1;
    for (let place = 0; place < text.length; place++) {
      width += text.charCodeAt(place) > 0xff ? 2 : 1;
      if (index < 0 && width > max) index = place;
    }
    return [width, index];
  },

  /** Returns "1,234,567" for "1234567.8". */
  converMoney(text: string) {
    if (/[^\d.]/.test(text)) return 'invalid value';
    return text.split('.')[0].replace(/\B(?=(\d{3})+$)/g, ',');
  },

  /** Returns a random integer from `min` to `max`, inclusive. */
  GetRandNum(min: number, max: number) {
    return min + Math.floor(host.random() * (max - min + 1));
  },

  // platform

  /** `KyPlatformUtils` replaces this function when the game starts. In the mini-game, the new function frees memory. */
  collectGarbage: () => console.log('garbageCollect, pc'),

  GC() {
    KyGameUtils.collectGarbage();
  },

  IsWechatIOS() {
    const device = Ky.KyGameWorld.GetDataComponent().GetDataModule(KyModNamS.WorldConfData);
    return device?.GetWechatPlatForm() === 'ios';
  },

  SetSpriteFrameToNode<Frame>(sprite: { node: SceneNode; frame: Frame | null } | null, frame: Frame | null) {
    if (!sprite) KyGameUtils.FishError('Ky', '[SetSpriteFrameToNode] sprite node is null');
    else if (!isValid(sprite.node)) {
      KyGameUtils.FishError('Ky', '[SetSpriteFrameToNode] sprite node is invalid');
    } else if (!frame) KyGameUtils.FishError('Ky', '[SetSpriteFrameToNode] spriteFrame is null');
    else sprite.frame = frame;
  },
};

Object.assign(globalThis, { KyGameUtils });
