/**
 * The game package: everything behind the launch picture. It is complete when it has published `Fish`; until then the
 * application waits.
 */

import { host, loader, loadFonts, world } from '../engine/index.ts';
import { Ky } from '../framework/Ky.ts';
import { insist } from '../framework/resources/insist.ts';
import { DUDORE_STRING } from './core/DUDORE_STRING.ts';
import { DuDoreingEvent } from './core/DuDoreingEvent.ts';
import { Fish } from './core/Fish.ts';
import { loadFishingGameScene } from './flow/FishingGameScene.ts';
import './content.ts';
import './widgets/DuDoreingCommonBox.ts';
import './widgets/DuDoreingCommonTips.ts';
import './widgets/FishingNetMask.ts';
import { ShaderHelper } from './widgets/ShaderHelper.ts';

/** All that a panel needs before it can open, and the rules of the game. */
const CONFIGURATION = ['KyPrefabConfig', 'KyPlistConfig', 'dicJson'].map((name) => `config/${name}`);

await Promise.all([
  ...['interface', 'surfaces'].map((path) => Ky.KyGameWorld.GetResourceComponent().LoadPermanently(path)),
  loadFonts('launch'),
  ...CONFIGURATION.map((path) => insist(() => loader.load('json', path), `${path} did not load:`)),
]);
// no target flies before they are there
if (host.kind === 'app') ShaderHelper.LoadEffects();
world.addScene('FishingGame', loadFishingGameScene);
Object.assign(globalThis, { DUDORE_STRING, DuDoreingEvent, Fish });
