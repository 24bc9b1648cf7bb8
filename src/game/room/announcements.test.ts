import { beforeEach, expect, it } from 'vitest';
import skillName from '../../../resources/prefab/FishingEffect/room_skillName_node.ts';
import frameLight from '../../../resources/prefab/FishingRoom/KyRoomStageView/fishing_roomEffectOverUIView_panel.ts';
import boss from '../../../resources/prefab/FishingRoom/KyRoomStageView/zaderuve_boss_comming_panel.ts';
import { type ComponentClass, type Template, world } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import type { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import type { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { openGame } from '../messages/testBench.ts';
import { KyRoomSkillName } from './KyRoomSkillName.ts';
import { KyUIBossComming } from './KyUIBossComming.ts';
import { KyUIRoomEffectOverUIStageView } from './KyUIRoomEffectOverUIStageView.ts';

const {
  EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM: LEFT,
  EVENT_ROOM_POPVIEW_SHOWING: COVERED,
  EVENT_SHOW_ROOM_BG_SPEED_UP: SPEED_UP,
  EVENT_SHOW_ROOM_FRAME_LIGHT: LIGHT,
} = DuDoreingEvent;

let game: ReturnType<typeof openGame>;

const step = (seconds: number, each = (_frame: number) => {}) => {
  for (let frame = 0; frame < seconds * 64; frame++) {
    world.step(1 / 64);
    each(frame);
  }
};

beforeEach(() => {
  world.root.destroyAllChildren();
  game ??= openGame();
  Object.assign(Ky.KyGameWorld, {
    GetAudioComponent: () => ({ PlayEffect() {} }),
    GetResourceComponent: () => ({ ReleasePrefabModuleByUIID() {} }),
  });
  world.step(0);
  game.room = 1;
});

/** Opens a panel and removes it on request, as the panel manager does. */
function open<Logic extends KyUILogic>(template: Template, Kind: ComponentClass<Logic>) {
  const panel = world.root.addChild(template.build()).getComponent(Kind) as Logic;
  game.events.AddListener(
    (_event, id: KyUIIDDefine) => id === panel.UIID && panel.node.destroy(),
    KyEventType.EVENT_UI_REMOVE_VIEW,
    'test',
    panel,
  );
  return panel;
}

it.each([
  ['for three seconds, then makes the edges of the screen blink', 3.1, [[5]]],
  ['until the player leaves', 1, []],
])('announces a boss %s', (_case, seconds, lights) => {
  const [covered, speeds, blinks] = [game.hear(COVERED), game.hear(SPEED_UP), game.hear(LIGHT)];
  const banner = open(boss, KyUIBossComming);
  expect([covered, speeds]).toEqual([[[true]], [[15, 7]]]);
  step(seconds, () => {
    banner.KyOnUpdate();
    // both halves together cover the widest screen without a gap
    const halves = [banner.moveSprT1.x, banner.moveSprT2.x].sort((one, other) => one - other);
    expect(halves[1] - halves[0]).toBe(776);
    expect(Math.max(...halves)).toBeGreaterThan(0);
  });
  game.events.SendEvent(LEFT);
  step(0.1);
  expect([banner.isValid, covered, blinks]).toEqual([false, [[true], [false]], lights]);
});

it('blinks as often as the latest request says', () => {
  const { shiningLightNode: light } = open(frameLight, KyUIRoomEffectOverUIStageView);
  game.events.SendEvent(LIGHT, 5);
  step(1);
  game.events.SendEvent(LIGHT, 3);
  const bright: boolean[] = [];
  step(2, () => {
    const isBright = light.active && light.opacity > 128;
    if (isBright !== (bright[bright.length - 1] ?? false)) bright.push(isBright);
  });
  expect([bright.filter(Boolean).length, light.active]).toEqual([3, false]);
});

it('shows the name of a skill for a second, even if it replaces another name', () => {
  const name = world.root.addChild(skillName.build()).getComponent(KyRoomSkillName) as KyRoomSkillName;
  name.InitSkillNameNode(1);
  step(0.7);
  name.InitSkillNameNode(2);
  const streak = name.sprSkillNameBg.node;
  expect([streak.x, streak.opacity]).toEqual([1470, 255]);
  step(0.9);
  expect([name.node.active, streak.x, streak.opacity]).toEqual([true, -1350, 0]);
  step(0.2);
  expect(name.node.active).toBe(false);
});
