import { readdirSync, readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { callHandler, errorsOf, openPhone, reduceDrawing, waitForPanel } from '../browser.ts';
import { browser, server } from './stage.ts';

it('updates the scripts of the phone app and logs in', async () => {
  const page = await browser.newPage({ viewport: { width: 188, height: 334 } });
  const errors = errorsOf(page);
  await reduceDrawing(page);
  const script = `assets/${readdirSync('dist/assets').find((name) => /^game\..+\.js$/.test(name))}`;
  const changed = readFileSync(`dist/${script}`, 'utf8').replace('微信登录', '微信进入');
  const { version } = await server.test<{ version: string }>('release', { files: { [script]: changed } });
  const fetched: string[] = [];
  page.on('request', (request) => {
    const [, path] = /\/res\/1\.0\.0\/yxly\/([^?]*)/.exec(request.url()) ?? [];
    if (path) fetched.push(path);
  });
  const game = await openPhone(page, server.address, 'GameChannel=GuanWang');
  const texts = () =>
    game
      .evaluate(`{
        const texts = [];
        Ky.KyGameWorld.GetUIComponent().mapUILogic.get(${KyUIIDDefine.FISHING_WORLD_AUTHORIZE_VIEW})
          ?.forEach((node) => texts.push(...node.components.map(({ text }) => text)));
        texts;
      }`)
      // this fails while the app restarts with the new version
      .catch(() => []);
  await expect.poll(texts, { timeout: 30_000 }).toContain('微信进入');
  await expect.poll(() => game.evaluate('KyAppDefine.strHotUpdateVersion')).toBe(version);
  expect(fetched).toEqual(['version.manifest', 'project.manifest', script, 'version.manifest']);

  await callHandler(game, KyUIIDDefine.FISHING_WORLD_AUTHORIZE_VIEW, 'onNativeLoginClick');
  await waitForPanel(game, KyUIIDDefine.FISHING_UITYPE_WORLD_MAIN);
  expect(errors).toEqual([]);
  await page.close();
});
