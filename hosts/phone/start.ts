/** The first page in the phone app. It is never updated: it opens the game's page, whichever version that is. */

import { setBuild } from '../setBuild.ts';
import type { StandInPhone } from './main.ts';

const { phone } = parent as unknown as { phone: StandInPhone };

Object.assign(globalThis, { phoneShell: phone.shell });
Object.defineProperty(navigator, 'userAgent', { value: phone.userAgent });
setBuild(parent.location.search);

const page = await (await fetch('/index.html')).text();
document.open();
document.write(page);
document.close();
