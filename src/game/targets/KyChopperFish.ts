/*
 * Adds a turning paddle to a target and keeps it in step with the body. Each override runs the
 * inherited method first, then applies the same change to the paddle.
 */
import { forever, rotateBy } from '../../engine/index.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { DuDore } from './DuDore.ts';
import { FishPicture } from './FishPicture.ts';

/**
 * A full turn in 0.2 seconds makes five turns per second.
 */
const turning = forever(rotateBy(0.2, 360));

/** A target with a rotor, which turns all the time. */
export class KyChopperFish extends DuDore {
  static override readonly className: string = 'KyChopperFish';

  readonly sprChopperPaddle = this.nodeFish.addChild(new FishPicture('paddle'), 100);

  override InitFishSprite() {
    super.InitFishSprite();
    this.sprChopperPaddle.frame = KyAtlasCached.GetSpriteFrame(`fishing_fish_${this.nFishType}_paddle`);
    // `InitFishSprite` can run again for a new flight, so the earlier rotation is stopped before
    // another one starts.
    this.sprChopperPaddle.stopAllActions();
    this.sprChopperPaddle.runAction(turning);
  }

  override ChangeFishColorByBeingShotTime() {
    super.ChangeFishColorByBeingShotTime();
    this.sprChopperPaddle.SetShining(true);
  }

  override RecoveryFishColor() {
    super.RecoveryFishColor();
    this.sprChopperPaddle.SetShining(false);
  }

  override RemoveFish() {
    super.RemoveFish();
    this.sprChopperPaddle.stopAllActions();
  }
}
