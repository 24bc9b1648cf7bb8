/** The engine's public interface. */

export type { Action, RunningAction } from './actions/Action.ts';
export { actions } from './actions/actions.ts';
export * from './actions/easings.ts';
export * from './actions/joins.ts';
export * from './actions/moves.ts';
export { attempt, failures } from './attempt.ts';
export type { Clip, PlayMode, Tracks } from './clips/Clip.ts';
export { ClipPlayer } from './clips/ClipPlayer.ts';
export type { PlayingClip } from './clips/PlayingClip.ts';
export { Blocker } from './controls/Blocker.ts';
export {
  Button,
  type ButtonFrames,
  DOUBLE_TAP_SECONDS,
  FINGER_WIDTH,
  isAccidentalTap,
} from './controls/Button.ts';
export type { Handler, Hearer } from './controls/Handlers.ts';
export { Layout, type LayoutOptions } from './controls/Layout.ts';
export { Mask } from './controls/Mask.ts';
export { type Margins, Pin } from './controls/Pin.ts';
export { ProgressBar } from './controls/ProgressBar.ts';
export { ScrollView } from './controls/ScrollView.ts';
export { Tab } from './controls/Tab.ts';
export { Tabs } from './controls/Tabs.ts';
export { TextBox, type TextBoxOptions } from './controls/TextBox.ts';
export { Emitter } from './emitter.ts';
export { type BareHost, type Host, host, setHost } from './host.ts';
export { files, lastDataAt, type Progress, readFile } from './loading/files.ts';
export { type AssetKind, type Assets, loader } from './loading/loader.ts';
export { loadRemotePicture } from './loading/pictures.ts';
export { findTemplate, registerClips, registerTemplates, type Template } from './loading/registries.ts';
export { pause } from './pause.ts';
export { type PhoneFiles, type PhoneShell, phoneShell } from './phoneShell.ts';
export { Atlas, type AtlasFile } from './pictures/Atlas.ts';
export { Cover } from './pictures/Cover.ts';
export { Drawing } from './pictures/Drawing.ts';
export { Frame } from './pictures/Frame.ts';
export { setGrey } from './pictures/grey.ts';
export { Sprite, type SpriteOptions } from './pictures/Sprite.ts';
export { Component, type ComponentClass } from './scene/Component.ts';
export { onNodeDeactivated } from './scene/life.ts';
export { SceneNode } from './scene/SceneNode.ts';
export { type Box, contains, type Point } from './scene/space.ts';
export { after, timers } from './scene/timers.ts';
export { world } from './scene/world.ts';
export { openScreen, pauseLoop, runLoop, screen, visibility } from './screen.ts';
export { audio } from './sound/audio.ts';
export type { Sound } from './sound/Sound.ts';
export { storage } from './storage.ts';
export { Label, type LabelOptions } from './text/Label.ts';
export { CLOSING_MARK } from './text/letters.ts';
export { loadFonts, loadRareFonts } from './text/loadFonts.ts';
export { bold, escapeMarkup, parseMarkup, type TextRun } from './text/markup.ts';
export { RichText } from './text/RichText.ts';
export { openTouch } from './touch/openTouch.ts';
export type { Touch } from './touch/Touch.ts';
export { touches } from './touch/touches.ts';

/** False for null and undefined, and for destroyed nodes and components. */
export const isValid = (thing: unknown): boolean =>
  thing != null && (thing as { isValid?: boolean }).isValid !== false;
