import type { Point } from '../../engine/index.ts';
import type { DuDoreingBasicFish } from '../targets/DuDoreingBasicFish.ts';
import { KyShotDefine } from './KyShotDefine.ts';

const CIRCLE = 0;
const BOX = 1;

/** Returns true if a bullet touches a target, whose shape is a circle or a box. Boxes don't rotate with the target. */
export function isShotFishCollision({ x, y }: Point, fish: DuDoreingBasicFish): boolean {
  const { x: fishX, y: fishY } = fish.GetFishScreenPos();
  const type = fish.GetCollisionType();
  if (type === CIRCLE) {
    const reach = KyShotDefine.nShotRadius + fish.GetFishRadius();
    return (x - fishX) ** 2 + (y - fishY) ** 2 < reach ** 2;
  }
  const [width, height] = [fish.GetCollisionWidth(), fish.GetCollisionHeight()];
  const left = fishX - Math.trunc(width / 2);
  const bottom = fishY - Math.trunc(height / 2);
  return type === BOX && x >= left && x <= left + width && y >= bottom && y <= bottom + height;
}
