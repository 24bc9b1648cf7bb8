/*
 * Shows a target's gold value, surrounds it with pulsing rings, and sometimes asks for a speech
 * bubble when it is hit. The rings and the label are built once and prepared again by
 * `InitFishSprite`. `bInTalking` blocks further bubbles until `SetInTalking` or `RemoveFish`
 * clears it.
 */
import {
  delay,
  fadeOut,
  forever,
  Label,
  loader,
  opacityAtOnce,
  SceneNode,
  Sprite,
  scaleAtOnce,
  scaleTo,
  sequence,
  together,
} from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { KyStandFish } from './KyStandFish.ts';

const FONT = 'ZbImage/num/lotteryNum';
const RINGS = 3;
/** Seconds in which each ring around the target grows and fades. The rings start one second apart. */
const RING_SECONDS = 3;
/**
 * A ring grows from half to double size while it fades from 255 to 0, then jumps back and repeats.
 */
const swelling = forever(
  sequence(scaleAtOnce(0.5), opacityAtOnce(255), together(scaleTo(RING_SECONDS, 2), fadeOut(RING_SECONDS))),
);

/** A target that gives tickets. */
export class KyLotteryFish extends KyStandFish {
  static override readonly className: string = 'KyLotteryFish';

  readonly scrollBgNodeArr = Array.from({ length: RINGS }, () => {
    const ring = this.addChild(new SceneNode('ring'), -1);
    ring.addComponent(new Sprite(KyAtlasCached.GetSpriteFrame('fishing_fish_lottery_fish_light')));
    return ring;
  });
  readonly labelScore = this.addChild(new SceneNode('score'), 1).addComponent(new Label('', { size: 40 }));
  /** True while the target's speech bubble is shown. */
  bInTalking = false;

  constructor() {
    super();
    this.labelScore.node.setPosition(0, -36);
    // The font arrives later, so the label already exists and can have its text by then. If
    // loading fails, the error is logged and the label keeps its first style.
    loader.load('font', FONT).then(
      (style) => this.labelScore.set({ style }),
      (error) => KyGameUtils.FishError('Ky', `err:${error}`),
    );
  }

  override InitFishSprite() {
    super.InitFishSprite();
    this.labelScore.text = `x${this.nFishGoldValue}`;
    for (const [place, ring] of this.scrollBgNodeArr.entries()) {
      ring.stopAllActions();
      // Hides the ring during its delay, because `swelling` sets the opacity only when it starts.
      ring.opacity = 0;
      // The delays are 0, 1 and 2 seconds. With a cycle of 3 seconds, the rings stay evenly
      // spaced.
      ring.runAction(sequence(delay(place), swelling));
    }
  }

  override BeShot() {
    super.BeShot();
    this.CheckFishTalk();
  }

  /** Each hit has a 40% chance to show a speech bubble. */
  CheckFishTalk() {
    if (this.bInTalking || KyGameUtils.GetRandNum(1, 10) > 4) return;
    this.bInTalking = true;
    // The flag is set before the event, so a listener that calls `SetInTalking(false)` at once
    // isn't overruled.
    sendEvent(DuDoreingEvent.EVENT_UI_GAME_EFFCT_FISH_TALKING, this);
  }

  SetInTalking(isTalking: boolean) {
    this.bInTalking = isTalking;
  }

  override RemoveFish() {
    super.RemoveFish();
    // If the target leaves while it talks, a flag left at true would block bubbles in its next
    // flight.
    this.bInTalking = false;
    for (const ring of this.scrollBgNodeArr) ring.stopAllActions();
  }
}
