import type { Sprite } from '../../engine/index.ts';
import { frame } from './frames/index.ts';

export function showVipBadge(badge: Sprite, level: number) {
  badge.node.active = level > 0;
  if (level > 0) badge.frame = frame(`vip${level}`);
}
