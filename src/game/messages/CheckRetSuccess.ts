import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyMsgCode } from '../../network/KyMsgCode.ts';
import type { PBResult } from '../../network/schema/World.ts';
import { toast } from '../core/shortcuts.ts';

const msgCodePt = new KyMsgCode();
msgCodePt.init();

/** False for a refusal, of which the player reads why. No result is a good one. */
export function CheckRetSuccess(ret: PBResult | null, nCommand?: number) {
  const code = ret?.err_code ?? 0;
  if (code === 0) return true;
  const text = msgCodePt.msgCode[code];
  if (text) toast(text);
  KyGameUtils.FishError('Net', `${nCommand ?? 'a request'} was refused: ${code} ${text ?? ''}`);
  return false;
}
