import { KyFSMState } from './KyFSMState.ts';
import type { KyScene } from './KyScene.ts';

/**
 * One step of a scene, for example loading the hall. It changes to the next step with `owner.ChangeProcedure`. Its
 * `OnUpdate` is also called while another scene is current, and must do no harm then.
 */
export class KyProcedure<Scene extends KyScene = KyScene> extends KyFSMState<Scene> {}
