import { delay, fadeIn, type SceneNode, sequence } from '../../../engine/index.ts';
import { KyAppDefine } from '../../../framework/KyAppDefine.ts';

/** Lets something come into sight gently, after a wait. Without effects it is there at once. */
export function appear(node: SceneNode, seconds = 0.2, wait = 0) {
  if (!KyAppDefine.bEffectOpen) return;
  node.opacity = 0;
  node.runAction(sequence(delay(wait), fadeIn(seconds)));
}
