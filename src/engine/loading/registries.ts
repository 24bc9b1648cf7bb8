import type { Clip } from '../clips/Clip.ts';
import type { SceneNode } from '../scene/SceneNode.ts';

/** Makes a tree of nodes. */
export interface Template {
  /** Atlases that it needs beyond those of the configuration. */
  atlases?: readonly string[];
  /** Never released, so it opens at once and again and again. Its pictures have to be there before it. */
  immediate?: true;
  /** A fresh tree each time. */
  build(): SceneNode;
}

const templates = new Map<string, Template>();
const clips = new Map<string, () => Clip>();

/** Templates travel with the package that uses them; here it says where they are found. */
export function registerTemplates(added: Record<string, Template>) {
  for (const [path, template] of Object.entries(added)) templates.set(path, template);
}

/** A clip is made when it is asked for, because its frames are there only then. */
export function registerClips(added: Record<string, () => Clip>) {
  for (const [path, make] of Object.entries(added)) clips.set(path, make);
}

/** Says at once whether there is one. */
export const findTemplate = (path: string) => templates.get(path);
export const findClip = (path: string) => clips.get(path);
