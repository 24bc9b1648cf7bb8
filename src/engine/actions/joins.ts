import type { SceneNode } from '../scene/SceneNode.ts';
import type { Action, Step } from './Action.ts';

/** Waits. */
export const delay =
  (seconds: number): Action =>
  () => {
    let passed = 0;
    return (dt) => {
      passed += dt;
      return passed >= seconds ? passed - seconds : -1;
    };
  };

/** A step without duration: a call, a placing, a showing or hiding. */
export const call =
  (callback: (node: SceneNode) => void): Action =>
  ({ node }) =>
  (dt) => {
    callback(node);
    return dt;
  };

export const positionAtOnce = (x: number, y: number) => call((node) => node.setPosition(x, y));
export const scaleAtOnce = (x: number, y = x) =>
  call((node) => {
    node.scaleX = x;
    node.scaleY = y;
  });
export const opacityAtOnce = (opacity: number) =>
  call((node) => {
    node.opacity = opacity;
  });
const setHidden = (hidden: boolean) =>
  call((node) => {
    node.hidden = hidden;
  });
/** These touch the drawing only: a node that isn't active would not go on with its actions. */
export const show = () => setHidden(false);
export const hide = () => setHidden(true);

/** One after the other. What an action leaves of a frame goes into the next one. */
export const sequence =
  (...actions: Action[]): Action =>
  (run) => {
    let index = 0;
    let current: Step | undefined;
    return (dt) => {
      let left = dt;
      while (index < actions.length) {
        current ??= actions[index](run);
        left = current(left);
        // a call may have stopped the action or destroyed its node
        if (left < 0 || run.stopped) return -1;
        current = undefined;
        index++;
      }
      return left;
    };
  };

/** Side by side, as long as the longest. */
export const together =
  (...actions: Action[]): Action =>
  (run) => {
    const steps: (Step | undefined)[] = actions.map((action) => action(run));
    return (dt) => {
      let left = dt;
      let goesOn = false;
      for (let i = 0; i < steps.length && !run.stopped; i++) {
        const rest = steps[i]?.(dt) ?? dt;
        if (rest < 0) goesOn = true;
        else {
          steps[i] = undefined;
          left = Math.min(left, rest);
        }
      }
      return goesOn || run.stopped ? -1 : left;
    };
  };

export const repeat =
  (action: Action, times: number): Action =>
  (run) => {
    let count = 0;
    let current: Step | undefined;
    return (dt) => {
      let left = dt;
      while (count < times) {
        current ??= action(run);
        const before = left;
        left = current(left);
        if (left < 0 || run.stopped) return -1;
        current = undefined;
        count++;
        // steps without duration would go round for ever: once a frame is enough
        if (left === before && times === Number.POSITIVE_INFINITY) return -1;
      }
      return left;
    };
  };

export const forever = (action: Action) => repeat(action, Number.POSITIVE_INFINITY);
