/** Registers all templates and clips of `resources/` by their path. */

import { type Clip, registerClips, registerTemplates, type Template } from '../engine/index.ts';

type Made = [file: string, made: Template | (() => Clip)];

const files = import.meta.glob<Made[1]>('/resources/{prefab,LocalRes,EffectRes,animation}/**/*.ts', {
  eager: true,
  import: 'default',
});
const all = Object.entries(files).map(
  ([file, made]): Made => [file.slice('/resources/'.length, -'.ts'.length), made],
);
const isClip = (entry: Made): entry is [string, () => Clip] => typeof entry[1] === 'function';
const isTemplate = (entry: Made): entry is [string, Template] => !isClip(entry);

registerClips(Object.fromEntries(all.filter(isClip)));
registerTemplates(Object.fromEntries(all.filter(isTemplate)));
