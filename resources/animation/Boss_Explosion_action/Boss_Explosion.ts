import type { Clip } from '../../../src/engine/index.ts';
import explosion from './Boss_Explosion1.ts';

export default (): Clip => ({ ...explosion(), name: 'BossExplosion', speed: 0.6 });
