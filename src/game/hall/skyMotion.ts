import {
  easeInOut,
  forever,
  moveBy,
  moveTo,
  positionAtOnce,
  type SceneNode,
  sequence,
} from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { appear, picture } from '../widgets/frames/index.ts';

/** Seconds in which a floating node rises or sinks. */
const HALF_PERIOD = 1.8;

/** Lets a node float up and down, unless effects are switched off. */
export function hover(node: SceneNode, height = 14) {
  if (!KyAppDefine.bEffectOpen) return;
  const rise = moveBy(HALF_PERIOD, 0, height, easeInOut);
  const sink = moveBy(HALF_PERIOD, 0, 0 - height, easeInOut);
  node.runAction(forever(sequence(rise, sink)));
}

/** For each cloud: picture, first position, scale, and seconds from one edge of the screen to the other. */
const CLOUDS = [
  ['cloud-small', -90, 330, 0.8, 110],
  ['cloud-middle', 100, 215, 0.7, 80],
  ['cloud-small', -330, -20, 1.1, 60],
] as const;
/** Distance from the center at which a cloud is outside of the widest screen. */
const REACH = 620;

export function addDriftingClouds(sky: SceneNode) {
  for (const [name, x, y, scale, seconds] of CLOUDS) {
    const { node } = picture(sky, name, x, y);
    node.scale = scale;
    if (!KyAppDefine.bEffectOpen) continue;
    appear(node, 1);
    const first = moveTo((seconds * (REACH - x)) / (2 * REACH), REACH, y);
    const again = forever(sequence(positionAtOnce(0 - REACH, y), moveTo(seconds, REACH, y)));
    node.runAction(sequence(first, again));
  }
}
