/** The game package. The application waits until this script has created the global `Fish`. */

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

/** The lists of templates and atlases, and the game's tables. Without the lists, no panel can open. */
const CONFIGURATION = ['KyPrefabConfig', 'KyPlistConfig', 'dicJson'].map((name) => `config/${name}`);

await Promise.all([
  ...['interface', 'surfaces'].map((path) => Ky.KyGameWorld.GetResourceComponent().LoadPermanently(path)),
  loadFonts('launch'),
  ...CONFIGURATION.map((path) => insist(() => loader.load('json', path), `${path} did not load:`)),
]);
// not awaited, because the effects are needed only when the first target appears
if (host.kind === 'app') ShaderHelper.LoadEffects();
world.addScene('FishingGame', loadFishingGameScene);
Object.assign(globalThis, { DUDORE_STRING, DuDoreingEvent, Fish });
