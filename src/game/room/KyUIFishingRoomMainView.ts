import { Component, call, moveTo, type SceneNode, sequence } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';

const FLIGHT_SECONDS = 3;
const SLIDE_SECONDS = 0.4;

/** The controls in the four corners of a room. They slide in when the player has flown in, and that begins the game. */
export class KyUIFishingRoomMainView extends Component {
  static override readonly className: string = 'KyUIFishingRoomMainView';

  // bound by the template: what slides in, each at its corner, where it rests at 0
  animationNodeLeftDown!: SceneNode;
  animationNodeRightDown!: SceneNode;
  animationNodeRightTop!: SceneNode;
  animationNodeLeftTop!: SceneNode;

  bInEnterGameAction = false;

  EnterRoomAnimationBegin() {
    this.bInEnterGameAction = true;
    this.animationNodeLeftDown.x = -200;
    this.animationNodeRightDown.x = 600;
    this.animationNodeLeftTop.x = -500;
    this.animationNodeRightTop.x = 200;
    this.scheduleOnce(this.EnterRoomAnimationEnd, FLIGHT_SECONDS);
  }

  EnterRoomAnimationEnd() {
    if (!this.bInEnterGameAction) return;
    this.bInEnterGameAction = false;
    const slideIn = moveTo(SLIDE_SECONDS, 0, 0);
    for (const corner of [
      this.animationNodeLeftDown,
      this.animationNodeRightDown,
      this.animationNodeLeftTop,
    ]) {
      corner.runAction(slideIn);
    }
    this.animationNodeRightTop.runAction(
      sequence(
        slideIn,
        call(() => this.#begin()),
      ),
    );
  }

  /** Waves, touches and shots wait for this. */
  #begin() {
    Ky.KyGameWorld.GetEventComponent().SendEvent(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_END);
  }
}
