import {
  Component,
  call,
  cubicOut,
  delay,
  moveBy,
  moveTo,
  type Point,
  positionAtOnce,
  SceneNode,
  Sprite,
  scaleAtOnce,
  scaleTo,
  sequence,
  splineThrough,
  together,
} from '../../engine/index.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';

const ICON_INTERVAL = 0.05;
/** Where the icons land, relative to their start. At most ten icons are shown, one for each place. */
const LANDING_OFFSETS = [
  [0, 0],
  [-67, 31],
  [31, 50],
  [-24, 98],
  [-78, 98],
  [87, 107],
  [130, 15],
  [114, -37],
  [70, -78],
  [-38, -73],
] as const;
const JUMP = 80;
const JUMP_SECONDS = 0.21;

/** Makes an icon bounce where it has landed, before it flies on. */
const bounce = sequence(
  delay(JUMP_SECONDS),
  moveBy(0.1, 0, -10),
  moveBy(0.1, 0, 50),
  moveBy(0.2, 0, -40),
  moveBy(0.2, 0, 15),
  moveBy(0.3, 0, -15),
);
const squash = sequence(
  scaleAtOnce(0.5),
  delay(0.5),
  scaleTo(0.1, 0.55, 0.45),
  scaleTo(0.1, 0.475, 0.525),
  scaleTo(0.2, 0.51, 0.49),
  scaleTo(0.2, 0.495, 0.505),
  scaleTo(0.3, 0.5, 0.5),
);

function flight(start: Point, landing: Point, end: Point) {
  const top = { x: Math.floor((start.x + landing.x) / 2), y: start.y + JUMP };
  return sequence(
    positionAtOnce(start.x, start.y),
    splineThrough(JUMP_SECONDS, [start, top, landing]),
    delay(0.9),
    moveTo(0.5, end.x, end.y, cubicOut),
  );
}

/** Item icons that jump out of a point, bounce where they land, and fly to their counter. */
export class DuDoreingItemDropEffect extends Component {
  static override readonly className: string = 'DuDoreingItemDropEffect';

  readonly sprItemPicArr: Sprite[] = [];

  /**
   * Shows the icons. `vPosStart` and `vDesPos` are positions in the layer that holds this effect. Calls `over` when the
   * last icon has arrived.
   */
  RunDropItemNodeEffect(
    nItemType: number,
    nNumber: number,
    vPosStart: Point,
    vDesPos: Point,
    over = () => {},
  ) {
    this.ResetItemDropEffct();
    const count = Math.min(Math.max(nNumber, 1), LANDING_OFFSETS.length);
    while (this.sprItemPicArr.length < count) this.#addIcon();
    const frame = KyAtlasCached.GetSpriteFrame(`zaderuve_item_icon_${nItemType}`);
    for (const [i, sprite] of this.sprItemPicArr.slice(0, count).entries()) {
      sprite.frame = frame;
      const [x, y] = LANDING_OFFSETS[i];
      const path = flight(vPosStart, { x: vPosStart.x + x, y: vPosStart.y + y }, vDesPos);
      const arrived = call((node) => {
        node.active = false;
        if (i === count - 1) over();
      });
      sprite.node.active = true;
      sprite.node.scale = 0;
      sprite.node.runAction(sequence(delay(ICON_INTERVAL * i), together(path, bounce, squash), arrived));
    }
  }

  #addIcon() {
    const node = this.node.addChild(new SceneNode('item'));
    node.hidesByOpacity = true;
    this.sprItemPicArr.push(node.addComponent(new Sprite()));
  }

  ResetItemDropEffct() {
    for (const { node } of this.sprItemPicArr) {
      node.stopAllActions();
      node.active = false;
    }
  }
}
