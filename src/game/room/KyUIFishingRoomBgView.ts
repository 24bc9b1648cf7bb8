import { Component, moveTo, type SceneNode, type Sprite, scaleAtOnce, sequence } from '../../engine/index.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { currentRoom } from '../core/shortcuts.ts';
import { appear, frame } from '../widgets/frames/index.ts';

const { ROOM_4, ROOM_STAR_TREASURE } = DuDoreingRoomType;

/** Shortest time between two movements of the background. */
const TICK_SECONDS = 0.02;
/** Distance between the two copies of a moving picture. */
export const PERIOD = 1630;
const CYCLE = 2 * PERIOD;
/** Distance from the center at which a stone of the background is outside of the screen. */
const STONE_REACH = 800;
/** Speed of the middle layer, as a multiple of the ground's speed. */
const MIDDLE_LAYER_SPEED = 1.5;

const STONE = 'fishing_room_bg_stone_4';

/** Speed of the background when the player enters, as a multiple of the usual speed. */
const ENTRY_SPEED = 200;
/** Maximum distance that the background moves per tick. At a higher speed, its repeating pictures would flicker. */
const LONGEST_STEP = { ground: 24, clouds: 40 };
/** Speed below which the background slows down more gently. */
const SLOW = 40;

/** Movements of the shaking background. Each has a duration in seconds and a final `x`. */
const SHAKE = [
  [0.01, 30],
  [0.01, 30],
  [0.02, 0],
  [0.02, -30],
  [0.02, -30],
  [0.03, 30],
  [0.03, 30],
  [0.03, 0],
  [0.04, -30],
  [0.05, -30],
  [0.06, 0],
];

/** Distance by which the background is taller than the tallest screen. */
const SPARE_HEIGHT = 20;

/**
 * Moves a layer down by `way` in two steps, which looks smoother: half of the distance now, and the rest in the next
 * frame.
 */
function scroll(layer: SceneNode, way: number) {
  for (const copy of layer.children) {
    copy.y -= way;
    if (copy.y <= -CYCLE / 2) copy.y += CYCLE;
  }
  layer.y = Math.min(way / 2, SPARE_HEIGHT);
}

/** Moves ground and clouds down without end, so that the plane seems to fly. */
export class KyUIFishingRoomBgView extends Component {
  static override readonly className: string = 'KyUIFishingRoomBgView';

  // set by the template: layers with two copies of a picture
  ground!: SceneNode;
  middle!: SceneNode;
  clouds!: SceneNode;
  // two copies of each picture, so that no gap appears when one of them leaves the screen
  sprMainBG!: Sprite;
  sprMainBG1!: Sprite;
  sprMainCloud!: Sprite;
  sprMainCloud1!: Sprite;
  middleLayer!: Sprite;
  middleLayer1!: Sprite;
  stoneNode!: Sprite;
  stoneNode1!: Sprite;
  stoneNodeAnotherNode!: Sprite;
  stoneNodeAnotherNode1!: Sprite;
  /** Distance that the ground moves in each tick at its usual speed. */
  bgMoveInteval = 1;
  /** Distance that the clouds move in each tick at their usual speed. */
  cloudMoveInteval = 5;

  /** Current speed of the ground, as a multiple of its usual speed. */
  scrollSpeed = 1;
  /** Current speed of the clouds, as a multiple of their usual speed. */
  scrollSpeedCloud = 1;
  /** `scrollSpeed` falls to this value, then stays there. */
  fixSpeedBg = 1;
  /** `scrollSpeedCloud` falls to this value, then stays there. */
  fixSpeedCloud = 1;
  isSlowing = false;
  /** Seconds since the ground began to move. */
  totalChangeTime = 0;

  /** Pictures that are not shown yet. Each tick shows only one, because sending it to the graphics card takes time. */
  arrShowSpriteFrame: [sprite: Sprite, name: string][] = [];
  #room: number = DuDoreingRoomType.ROOM_UNKNOW;
  #stones: Sprite[] = [];

