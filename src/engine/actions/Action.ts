import type { SceneNode } from '../scene/SceneNode.ts';

export interface RunningAction {
  readonly node: SceneNode;
  /** Set this to true to stop the action. */
  stopped: boolean;
}

/** Advances the action by `dt` seconds. Returns the unused part of `dt` if the action has ended, or else -1. */
export type Step = (dt: number) => number;

/** Something that a node does over time, for example a movement. */
export type Action = (run: RunningAction) => Step;
