import { host, screen } from '../engine/index.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';

/** Returns the design size, made wider or higher until it has the same proportions as the screen. */
function fittedSize() {
  const { width, height } = host.frameSize();
  const design = KyAppDefine.designResolutionSize;
  return width / height >= design.width / design.height
    ? { width: (width * design.height) / height, height: design.height }
    : { width: design.width, height: (height * design.width) / width };
}

/** True if the screen's proportions have changed since the last call of `fitScreen`, as when a phone is turned. */
export function hasScreenShapeChanged() {
  const { width, height } = fittedSize();
  return width !== screen.width || height !== screen.height;
}

/** Makes the game fill the screen without distorting it. */
export function fitScreen() {
  const fitted = fittedSize();
  KyAppDefine.fixResolutionSize = fitted;
  screen.setSize(fitted.width, fitted.height);
  return fitted;
}