  override onLoad() {
    this.#room = currentRoom();
    const ground = `fishing_room_bg_${this.#room}`;
    const clouds = `fishing_room_bg_cloud_${this.#room}`;
    this.arrShowSpriteFrame = [
      [this.sprMainBG, ground],
      [this.sprMainBG1, ground],
      [this.sprMainCloud, clouds],
      [this.sprMainCloud1, clouds],
    ];
    const { stoneNode, stoneNode1, stoneNodeAnotherNode, stoneNodeAnotherNode1 } = this;
    this.#stones = [stoneNode, stoneNode1, stoneNodeAnotherNode, stoneNodeAnotherNode1];
    const middle = [this.middleLayer, this.middleLayer1];
    const more = this.#room === ROOM_4 ? this.#stones : this.#room === ROOM_STAR_TREASURE ? middle : [];
    for (const sprite of more) this.arrShowSpriteFrame.push([sprite, STONE]);
    // only the rooms in space have `more` pictures, and these rooms have no sunlight
    if (more.length > 0) return;
    for (const [sprite] of this.arrShowSpriteFrame) sprite.kind = 'sunlit';
  }

  HandleStartScrollBg() {
    this.schedule(this.KyOnUpdate, TICK_SECONDS);
  }

  override update() {
    this.ground.y = 0;
    this.middle.y = 0;
    this.clouds.y = 0;
  }

  KyOnUpdate(passed: number) {
    const next = this.arrShowSpriteFrame.shift();
    if (next) {
      const [sprite, name] = next;
      sprite.frame = frame(name);
      if (sprite.node.parent !== this.ground) appear(sprite.node, 0.4);
      return;
    }
    this.totalChangeTime += passed;
    this.ChangeBgPos();
    if (this.isSlowing) this.#slowDown();
  }

  ChangeBgPos() {
    const way = Math.min(this.bgMoveInteval * this.scrollSpeed, LONGEST_STEP.ground);
    scroll(this.ground, way);
    scroll(this.clouds, Math.min(this.cloudMoveInteval * this.scrollSpeedCloud, LONGEST_STEP.clouds));
    if (this.#room === ROOM_STAR_TREASURE) scroll(this.middle, MIDDLE_LAYER_SPEED * way);
    if (this.#room !== ROOM_4) return;
    for (const { node } of this.#stones) {
      node.x--;
      if (node.x < -STONE_REACH) node.x = STONE_REACH;
    }
  }

  /** Slows the background down a little. Called in each tick until the clouds have reached their final speed. */
  #slowDown() {
    this.isSlowing = this.scrollSpeedCloud !== this.fixSpeedCloud;
    this.scrollSpeed = this.#slower(this.scrollSpeed, this.fixSpeedBg);
    this.scrollSpeedCloud = this.#slower(this.scrollSpeedCloud, this.fixSpeedCloud);
  }

  #slower(speed: number, steady: number) {
    if (speed === steady) return speed;
    const next = speed > SLOW ? ENTRY_SPEED * Math.cos((Math.PI * this.totalChangeTime) / 4) : 0.95 * speed;
    return Math.max(next, steady);
  }

  /** Starts at a high speed, and slows down to the usual speed. */
  EnterRoomAnimationBegin() {
    this.fixSpeedBg = 1;
    this.fixSpeedCloud = 1;
    this.isSlowing = true;
    this.scrollSpeed = ENTRY_SPEED;
    this.scrollSpeedCloud = ENTRY_SPEED;
  }

  EnterRoomAnimationEnd() {
    this.scrollSpeed = 1;
  }

  /** Changes the speeds of ground and clouds. Ignored while the background is still slowing down from `ENTRY_SPEED`. */
  HandleRoomBgSpeedUp(ground: number, clouds: number) {
    if (this.scrollSpeed !== this.fixSpeedBg) return;
    this.fixSpeedBg = ground || 1;
    this.scrollSpeed = this.fixSpeedBg;
    this.fixSpeedCloud = clouds || 1;
    this.scrollSpeedCloud = this.fixSpeedCloud;
  }

  /** Shakes the background. */
  RoomBackGrondShake() {
    const { node } = this;
    node.stopAllActions();
    node.setPosition(0, 0);
    // enlarged, so that its edges stay outside of the screen while it shakes
    node.scale = 1.04;
    const steps = SHAKE.map(([seconds, x]) => moveTo(seconds, x, 0));
    node.runAction(sequence(...steps, scaleAtOnce(1)));
  }
}
