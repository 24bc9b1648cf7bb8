import { host, screen } from '../engine/index.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';

/** Returns the design size, made wider or higher to match the proportions of the host's area for the game. */
function fittedSize() {
  const { width, height } = host.frameSize();
  const design = KyAppDefine.designResolutionSize;
  return width / height >= design.width / design.height
    ? { width: (width * design.height) / height, height: design.height }
    : { width: design.width, height: (height * design.width) / width };
}

/** True if the host's area has other proportions than at the last `fitScreen`, as after a phone was turned. */
export function hasScreenShapeChanged() {
  const { width, height } = fittedSize();
  return width !== screen.width || height !== screen.height;
}

/** Fills the host's area with the game, without stretching it. */
export function fitScreen() {
  const fitted = fittedSize();
  KyAppDefine.fixResolutionSize = fitted;
  screen.setSize(fitted.width, fitted.height);
  return fitted;
}
