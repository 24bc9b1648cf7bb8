import { KyFSMState } from './KyFSMState.ts';
import type { KyScene } from './KyScene.ts';

/**
 * One step of a scene, for example loading the hall. It changes to the next step with `owner.ChangeProcedure`.
 * `OnUpdate` is also called while another scene is shown, and must not disturb that scene.
 */
export class KyProcedure<Scene extends KyScene = KyScene> extends KyFSMState<Scene> {}
