import type { SceneNode } from '../scene/SceneNode.ts';
import type { Action } from './Action.ts';
import { type Easing, linear } from './easings.ts';

/** Creates an action that takes `seconds`. `prepare` returns a function that receives the progress in each frame. */
export function timed(
  seconds: number,
  ease: Easing = linear,
  prepare: (node: SceneNode) => (share: number) => void,
): Action {
  return ({ node }) => {
    const apply = prepare(node);
    let passed = 0;
    return (dt) => {
      passed += dt;
      const share = passed >= seconds ? 1 : passed / seconds;
      apply(share === 1 ? 1 : ease(share));
      return passed >= seconds ? passed - seconds : -1;
    };
  };
}
