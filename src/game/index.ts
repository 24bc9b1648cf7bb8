/**
 * The game package: everything behind the launch picture. It is complete when it has published `Fish`; until then the
 * application waits.
 */

import { loadFonts, world } from '../engine/index.ts';
import { Ky } from '../framework/Ky.ts';
import { DUDORE_STRING } from './core/DUDORE_STRING.ts';
import { DuDoreingEvent } from './core/DuDoreingEvent.ts';
import { Fish } from './core/Fish.ts';
import { loadFishingGameScene } from './FishingGameScene.ts';
import './content.ts';
import './widgets/DuDoreingCommonBox.ts';
import './widgets/DuDoreingCommonTips.ts';
import './widgets/FishingNetMask.ts';

await Promise.all([Ky.KyGameWorld.GetResourceComponent().LoadWindowParts(), loadFonts('game')]);
world.addScene('FishingGame', loadFishingGameScene);
Object.assign(globalThis, { DUDORE_STRING, DuDoreingEvent, Fish });
