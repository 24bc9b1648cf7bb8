import type { SceneNode } from '../../../engine/index.ts';
import { group, picture } from './parts.ts';

/**
 * Adds large rays behind a reward. Returns their node, so that the caller can rotate them. The picture shows a quarter
 * of the rays, so it is added four times.
 */
export function goldenRays(parent: SceneNode, x: number, y: number, size: number): SceneNode {
  const rays = group(parent, x, y, size, size, 'rays');
  const quarter = { width: size / 2, height: size / 2, anchor: [0, 0], kind: 'wide' } as const;
  for (const angle of [0, 90, 180, 270]) picture(rays, 'reward-rays', 0, 0, quarter).node.angle = angle;
  return rays;
}
