import { Component, moveTo, type SceneNode, type Sprite, scaleAtOnce, sequence } from '../../engine/index.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { currentRoom } from '../core/shortcuts.ts';
import { appear, frame } from '../widgets/frames/index.ts';

const { ROOM_4, ROOM_STAR_TREASURE } = DuDoreingRoomType;

/** A tick comes with the first frame after this time: with every second one, as a rule. */
const TICK_SECONDS = 0.02;
/** From one copy of a picture that runs down to the other. */
export const PERIOD = 1630;
const CYCLE = 2 * PERIOD;
/** From the middle of the screen to where the stones are out of sight. */
const STONE_REACH = 800;
/** The middle layer against the ground. */
const MIDDLE_LAYER_SPEED = 1.5;

const STONE = 'fishing_room_bg_stone_4';

/** As a multiple of the usual speed, when the player comes in. */
const ENTRY_SPEED = 200;
/** The farthest that they move with a tick: by more, a picture that repeats doesn't rush, it flickers. */
const LONGEST_STEP = { ground: 24, clouds: 40 };
/** The rush slows down along a cosine to here, then by shares. */
const SLOW = 40;

/** Seconds and place of each step. */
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

/** As far as the ground reaches beyond the longest screen. */
const SPARE_HEIGHT = 20;

/**
 * Moves both copies of a picture down. The one that has left the screen goes on above the other. Their layer makes the
 * second half of the way in the next frame, so that they run as smoothly as all else.
 */
function scroll(layer: SceneNode, way: number) {
  for (const copy of layer.children) {
    copy.y -= way;
    if (copy.y <= -CYCLE / 2) copy.y += CYCLE;
  }
  layer.y = Math.min(way / 2, SPARE_HEIGHT);
}

/** The ground and its clouds, which run down without end, so that the plane seems to fly. Speeds count by the tick. */
export class KyUIFishingRoomBgView extends Component {
  static override readonly className: string = 'KyUIFishingRoomBgView';

  // bound by the template: what holds the copies of a picture
  ground!: SceneNode;
  middle!: SceneNode;
  clouds!: SceneNode;
  // two copies of each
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
  bgMoveInteval = 1;
  cloudMoveInteval = 5;

  // multiples of these ways: now, and once a rush is over
  scrollSpeed = 1;
  scrollSpeedCloud = 1;
  fixSpeedBg = 1;
  fixSpeedCloud = 1;
  isSlowing = false;
  /** Seconds since the ground began to move. */
  totalChangeTime = 0;

  /** Pictures that are still to be shown: one a tick, for each goes to the graphics card first. */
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
    // no sun shines between the stars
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

  /** It ends with the clouds. */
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

  /** Also when a boss is there, and has sped up the ground: it ends at the usual speed. */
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

  /** Refused while the ground still rushes. */
  HandleRoomBgSpeedUp(ground: number, clouds: number) {
    if (this.scrollSpeed !== this.fixSpeedBg) return;
    this.fixSpeedBg = ground || 1;
    this.scrollSpeed = this.fixSpeedBg;
    this.fixSpeedCloud = clouds || 1;
    this.scrollSpeedCloud = this.fixSpeedCloud;
  }

  /** A new one takes the place of the one that runs. */
  RoomBackGrondShake() {
    const { node } = this;
    node.stopAllActions();
    node.setPosition(0, 0);
    // no edge comes into sight
    node.scale = 1.04;
    const steps = SHAKE.map(([seconds, x]) => moveTo(seconds, x, 0));
    node.runAction(sequence(...steps, scaleAtOnce(1)));
  }
}
