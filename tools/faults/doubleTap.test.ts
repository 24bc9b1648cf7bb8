import { expect, it, vi } from 'vitest';
import { Button } from '../../src/engine/index.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { WholeGame } from './WholeGame.ts';

/** `SEED=12 GAMES=50 npx vitest run tools/faults` runs longer, with other random numbers. */
const { SEED = 1, GAMES = 3 } = process.env;
const TAPS_A_GAME = 100;
const RICH = { gold: 2_000_000, diamond: 50_000, vip_level: 3 };

it('presses only one button when the player double-taps', async () => {
  const game = new WholeGame(Number(SEED));
  const pressed: Button[] = [];
  const { click } = Button.prototype;
  vi.spyOn(Button.prototype, 'click').mockImplementation(function (this: Button) {
    pressed.push(this);
    click.call(this);
  });
  await game.start();
  await game.waitForPanel(KyUIIDDefine.FISHING_UITYPE_LOGIN);
  for (let taps = 1; taps <= Number(GAMES) * TAPS_A_GAME; taps++) {
    for (const { account } of game.server.players) Object.assign(account.user, RICH);
    const { buttons } = game;
    // sometimes taps a random place, because some windows only close when the player taps beside them
    const button = buttons[Math.floor(1.2 * game.random() * buttons.length)];
    const place = button ?? { x: 750 * game.random(), y: 1334 * game.random() };
    pressed.length = 0;
    await game.tap(place);
    await game.run(0.05 + 0.2 * game.random());
    await game.tap(place);
    const [first, ...others] = pressed;
    // a double tap may press two different buttons only if both close a window
    const isRight = others.every((other) => other === first || (other.isCloseButton && first.isCloseButton));
    expect([SEED, taps, isRight]).toEqual([SEED, taps, true]);
    await game.run(0.5 + game.random());
  }
}, 600_000);
