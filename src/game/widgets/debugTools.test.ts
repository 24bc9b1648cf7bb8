import { afterEach, expect, it, vi } from 'vitest';
import chooserTemplate from '../../../resources/prefab/FishingCommon/common_net_debug_panel.ts';
import viewerTemplate from '../../../resources/prefab/FishingCommon/fishing_commonDebug_panel.ts';
import { type SceneNode, world } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { EnumGameSys, KyAppDefine } from '../../framework/KyAppDefine.ts';
import { DuDoreingDebugCellLogic } from './DuDoreingDebugCellLogic.ts';
import { DuDoreingDebugLogic } from './DuDoreingDebugLogic.ts';
import { KyUIDdebugChooseNetLogic } from './KyUIDdebugChooseNetLogic.ts';

const error = vi.spyOn(console, 'error').mockImplementation(() => {});
const untouched = { ...KyAppDefine };

afterEach(() => {
  world.root.destroyAllChildren();
  world.step(0);
  vi.unstubAllGlobals();
  Object.assign(KyAppDefine, untouched);
});

it('opens and closes the choice of servers, and returns to the login after a choice', () => {
  const SendEvent = vi.fn();
  Ky.KyGameWorld = {
    GetEventComponent: () => ({ SendEvent }),
    GetResourceComponent: () => ({ ReleasePrefabModuleByUIID() {} }),
  } as unknown as typeof Ky.KyGameWorld;
  const chooser = chooserTemplate.build().getComponent(KyUIDdebugChooseNetLogic) as KyUIDdebugChooseNetLogic;
  const places = [0, 1, 2].map(() => {
    chooser.ShowHide();
    return chooser.bg.x;
  });
  expect(places).toEqual([-700, 0, -700]);
  KyAppDefine.innerTestSvr = 'http://inner/qa/';
  chooser.ChangeNetInner();
  expect(KyAppDefine.gameInfohttpSvr).toBe('http://inner/qa/');
  expect(SendEvent.mock.calls).toEqual([[5, 'DuDoreingSceneProcedureDefine.PROCEDURE_READYLEAVEFISHING']]);
});

function openViewer() {
  const viewer = world.root.addChild(viewerTemplate.build()).getComponent(DuDoreingDebugLogic);
  world.step(0.01);
  return viewer as DuDoreingDebugLogic;
}

it('shows thousands of log lines with few nodes, in the color of their level, and one in full', () => {
  KyAppDefine.GameSys = EnumGameSys.Native;
  const levels = ['an error to warn of', 'warn', 'Warn'];
  const lines = [...levels, ...Array.from({ length: 4997 }, (_, i) => `line ${i}`)];
  vi.stubGlobal('phoneShell', { call: () => '', logLines: () => lines });
  const viewer = openViewer();
  viewer.ResetScrollViewShow();
  const cells = () =>
    viewer.scrollView.content.children.map(
      (node: SceneNode) => node.getComponent(DuDoreingDebugCellLogic) as DuDoreingDebugCellLogic,
    );
  expect(
    cells()
      .slice(0, 3)
      .map(({ label }) => label.options.color),
  ).toEqual(['#ff0000', '#ffcd42', '#ffffff']);
  viewer.OnClickLog();
  world.step(0.01);
  expect([viewer.bgView.active, viewer.detailNode.active]).toEqual([true, true]);
  expect(cells().some(({ strLog }) => strLog === 'line 4996')).toBe(true);
  expect(cells().length).toBeLessThanOrEqual(2 * Math.ceil(viewer.scrollView.view.height / 60));
  cells()[0].OnclickItem();
  expect(viewer.labelDetail.text).toBe(cells()[0].strLog);
  expect(error.mock.lastCall?.[0]).toContain(cells()[0].strLog);
});

it('hides the log viewer from players', () => {
  expect(openViewer().node.active).toBe(false);
});
