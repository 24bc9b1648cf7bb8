import type { SceneNode } from '../scene/SceneNode.ts';

/** One action on its way on one node. */
export interface RunningAction {
  readonly node: SceneNode;
  /** Set it to end the action where it is; no end call comes. */
  stopped: boolean;
}

/** Moves on by `dt` seconds; gives what it didn't need of them, or -1 while it goes on. */
export type Step = (dt: number) => number;

/** What a node can do over time. Built once, it can run many times; it starts from the node's values then. */
export type Action = (run: RunningAction) => Step;
