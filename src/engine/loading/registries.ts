import type { Clip } from '../clips/Clip.ts';
import type { SceneNode } from '../scene/SceneNode.ts';

/** Builds a tree of nodes, for example a panel. */
export interface Template {
  /** Atlases that the template needs, in addition to those listed in the configuration. */
  atlases?: readonly string[];
  /** True if the panel opens immediately, without waiting for its atlases. Load them beforehand. */
  immediate?: true;
  /** Returns new nodes each time. */
  build(): SceneNode;
}

const templates = new Map<string, Template>();
const clips = new Map<string, () => Clip>();

/** Adds templates by their paths. */
export function registerTemplates(added: Record<string, Template>) {
  for (const [path, template] of Object.entries(added)) templates.set(path, template);
}

/** Adds clips by their paths. A clip is built only when it is requested. */
export function registerClips(added: Record<string, () => Clip>) {
  for (const [path, make] of Object.entries(added)) clips.set(path, make);
}

export const findTemplate = (path: string) => templates.get(path);
export const findClip = (path: string) => clips.get(path);
