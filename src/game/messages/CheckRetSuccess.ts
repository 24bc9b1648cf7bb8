import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyMsgCode } from '../../network/KyMsgCode.ts';
import type { PBResult } from '../../network/schema/World.ts';
import { toast } from '../core/shortcuts.ts';

const msgCodePt = new KyMsgCode();
msgCodePt.init();

/** Returns false if the server refused a request, and shows the player why. A missing result counts as success. */
export function CheckRetSuccess(ret: PBResult | null, nCommand?: number) {
  const code = ret?.err_code ?? 0;
  if (code === 0) return true;
  const text = msgCodePt.msgCode[code];
  if (text) toast(text);
  KyGameUtils.FishError('Net', `${nCommand ?? 'a request'} was refused: ${code} ${text ?? ''}`);
  return false;
}
