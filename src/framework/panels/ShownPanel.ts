import type { KyUIIDDefine } from './KyUIIDDefine.ts';

/**
 * The data with which each panel is opened. Panels that are missing here take no data. The game adds its panels by
 * declaring this interface again, see `GamePanels.ts`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the game adds the properties
export interface PanelValues {}

/** A panel that can be opened without data. */
export type PlainPanel =
  | Exclude<KyUIIDDefine, keyof PanelValues>
  | { [Id in keyof PanelValues]: [] extends PanelValues[Id] ? Id : never }[keyof PanelValues];

/** A panel, its data, and a function that is called when the panel is hidden or removed. */
export type ShownPanel =
  | { [Id in keyof PanelValues]: [panel: Id, ...PanelValues[Id], closed?: () => void] }[keyof PanelValues]
  | [panel: PlainPanel, nothing?: undefined, closed?: () => void];
