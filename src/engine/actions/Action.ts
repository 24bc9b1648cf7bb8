import type { SceneNode } from '../scene/SceneNode.ts';

export interface RunningAction {
  readonly node: SceneNode;
  /** Set it to true to stop the action at its current state. */
  stopped: boolean;
}

/** Advances the action by `dt` seconds. Returns -1, or the unused part of `dt` if the action has ended. */
export type Step = (dt: number) => number;

/** Something that a node does over time. It can run many times, each time from the node's current values. */
export type Action = (run: RunningAction) => Step;
