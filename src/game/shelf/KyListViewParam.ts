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
  /** Number of items to create. If the list is longer, scrolling reuses these items. */
  poolNum = 0;
  spacingY = 0;
  spacingX = 0;
  columnNum = 0;
  /** Items farther than this from the middle of the view are reused for other rows. */
  bufferZone = 0;
}
