import type { Point, SceneNode, ScrollView } from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import type { KyBaseListItem } from './KyBaseListItem.ts';
import type { KyListViewParam } from './KyListViewParam.ts';

/**
 * Shows a long list as a grid in a scroll view. The owner must call `onUpdate` in every frame. Not used in the game
 * yet.
 */
export class KyListViewCtrl {
  scrollView!: ScrollView;
  readonly pools: KyBaseListItem[] = [];
  poolNum = 30;
  totalCount = 0;
  spacingX = 10;
  spacingY = 10;
  columnNum = 3;
  bufferZone = 250;
  itemWidth = 0;
  itemHeight = 0;
  listData: unknown[] = [];
  extraData: unknown = null;
  /** Seconds between two checks of the items' positions. */
  updateInterval = 0.5;
  updateTimer = 0;
  lastContentPosY = 0;

  InitListView(param: KyListViewParam) {
    this.scrollView = param.scrollView;
    this.poolNum = param.poolNum || 30;
    this.spacingX = param.spacingX || 10;
    this.spacingY = param.spacingY || 10;
    this.columnNum = param.columnNum || 1;
    this.bufferZone = param.bufferZone || 200;
    this.listData = param.listData;
    for (let i = 0; i < this.poolNum; i++) {
      const node = param.viewItem.build();
      const item = node.getComponent(param.compName) as KyBaseListItem;
      this.itemWidth = node.width;
      this.itemHeight = node.height;
      item.initItem(i, i);
      item.setCallBack(param.callBack);
      this.#place(item, i);
      this.#content.addChild(node);
      this.pools.push(item);
    }
    this.#fitContent(this.poolNum);
  }

  /** Shows new data, scrolled to the top. */
  SetListData(listData: unknown[], extraData: unknown = null) {
    this.listData = listData;
    this.extraData = extraData;
    this.totalCount = listData.length;
    this.#fitContent(this.totalCount);
    this.scrollView.scrollToTop();
    this.pools.forEach((item, i) => {
      item.node.active = i < this.totalCount;
      if (item.node.active) this.#show(item, i);
    });
  }

  onUpdate(dt: number) {
    this.updateTimer += dt;
    if (this.updateTimer < this.updateInterval) return;
    this.updateTimer = 0;
    if (this.listData.length === 0) return;
    const { y } = this.#content;
    const isBack = y < this.lastContentPosY;
    this.lastContentPosY = y;
    for (const item of this.pools) {
      const place = this.getPositionInView(item.node).y;
      const isFar = isBack ? place < -this.bufferZone : place > this.bufferZone;
      if (isFar) this.#move(item, isBack ? -this.poolNum : this.poolNum);
    }
  }

  /** Makes room for another item. Call this after adding its data to the end of the list. */
  addItem() {
    this.totalCount++;
    this.#fitContent(this.totalCount);
  }

  removeItem() {
    if (this.totalCount === 0) {
      KyGameUtils.FishError('KyListViewCtrl', 'removeItem: there is none');
      return;
    }
    this.totalCount--;
    this.#fitContent(this.totalCount);
    this.#move(this.getItemAtBottom(), -this.poolNum);
  }

  scrollToFixedPosition() {
    this.scrollView.scrollTo(500, 2);
  }

  /** Returns a node's position, measured from the middle of the scroll view. */
  getPositionInView(node: SceneNode): Point {
    return this.scrollView.node.toLocal(node.toWorld({ x: 0, y: 0 }));
  }

  getItemAtBottom() {
    return this.pools.reduce((lowest, item) => (item.node.y < lowest.node.y ? item : lowest));
  }

  get #content() {
    return this.scrollView.content;
  }

  #rowOf(index: number) {
    return Math.floor(index / this.columnNum);
  }

  /**
   * Moves an item down by `places`, or up if `places` is negative, and shows the data of its new place. Does nothing if
   * the new place is beyond the ends of the list.
   */
  #move(item: KyBaseListItem, places: number) {
    const index = item.index + places;
    if (index >= 0 && this.#rowOf(index) <= this.#rowOf(this.totalCount - 1)) this.#show(item, index);
  }

  #show(item: KyBaseListItem, index: number) {
    this.#place(item, index);
    item.updateItem(index, this.listData, this.extraData);
  }

  #place({ node }: KyBaseListItem, index: number) {
    const column = index % this.columnNum;
    const x = this.itemWidth * (column + 0.5) + this.spacingX * (column + 1);
    const y = this.itemHeight * (this.#rowOf(index) + 0.5) + this.spacingY * (this.#rowOf(index) + 1);
    node.setPosition(this.#content.box.x + x, -y);
  }

  #fitContent(count: number) {
    const rows = Math.ceil(count / this.columnNum);
    this.#content.height = rows * (this.itemHeight + this.spacingY) + this.spacingY;
  }
}
