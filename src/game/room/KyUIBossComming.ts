import {
  backOut,
  delay,
  fadeOut,
  fadeTo,
  forever,
  opacityAtOnce,
  type SceneNode,
  scaleAtOnce,
  scaleTo,
  sequence,
  together,
} from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { playSound } from '../core/shortcuts.ts';
import { RoomPanel } from './RoomPanel.ts';

const SECONDS = 3;
const BLINKS = 5;
/** Speeds of ground and clouds while a boss is there, as multiples of the usual speeds. */
const FLIGHT = [15, 7] as const;

/** Distance between the two equal pictures that form a moving strip. */
export const PERIOD = 776;
/** The pictures scroll in an endless row. At this distance from the center, a picture starts again at the other end. */
const LAST_PLACE = 753;

/** Two growing waves of light. The second one is half a period behind the first. */
const firstWave = forever(sequence(scaleAtOnce(0), opacityAtOnce(120), together(scaleTo(2, 8), fadeOut(1))));
const secondWave = forever(
  sequence(
    together(scaleTo(1, 8), fadeOut(1)),
    scaleAtOnce(0),
    opacityAtOnce(120),
    together(scaleTo(1, 4), fadeTo(1, 60)),
  ),
);
/** Seconds in which the banner opens, like a shutter. */
const OPENING = 0.2;
const CLOSING = 0.12;
const stageMoves = sequence(
  scaleTo(OPENING, 1, 1, backOut),
  delay(SECONDS - OPENING - CLOSING),
  scaleTo(CLOSING, 1, 0),
);
const titleMoves = forever(sequence(scaleTo(0.2, 1.05), scaleTo(0.4, 0.95), scaleTo(0.2, 1)));

/** Warns of a boss that has just appeared, and speeds up the background. */
export class KyUIBossComming extends RoomPanel {
  static override readonly className: string = 'KyUIBossComming';

  override UIID = KyUIIDDefine.FISHING_UITYPE_BOSS_COMMING;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_BOSS_COME;

  // set by the template
  /** Parent of the nodes in the following fields. */
  stage!: SceneNode;
  layerBg!: SceneNode;
  scrollBg!: SceneNode;
  scrollBg1!: SceneNode;
  warnning!: SceneNode;
  title!: SceneNode;
  // two halves of the upper strip, which moves to the left
  moveSprT1!: SceneNode;
  moveSprT2!: SceneNode;
  // two halves of the lower strip, which moves to the right
  moveSprB1!: SceneNode;
  moveSprB2!: SceneNode;
  /** Distance that the strips move in each frame. */
  moveSpeed = 1;

  override onLoad() {
    super.onLoad();
    sendEvent(DuDoreingEvent.EVENT_ROOM_POPVIEW_SHOWING, true);
    this.stage.scaleY = 0;
    this.stage.runAction(stageMoves);
    this.scrollBg.runAction(firstWave);
    this.scrollBg1.scale = 4;
    this.scrollBg1.opacity = 60;
    this.scrollBg1.runAction(secondWave);
    this.title.runAction(titleMoves);
    playSound(DuDoreingResPath.Sound_Boss_Warn);
    this.scheduleOnce(this.#end, SECONDS);
    sendEvent(DuDoreingEvent.EVENT_SHOW_ROOM_BG_SPEED_UP, ...FLIGHT);
  }

  #end() {
    this.sendRemove();
    sendEvent(DuDoreingEvent.EVENT_SHOW_ROOM_FRAME_LIGHT, BLINKS);
  }

  override KyOnUpdate() {
    for (const strip of [this.moveSprT1, this.moveSprT2]) {
      strip.x -= this.moveSpeed;
      if (strip.x < -LAST_PLACE) strip.x += 2 * PERIOD;
    }
    for (const strip of [this.moveSprB1, this.moveSprB2]) {
      strip.x += this.moveSpeed;
      if (strip.x > LAST_PLACE) strip.x -= 2 * PERIOD;
    }
  }

  override onDestroy() {
    super.onDestroy();
    sendEvent(DuDoreingEvent.EVENT_ROOM_POPVIEW_SHOWING, false);
  }
}
