/*
 * Tests how long the rage and storm skills last and which events they send. Each test gets a new
 * game and steps the skill manager by hand, without a scene. Arrays from `hear` collect the
 * events, so a test can check what was sent just before and just after a skill should end.
 */
import { beforeEach, expect, it } from 'vitest';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { openGame } from '../messages/testBench.ts';
import type { TSkillManager } from './TSkillManager.ts';

const [RAGE, STORM, MISSILE] = [901, 902, 12];

let game: ReturnType<typeof openGame>;
let timers: TSkillManager;
/**
 * Steps in frames of 20 ms. The tests stop about 0.1 s before and after each deadline, so rounding
 * in the summed frame times doesn't matter.
 */
const pass = (seconds: number) => {
  for (let frame = 0; frame < seconds * 50; frame++) timers.OnUpdate(1 / 50);
};
const hold = (...ids: string[]) =>
  timers.addUseSkill({ item_id: STORM, fixed_fishs: ids.map((fish_id) => ({ fish_id })) });

beforeEach(() => {
  game = openGame();
  // Replaces the audio component by one whose sounds do nothing.
  Object.assign(Ky.KyGameWorld, { GetAudioComponent: () => ({ PlayEffect() {} }) });
  timers = Fish.GetCurrentGameRoot().skillManager;
});

it.each([
  [3, 143, 5, 10],
  [5, 111, 6, 8],
])('at VIP %i a rage fires every %i ms with bullet %i for %i s', (vip_level, interval, bullet, seconds) => {
  game.login({ user_info: { vip_level } });
  const shown = game.hear(DuDoreingEvent.EVENT_SHOW_GUN_VIOLENT_EFF);
  const hidden = game.hear(DuDoreingEvent.EVENT_HIDE_GUN_VIOLENT_EFF);
  const { timeShootInterval } = timers.m_shotManagetCtr;
  expect([timers.addUseSkill({ item_id: MISSILE }), shown]).toEqual([false, []]);
  timers.addUseSkill({ item_id: RAGE });
  pass(3);
  // A second rage restarts the time instead of adding to it: at VIP 3 it ends 3 + 10 = 13 s after
  // the first use, with a single event to hide it.
  timers.addUseSkill({ item_id: RAGE });
  pass(seconds - 0.1);
  expect([timeShootInterval.fSensitive, shown, hidden]).toEqual([interval, [[bullet], [bullet]], []]);
  pass(0.2);
  expect([timeShootInterval.fSensitive, hidden.length]).toEqual([200, 1]);
});

it('releases the targets of each storm after 7 s, and forgets them all when the player leaves the room', () => {
  game.login();
  const frozen = game.hear(DuDoreingEvent.EVENT_ROOM_FROZEN_FISHS);
  const spheres = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
  hold('1_1');
  pass(3);
  hold('1_2', '1_3');
  pass(3.9);
  // Taking the events out empties the array, so each check sees only new ones. The storms start at
  // 0 and 3 s, and therefore end at 7 and 10 s.
  expect(frozen.splice(0)).toHaveLength(2);
  pass(0.2);
  expect(frozen.splice(0)).toEqual([[['1_1'], false]]);
  pass(2.8);
  expect(frozen).toEqual([]);
  pass(0.2);
  expect(frozen.splice(0)).toEqual([[['1_2', '1_3'], false]]);
  // A storm without targets shows no sphere, so the count stays at 2.
  hold();
  expect(spheres).toHaveLength(2);

  game.events.SendEvent(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM);
  expect(timers.frozenSkills).toEqual([]);
  frozen.length = 0;
  // Longer than the 7 s of a storm, so a timer that survived leaving would show up.
  pass(8);
  expect(frozen).toEqual([]);
});
