import { host, screen } from '../engine/index.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';

/** Makes the design as wide or as high as the screen's proportions ask, so that it fills it unstretched. */
export function fitScreen() {
  const { width, height } = host.frameSize();
  const design = KyAppDefine.designResolutionSize;
  const fitted =
    width / height >= design.width / design.height
      ? { width: (width * design.height) / height, height: design.height }
      : { width: design.width, height: (height * design.width) / width };
  KyAppDefine.fixResolutionSize = fitted;
  screen.setSize(fitted.width, fitted.height);
  return fitted;
}
