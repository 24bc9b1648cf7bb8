import type { SceneNode } from '../scene/SceneNode.ts';
import type { Action } from './Action.ts';
import { type Easing, linear } from './easings.ts';

/**
 * Creates an action with a fixed duration. `prepare` reads the node's values at the start, and returns a function that
 * applies the progress, from 0 to 1.
 */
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
