import { expect, it } from 'vitest';
import { creditPurchase, productFor } from '../../server/purchases.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { ITEM_ID } from '../../src/game/data/ITEM_ID.ts';
import { WholeGame } from './WholeGame.ts';

const {
  FISHING_UITYPE_LOGIN: LOGIN,
  FISHING_UITYPE_WORLD_MAIN: HALL,
  FISHING_UITYPE_COMMON_GET_REARDVIEW: REWARD,
  FISHING_UITYPE_COMMON_COMMONBOX: BOX,
} = KyUIIDDefine;

const game = new WholeGame(1);

it('shows no welcome window over the login if the connection was lost while a reward was shown', async () => {
  await game.start();
  await game.waitForPanel(LOGIN);
  await game.tapFirstButton(LOGIN);
  await game.waitForPanel(HALL);
  const [player] = game.server.players;
  const pack = productFor(ITEM_ID.PAY_RMB, 21);
  if (pack) creditPurchase(game.server, player.account, pack);
  await game.waitForPanel(REWARD);
  game.faults.refusesConnections = true;
  game.loseConnections();
  for (let second = 0; second < 120 && !game.panels.has(LOGIN); second++) {
    await game.tapFirstButton(BOX);
    await game.run(1);
  }
  expect([...game.panels.keys()]).toEqual([LOGIN]);
}, 600_000);
