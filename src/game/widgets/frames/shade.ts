import { Blocker, Drawing, type SceneNode } from '../../../engine/index.ts';
import { KyAppDefine } from '../../../framework/KyAppDefine.ts';
import { group } from './parts.ts';

const NIGHT = 0x0a143e;
const DIM = 168;

/**
 * Takes every touch that nothing above it takes. It reaches beyond the screen, because the window can grow: a phone's
 * browser folds its address bar away.
 */
export function blocker(parent: SceneNode): SceneNode {
  const { width, height } = KyAppDefine.fixResolutionSize;
  const node = group(parent, 0, 0, 2 * width, 2 * height, 'blocker');
  node.addComponent(new Blocker());
  return node;
}

/** A blocker that darkens what lies below it. */
export function shade(parent: SceneNode): SceneNode {
  const node = blocker(parent);
  node.name = 'shade';
  node.opacity = DIM;
  node.addComponent(new Drawing()).rectangle(node.box, NIGHT);
  return node;
}
