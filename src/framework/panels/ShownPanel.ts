import type { KyUIIDDefine } from './KyUIIDDefine.ts';

/**
 * What a panel is shown with; one that isn't here takes nothing. The game adds its panels by declaring this interface
 * again: see `GamePanels.ts`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: it is filled from above
export interface PanelValues {}

/** A panel that can be shown without anything. */
export type PlainPanel =
  | Exclude<KyUIIDDefine, keyof PanelValues>
  | { [Id in keyof PanelValues]: [] extends PanelValues[Id] ? Id : never }[keyof PanelValues];

/** A panel, what it is shown with, and what is called when it is hidden or gone. */
export type ShownPanel =
  | { [Id in keyof PanelValues]: [panel: Id, ...PanelValues[Id], closed?: () => void] }[keyof PanelValues]
  | [panel: PlainPanel, nothing?: undefined, closed?: () => void];
