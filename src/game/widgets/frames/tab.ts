import { type Label, type SceneNode, Tab, type Tabs } from '../../../engine/index.ts';
import { group, picture, text } from './parts.ts';

const HEIGHT = 68;

export interface TabLook {
  tab: Tab;
  /** Captions of the tab while it is chosen and while it isn't. */
  labels: readonly [chosen: Label, atRest: Label];
}

/** Adds a tab to a group of tabs. When the tab is chosen, the handlers of the group get its `data`. */
export function tab(
  parent: SceneNode,
  tabs: Tabs,
  caption: string,
  data: string,
  x: number,
  y: number,
  width: number,
): TabLook {
  const node = group(parent, x, y, width, 88, caption);
  const chosen = picture(node, 'card-chosen', 0, 0, { width, height: HEIGHT }).node;
  const atRest = picture(node, 'plate', 0, 0, { width, height: HEIGHT }).node;
  const labels = [
    text(chosen, caption, 0, 2, { style: 'strong', size: 30 }),
    text(atRest, caption, 0, 3, { style: 'light', size: 28 }),
  ] as const;
  const made = node.addComponent(new Tab());
  made.text = data;
  made.chosenLook = chosen;
  made.restLook = atRest;
  tabs.add(made);
  return { tab: made, labels };
}
