import { expect, it } from 'vitest';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { tableLogic } from '../../src/game/core/shortcuts.ts';
import type { KyUIRoomBankruptLogic } from '../../src/game/room/KyUIRoomBankruptLogic.ts';
import type { KyUIRoomDownUILogic } from '../../src/game/room/KyUIRoomDownUILogic.ts';
import { WholeGame } from './WholeGame.ts';

const {
  FISHING_UITYPE_LOGIN: LOGIN,
  FISHING_UITYPE_FIRST_LOGIN_GIFT: WELCOME,
  FISHING_UITYPE_ROOM_MAINUI_CENTER_DOWN: BAR,
  FISHING_UITYPE_COMMON_NEWGUIDE: GUIDE,
  FISHING_UITYPE_ROOM_BANKRUPT: RELIEF,
} = KyUIIDDefine;

/** `SEED=12 GAMES=50 npx vitest run tools/faults` runs longer, with other random numbers. */
const { SEED = 1, GAMES = 3 } = process.env;
const TIMES_A_GAME = 10;

it('offers relief gold on a slow connection only to players without gold, and pays it', async () => {
  const game = new WholeGame(Number(SEED));
  game.latency = 125;
  await game.start();
  for (const panel of [LOGIN, WELCOME]) {
    await game.waitForPanel(panel);
    await game.tapFirstButton(panel);
  }
  await game.waitForPanel(BAR);
  const [{ account }] = game.server.players;
  for (let time = 1; time <= Number(GAMES) * TIMES_A_GAME; time++) {
    // Players without gold are offered gift packs first, then relief gold. This skips the packs.
    tableLogic().bankruptGifts.bankruptTimes = 99;
    for (let second = 0; second < 600 && !game.panels.has(RELIEF); second++) {
      account.user.gold = Math.min(account.user.gold, 100);
      await game.tapFirstButton(GUIDE);
      await game.run(1);
    }
    account.relief.taken = 0;
    game.panels.get(RELIEF)?.getComponent<KyUIRoomBankruptLogic>('KyUIRoomBankruptLogic')?.OnClickGetChief();
    await game.run(1);
    expect([SEED, time, account.relief.taken]).toEqual([SEED, time, 1]);
    game.panels
      .get(BAR)
      ?.getComponent<KyUIRoomDownUILogic>('KyUIRoomDownUILogic')
      ?.OnClickChangeAutoShotFlag();
  }
}, 600_000);
