/** Which atlas holds which frames, and which picture lies in a file of its own: all that the build draws. */

import { type Picture, resized } from './kit/picture.ts';
import { planes } from './planes/index.ts';
import { launchSky } from './scenery/launch.ts';
import { ui } from './ui/index.ts';
import { logo } from './ui/logo.ts';
import { wheel } from './ui/wheel.ts';

export const atlases: Record<string, Record<string, Picture>> = {
  /** There before the first panel, and never released. */
  interface: { ...ui, fishing_com_tips_bg: ui.toast },
};

export const singles: Record<string, Picture> = {
  'launch/sky': launchSky,
  'launch/plane': resized(planes.player, 2.8),
  'launch/title': logo,
  'image/TCommon/NetWorkWaitloading': wheel,
};
