import { MissionClass } from '../../src/game/data/MissionClass.ts';
import { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import type { Request } from '../../src/network/schema/messages.ts';
import { emResponseCode } from '../../src/network/schema/World.ts';
import { changeItems } from '../items.ts';
import { periodOf, settleMissions, tellMissions } from '../missions.ts';
import type { Player } from '../Player.ts';
import { Refusal } from '../Refusal.ts';
import type { Handlers } from './index.ts';

const { CS_MSG_GAME_TASK_POINTS, CS_MSG_GAME_TASK_REWARD } = ZbNetCommond;
const { CODE_ALREADY_TAKE_REWARD, CODE_ENTER_ROOM_NEED_NOT_ENOUGH: NOT_REACHED } = emResponseCode;

/** Client and server both count the player's time online. The client may be ahead by this many seconds. */
const ONLINE_TOLERANCE = 5;

function claimedPeriod({ account, game }: Player, dtype: number) {
  const period = periodOf(dtype);
  if (!period) throw new Refusal(NOT_REACHED);
  settleMissions(account, game.clock);
  return { period, state: account.missions[period.name] };
}

function claimMission(player: Player, { task_id, task_d_type }: Request<typeof CS_MSG_GAME_TASK_POINTS>) {
  const { period, state } = claimedPeriod(player, task_d_type);
  if (state.claimed.includes(task_id)) throw new Refusal(CODE_ALREADY_TAKE_REWARD);
  const mission = period.table.task.find(({ id }) => id === task_id);
  const tolerance = mission?.tasktype === MissionClass.ONLINE_TIME ? ONLINE_TOLERANCE : 0;
  if (!mission || (state.counts[task_id] ?? 0) + tolerance < mission.count) {
    // the client thought that the mission was finished, so send it the true progress
    tellMissions(player, period);
    throw new Refusal(NOT_REACHED);
  }
  state.counts[task_id] = mission.count;
  state.claimed.push(task_id);
  player.send(CS_MSG_GAME_TASK_POINTS, { task_id, task_d_type });
}

function openBox(player: Player, { points, task_d_type }: Request<typeof CS_MSG_GAME_TASK_REWARD>) {
  const { period, state } = claimedPeriod(player, task_d_type);
  if (state.boxes.includes(points)) throw new Refusal(CODE_ALREADY_TAKE_REWARD);
  const box = period.table.reward.find((known) => known.points === points);
  const earned = period.table.task
    .filter(({ id }) => state.claimed.includes(id))
    .reduce((sum, mission) => sum + mission.points, 0);
  if (!box || earned < points) {
    tellMissions(player, period);
    throw new Refusal(NOT_REACHED);
  }
  changeItems(player.account, box.rewards);
  state.boxes.push(points);
  player.send(CS_MSG_GAME_TASK_REWARD, { points, task_d_type, items: box.rewards });
}

export const missionHandlers = {
  [CS_MSG_GAME_TASK_POINTS]: claimMission,
  [CS_MSG_GAME_TASK_REWARD]: openBox,
} satisfies Handlers;
