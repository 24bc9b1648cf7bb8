import type { ScrollView, Template } from '../../engine/index.ts';

/** Settings of a `KyListViewCtrl`. What is 0 or missing takes the list's own. */
export class KyListViewParam {
  viewItem!: Pick<Template, 'build'>;
  /** The written class name of the items' `KyBaseListItem`. */
  compName = '';
  /** Handed to every item. */
  callBack: unknown = null;
  scrollView!: ScrollView;
  listData: unknown[] = [];
  /** How many items there are, whatever the length of the data. */
  poolNum = 0;
  spacingY = 0;
  spacingX = 0;
  columnNum = 0;
  /** An item this far from the middle of the view is moved to the other end. */
  bufferZone = 0;
}
