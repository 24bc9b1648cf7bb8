import { KyTimeUtil } from '../../framework/clock/KyTimeUtil.ts';
import { Ky } from '../../framework/Ky.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PBCsGameDailySignResMsg } from '../../network/schema/World.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { creditRewards, showRewards } from './rewards.ts';

const KEY = 'THallServerResponder';

/**
 * Brings the player's goods up to date after purchases, gifts and exchanges. It hears of them before every panel, and
 * also when the panel that asked has closed.
 */
export class THallServerResponder {
  readonly #answers = new Map<number, (event: number, message: never) => void>([
    [ZbNetCommond.CS_MSG_GAME_DAILY_SIGN, this.HandleDailySign],
  ]);

  constructor() {
    const events = Ky.KyGameWorld.GetEventComponent();
    for (const [message, handler] of this.#answers) events.AddListener(handler, message, KEY, this);
  }

  removeListeners() {
    const events = Ky.KyGameWorld.GetEventComponent();
    for (const message of this.#answers.keys()) events.RemoveListener(message, KEY, this);
  }

  HandleDailySign(_event: number, { items }: PBCsGameDailySignResMsg) {
    if (items.length === 0) return;
    const player = TPlayerInfo.getInstance().getPlayerVo();
    player.daily_sign_day++;
    player.daily_sign_time = KyTimeUtil.GetServerDateSeconds();
    creditRewards(items);
    showRewards(items);
  }
}
