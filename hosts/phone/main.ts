/** The phone app round the game's page, as far as a browser can stand in for it. */

import type { PhoneShell } from '../../src/engine/phoneShell.ts';
import { HostCalls } from '../HostCalls.ts';

export interface StandInPhone {
  shell: PhoneShell;
  userAgent: string;
}

const calls = new HostCalls(['login', 'payment']);
const isIphone = new URLSearchParams(location.search).get('system') === 'ios';

/** What the phone holds for the game, until it asks. */
const held = { wechatCode: '', huaweiPlayer: '' };

const shell: PhoneShell = {
  call(_className, method) {
    if (method === 'getWxCode') return held.wechatCode;
    if (method === 'getHWPlayerInfo') return held.huaweiPlayer;
    calls.note(method);
    return undefined;
  },
  restart: () => frame.contentWindow?.location.reload(),
};

const phone: StandInPhone = { shell, userAgent: isIphone ? 'iPhone' : 'Android' };
Object.assign(globalThis, { phone });

const frame = document.createElement('iframe');
frame.src = '/hosts/phone/start';
document.getElementById('game')?.append(frame);
