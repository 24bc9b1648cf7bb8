/** The face of the engine: everything that the floors above use of it. */

export type { Action, RunningAction } from './actions/Action.ts';
export { actions } from './actions/actions.ts';
export * from './actions/easings.ts';
export * from './actions/joins.ts';
export * from './actions/moves.ts';
export { Emitter } from './emitter.ts';
export { type Host, host, setHost } from './host.ts';
export { Atlas, type AtlasFile } from './pictures/Atlas.ts';
export { Drawing } from './pictures/Drawing.ts';
export { Frame } from './pictures/Frame.ts';
export { setGrey } from './pictures/grey.ts';
export { Sprite, type SpriteOptions } from './pictures/Sprite.ts';
export { Component, type ComponentClass } from './scene/Component.ts';
export { onNodeLeft } from './scene/life.ts';
export { SceneNode } from './scene/SceneNode.ts';
export { type Box, contains, type Point } from './scene/space.ts';
export { after, timers } from './scene/timers.ts';
export { world } from './scene/world.ts';
export { openScreen, pauseLoop, runLoop, screen } from './screen.ts';
export { storage } from './storage.ts';
export { loadFonts } from './text/fonts.ts';
export { Label, type LabelOptions } from './text/Label.ts';
export { escapeMarkup, parseMarkup, type TextRun } from './text/markup.ts';
export { RichText } from './text/RichText.ts';

/** Present and not destroyed. Things that aren't the engine's are always valid. */
export const isValid = (thing: unknown): boolean =>
  thing != null && (thing as { isValid?: boolean }).isValid !== false;
