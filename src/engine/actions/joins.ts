import type { SceneNode } from '../scene/SceneNode.ts';
import type { Action, Step } from './Action.ts';

export const delay =
  (seconds: number): Action =>
  () => {
    let passed = 0;
    return (dt) => {
      passed += dt;
      return passed >= seconds ? passed - seconds : -1;
    };
  };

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
/** Show or hide the node. It stays active, so its actions continue. */
export const show = () => setHidden(false);
export const hide = () => setHidden(true);

/** Runs actions one after the other. */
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
        // a callback may have stopped the action or destroyed its node
        if (left < 0 || run.stopped) return -1;
        current = undefined;
        index++;
      }
      return left;
    };
  };

/** Runs actions at the same time. Ends when the longest of them ends. */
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
        // without this check, `forever` would never leave this loop when its action takes no time
        if (left === before && times === Number.POSITIVE_INFINITY) return -1;
      }
      return left;
    };
  };

export const forever = (action: Action) => repeat(action, Number.POSITIVE_INFINITY);
