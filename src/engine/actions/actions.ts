import { attempt } from '../attempt.ts';
import type { SceneNode } from '../scene/SceneNode.ts';
import type { Action, RunningAction, Step } from './Action.ts';

interface Entry extends RunningAction {
  step: Step;
}

let running: Entry[] = [];

export const actions = {
  run(node: SceneNode, action: Action): RunningAction {
    const entry: Entry = { node, stopped: false, step: () => 0 };
    entry.step = action(entry);
    running.push(entry);
    return entry;
  },

  stopAll(node: SceneNode) {
    for (const entry of running) if (entry.node === node) entry.stopped = true;
  },

  /** Advances all actions. Those of inactive nodes are paused. */
  step(dt: number) {
    let ended = false;
    // actions started during this loop begin in the next frame
    for (let index = 0, count = running.length; index < count; index++) {
      const entry = running[index];
      if (!entry.node.isValid) entry.stopped = true;
      if (!entry.stopped && entry.node.isRunning) {
        // `attempt` returns undefined if the action throws an error. The action then ends.
        const left = attempt(entry, entry.step, dt) ?? 0;
        if (left >= 0) entry.stopped = true;
      }
      ended ||= entry.stopped;
    }
    if (ended) running = running.filter((entry) => !entry.stopped);
  },

  get count() {
    return running.length;
  },
};
