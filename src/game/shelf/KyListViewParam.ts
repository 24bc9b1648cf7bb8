import type { ScrollView, Template } from '../../engine/index.ts';

/**
 * Settings of a `KyListViewCtrl`. For values that are 0 or missing, it uses its own defaults. Not used in the game yet.
 */
export class KyListViewParam {
  viewItem!: Pick<Template, 'build'>;
  /** `className` of the items' component, which must be a `KyBaseListItem`. */
  compName = '';
  /** Passed to every item. */
  callBack: unknown = null;
  scrollView!: ScrollView;
  listData: unknown[] = [];
  /** Number of items, which doesn't depend on the length of the data. */
  poolNum = 0;
  spacingY = 0;
  spacingX = 0;
  columnNum = 0;
  /** Distance from the middle of the view beyond which an item is reused at the other end. */
  bufferZone = 0;
}
