import { call, delay, fadeIn, fadeOut, type SceneNode, sequence } from '../../../engine/index.ts';
import { KyAppDefine } from '../../../framework/KyAppDefine.ts';

/** Lets something come into sight gently, after a wait. Without effects it is there at once. */
export function appear(node: SceneNode, seconds = 0.2, wait = 0) {
  if (!KyAppDefine.bEffectOpen) return;
  node.opacity = 0;
  node.runAction(sequence(delay(wait), fadeIn(seconds)));
}

/** Shows or hides something gently, also while it is still coming or going. */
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
