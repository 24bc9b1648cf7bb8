import type { ScrollView, Template } from '../../engine/index.ts';

/** Settings of a `KyListViewCtrl`. If a value is 0 or missing, the list uses a default. Not used in the game yet. */
export class KyListViewParam {
  viewItem!: Pick<Template, 'build'>;
  /** `className` of the items' component, which must be a `KyBaseListItem`. */
  compName = '';
  /** Passed to every item. */
  callBack: unknown = null;
  scrollView!: ScrollView;
  listData: unknown[] = [];
  /** Number of items to create. Longer lists use each item for several entries. */
  poolNum = 0;
  spacingY = 0;
  spacingX = 0;
  columnNum = 0;
  /** Distance from the middle of the view, in design units, from which an item is used for another entry. */
  bufferZone = 0;
}
