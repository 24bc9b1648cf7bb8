import { KyFSMState } from './KyFSMState.ts';
import type { KyScene } from './KyScene.ts';

/**
 * One step of a scene; it moves on with `owner.ChangeProcedure`. It is still updated while another scene is
 * current, so what it does there must do no harm.
 */
export class KyProcedure<Scene extends KyScene = KyScene> extends KyFSMState<Scene> {}
