import { host, screen } from '../engine/index.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';

/** As wide or as high as the frame's proportions ask. */
function fittedSize() {
  const { width, height } = host.frameSize();
  const design = KyAppDefine.designResolutionSize;
  return width / height >= design.width / design.height
    ? { width: (width * design.height) / height, height: design.height }
    : { width: design.width, height: (height * design.width) / width };
}

/** The frame has changed its shape since: now there is something beside the game. */
export function hasScreenShapeChanged() {
  const { width, height } = fittedSize();
  return width !== screen.width || height !== screen.height;
}

/** Makes the design fill the screen unstretched. */
export function fitScreen() {
  const fitted = fittedSize();
  KyAppDefine.fixResolutionSize = fitted;
  screen.setSize(fitted.width, fitted.height);
  return fitted;
}
