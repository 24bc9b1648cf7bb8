import { call, delay, fadeIn, fadeOut, type SceneNode, sequence } from '../../../engine/index.ts';
import { KyAppDefine } from '../../../framework/KyAppDefine.ts';

/** Fades a node in after `wait` seconds. With effects switched off, it is visible at once. */
export function appear(node: SceneNode, seconds = 0.2, wait = 0) {
  if (!KyAppDefine.bEffectOpen) return;
  node.opacity = 0;
  node.runAction(sequence(delay(wait), fadeIn(seconds)));
}

/** Fades a node in or out, even if it is already fading. */
export function show(node: SceneNode, isShown: boolean, seconds = 0.2) {
  node.stopAllActions();
  if (!KyAppDefine.bEffectOpen) {
    node.active = isShown;
  } else if (isShown) {
    if (!node.active) node.opacity = 0;
    node.active = true;
    node.runAction(fadeIn(seconds));
  } else {
    const gone = call(() => {
      node.active = false;
    });
    node.runAction(sequence(fadeOut(seconds), gone));
  }
}
