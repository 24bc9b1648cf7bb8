/** All views that `npm run look` can show. */

import { readdirSync } from 'node:fs';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { waitForPanel } from '../browser.ts';
import { hallViews } from './hallViews.ts';
import { type View, waitForGallery } from './reach.ts';
import { roomViews } from './roomViews.ts';
import { startViews } from './startViews.ts';
import { tradeViews } from './tradeViews.ts';

const { FISHING_UITYPE_LOGIN: LOGIN } = KyUIIDDefine;

const gallery = readdirSync('gallery/sections').map((file): [string, View] => {
  const name = file.replace('.ts', '');
  return [`gallery-${name}`, { path: `/gallery?${name}`, reach: waitForGallery }];
});

export const views: Record<string, View> = {
  ...startViews,
  ...hallViews,
  ...roomViews,
  ...tradeViews,
  ...Object.fromEntries(gallery),
  'gallery-wire': { path: '/gallery?wire', reach: (page) => waitForPanel(page, LOGIN) },
};
