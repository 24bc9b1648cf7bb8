import { host, isValid, type SceneNode } from '../../engine/index.ts';
import { KyModNamS } from '../data/KyModNamS.ts';
import { Ky } from '../Ky.ts';
import { KyAppDefine } from '../KyAppDefine.ts';
import { wechat } from '../wechat.ts';

/** The mini-game's operators read it from afar. */
const realtimeLog = wechat()?.getRealtimeLogManager?.();

/** More of a text that can't be read may hold a token or a phone number. */
const MAX_LOGGED_LENGTH = 40;

const lineOf = (tag: string, text: string) => `[Fishing] [${tag}]  ${text}`;

export const KyGameUtils = {
  // log; errors and warnings reach the host's log also in a release build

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

  // JSON; null when it fails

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

  /** A copy that shares nothing with the record or list; it holds what JSON can hold. */
  CloneSimpleObj<Value>(value: Value): Value | null {
    if (typeof value !== 'object') return null;
    const text = KyGameUtils.JsonEncode(value);
    return text === null ? null : KyGameUtils.JsonDecode<Value>(text);
  },

  // texts and numbers

  /**
   * The width of a text, where a Chinese character counts 2, and the position of the first character that takes it
   * beyond `max`, or -1.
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

  /** "1234567.8" as "1,234,567". */
  converMoney(text: string) {
    if (/[^\d.]/.test(text)) return 'invalid value';
    return text.split('.')[0].replace(/\B(?=(\d{3})+$)/g, ',');
  },

  /** A whole number from `min` to `max`, both included. */
  GetRandNum(min: number, max: number) {
    return min + Math.floor(host.random() * (max - min + 1));
  },

  // platform

  /** Set by the platform, which alone knows how its host frees memory. */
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
