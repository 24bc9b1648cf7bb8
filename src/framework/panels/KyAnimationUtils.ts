import {
  type Action,
  type Clip,
  ClipPlayer,
  call,
  cubicOut,
  delay,
  easeOut,
  type Frame,
  forever,
  moveTo,
  type PlayingClip,
  type Point,
  type SceneNode,
  Sprite,
  scaleTo,
  sequence,
} from '../../engine/index.ts';
import { KyAppDefine } from '../KyAppDefine.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';
import { KyAtlasCached } from '../resources/KyAtlasCached.ts';

/** Returns the pictures named `prefix` + 0, 1, 2 and so on, up to the first missing one. */
function framesOf(prefix: string, count: number): Frame[] {
  const frames: Frame[] = [];
  while (frames.length < count) {
    const frame = KyAtlasCached.GetSpriteFrame(prefix + frames.length);
    if (!frame) break;
    frames.push(frame);
  }
  return frames;
}

/** Animations for panels, and clips made of numbered pictures. */
export const KyAnimationUtils = {
  mapAniClip: new Map<string, Clip>(),

  // clips

  /** Creates a clip of one second. It shows at most `count` pictures: `prefix` + 0, 1, 2 and so on. */
  CreateAnimationClip(name: string, prefix: string, count: number) {
    if (KyAnimationUtils.mapAniClip.has(name)) {
      KyGameUtils.FishWarn('KyAnimationUtils', `[GenerateAnimate] Animation : ${name} is exitsts!`);
      return;
    }
    const frames = framesOf(prefix, count);
    if (frames.length === 0) {
      KyGameUtils.FishLog(
        'KyAnimationUtils',
        `[GenerateAnimate] error ${name} strCurFrameName  ${prefix}${frames.length}`,
      );
      return;
    }
    KyAnimationUtils.mapAniClip.set(name, { name, frames, rate: frames.length });
    KyGameUtils.FishLog(
      'KyAnimationUtils',
      `KyAnimationUtils.mapAniClip ${KyAnimationUtils.mapAniClip.size}`,
      name,
    );
  },

  /**
   * Creates a clip from `count` pictures, but only if all of them exist. Without `sampleRate`, the clip lasts one
   * second.
   */
  CreateAnimation(name: string, prefix: string, count: number, sampleRate = 0) {
    if (KyAnimationUtils.mapAniClip.has(name)) {
      KyGameUtils.FishLog('Ky', `this animation already exists! ${name}`);
      return;
    }
    KyGameUtils.FishLog('Ky', `Create Animation ${name}`);
    const frames = framesOf(prefix, count);
    if (frames.length < count) {
      KyGameUtils.FishError('Ky', 'CreateAnimation    frame is not exist!!');
      return;
    }
    KyAnimationUtils.mapAniClip.set(name, { name, frames, rate: sampleRate || count });
  },

  RemoveAnimationClip(name: string) {
    if (KyAnimationUtils.mapAniClip.delete(name)) KyGameUtils.FishLog('Ky', `remove animation clip${name}`);
  },

  /** Plays a clip once. `_times` is ignored. */
  PlayAnimationTimes(node: SceneNode, name: string, _times = 1, speed = 0): PlayingClip | null {
    const clip = KyAnimationUtils.mapAniClip.get(name);
    if (!clip) {
      KyGameUtils.FishError('Ky', name, 'is not exist!!!');
      return null;
    }
    if (!node.getComponent(Sprite)) node.addComponent(new Sprite());
    const player = node.getComponent(ClipPlayer) ?? node.addComponent(new ClipPlayer());
    player.add(clip);
    return player.play(name, { mode: 'once', speed });
  },

  // Animations of panels that open and close. If effects are off, these functions only call the callback.

  ScaleToShow2(node: SceneNode, seconds = 0, callback?: () => void) {
    const opened = call(() => callback?.());
    if (!KyAppDefine.bEffectOpen) {
      if (callback) node.runAction(opened);
      return;
    }
    node.scale = 0.7;
    node.runAction(sequence(scaleTo(0.12, 1.1, 1.1, easeOut), scaleTo(0.1, 1), opened, delay(seconds)));
  },

  /** Lets a panel grow when it opens, waits for `seconds`, then runs `completion`. */
  ScaleToShow11(node: SceneNode, seconds = 0, completion: Action = delay(0)) {
    if (!KyAppDefine.bEffectOpen) {
      node.runAction(completion);
      return;
    }
    node.scale = 0.7;
    node.runAction(sequence(scaleTo(0.12, 1.3, 1.3, easeOut), scaleTo(0.1, 1), delay(seconds), completion));
  },

  /** Shrinks the panel, then runs `completion`. `_seconds` is ignored. */
  ScaleToHide(node: SceneNode, _seconds = 0, completion: Action = delay(0)) {
    if (!KyAppDefine.bEffectOpen) {
      node.runAction(completion);
      return;
    }
    node.runAction(sequence(scaleTo(0.05, 1.1, 1.1, easeOut), scaleTo(0.1, 0), completion));
  },

  // other animations

  /** Lets a red dot pulse every three seconds. Don't call this during a pulse: the dot would keep the wrong size. */
  RunRedPointAct(node: SceneNode) {
    node.stopAllActions();
    const size = node.scaleX;
    const beats = [0.8, 1.3, 0.9, 1.2].map((share) => scaleTo(0.15, share * size));
    const rest = [1, 1.1, 1].map((share) => scaleTo(0.1, share * size));
    node.runAction(forever(sequence(delay(2), ...beats, ...rest)));
  },

  /** Moves in a straight line from the node's position. `_start` is ignored. No code calls this yet. */
  InitBezierAction: (_start: Point, target: Point): Action => moveTo(0.5, target.x, target.y, cubicOut),
};
