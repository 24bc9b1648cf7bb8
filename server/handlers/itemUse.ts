import { ITEM_ID } from '../../src/game/data/ITEM_ID.ts';
import { MissionClass } from '../../src/game/data/MissionClass.ts';
import { SKILL_TYPE } from '../../src/game/data/SKILL_TYPE.ts';
import type { SkillEntry, TDicSkillVo } from '../../src/game/data/TDicSkillVo.ts';
import type { ItemCount } from '../../src/game/data/tableValues.ts';
import { targetIdOf } from '../../src/game/targets/targetId.ts';
import { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import type { Answer, Request } from '../../src/network/schema/messages.ts';
import { emResponseCode } from '../../src/network/schema/World.ts';
import { changeItems, countOf } from '../items.ts';
import type { Luck } from '../Luck.ts';
import { countForMissions } from '../missions.ts';
import type { Player } from '../Player.ts';
import { missilePrizeOf } from '../prizes.ts';
import { Refusal } from '../Refusal.ts';
import type { RoomVisit } from '../RoomVisit.ts';
import { tables, targetRows } from '../tables.ts';
import type { Handlers } from './index.ts';

const { CS_MSG_ROOM_USE_ITEM, CS_MSG_ROOM_BROAD_USE_ITEM } = ZbNetCommond;
const { SKILL_VIOLENT, SKILL_MAGNETISM } = SKILL_TYPE;

/** Maximum number of target ids that are read from a request. Players never see this many targets at once. */
const MOST_TARGETS = 200;

type UseRequest = Request<typeof CS_MSG_ROOM_USE_ITEM>;
type Outcome = Answer<typeof CS_MSG_ROOM_BROAD_USE_ITEM>['item_info'];

function useItem(player: Player, request: UseRequest) {
  const { account, game, visit } = player;
  const { item_id } = request;
  const skill = tables.getSkillOfItem(item_id);
  if (!visit?.isReady) throw new Refusal(emResponseCode.CODE_ITEM_INVALID);
  let outcome: Outcome;
  if (item_id === ITEM_ID.DAODAN) outcome = launchMissiles(player, visit, request);
  else if (skill) outcome = useSkill(player, visit, request, skill);
  else throw new Refusal(emResponseCode.CODE_ITEM_INVALID);
  player.send(CS_MSG_ROOM_BROAD_USE_ITEM, {
    item_info: { uid: account.uid, item_id, use_msec: game.clock.now(), ...outcome },
  });
}

/** Launches missiles. The gold that they win doesn't count for missions or for the result of a treasure run. */
function launchMissiles(player: Player, visit: RoomVisit, { item_id, item_count }: UseRequest): Outcome {
  const { account, game } = player;
  if (!Number.isInteger(item_count) || item_count < 1 || item_count > countOf(account, item_id)) {
    throw new Refusal(emResponseCode.CODE_ITEM_NOT_ENOUGH);
  }
  const gold = { item_id: ITEM_ID.GOLD, item_count: missilePrizeOf(item_count, game.luck) };
  changeItems(account, [{ item_id, item_count: -item_count }, gold]);
  visit.excludeFromRun([gold]);
  countForMissions(player, MissionClass.USE_ITEM, item_id, item_count);
  return { item_count, drops: { items: [{ item_id: gold.item_id, count: gold.item_count }] } };
}

function useSkill(player: Player, visit: RoomVisit, request: UseRequest, skill: TDicSkillVo): Outcome {
  const { account, game } = player;
  const { skill_type } = skill;
  const entry = skill.getCurrentSkilInfo(account.user.vip_level, true);
  const isKnown = skill_type === SKILL_VIOLENT || skill_type === SKILL_MAGNETISM;
  if (!isKnown || request.item_count !== 1 || !visit.canUse(skill_type, entry)) {
    throw new Refusal(emResponseCode.CODE_ITEM_INVALID);
  }
  const held = skill_type === SKILL_MAGNETISM ? drawTargets(visit, request, entry, game.luck) : [];
  const price = priceOf(player, request.item_id, entry);
  if (price) {
    changeItems(account, [{ item_id: price.item_id, item_count: -price.item_count }]);
    countForMissions(player, MissionClass.USE_ITEM, price.item_id, price.item_count);
  } else countForMissions(player, MissionClass.USE_ITEM, request.item_id, 1);
  visit.noteUse(skill_type, entry);
  visit.room.hold(held, entry.effect_msec);
  return {
    item_count: price?.item_id === request.item_id ? price.item_count : 0,
    fixed_fishs: held.map((fish_id) => ({ fish_id })),
  };
}

/**
 * Returns the price of a skill: one of the skill's items, or diamonds if the player has none. At some VIP levels, the
 * skill is free.
 */
function priceOf({ account }: Player, item_id: number, { need_diamond }: SkillEntry): ItemCount | null {
  if (need_diamond === 0) return null;
  if (countOf(account, item_id) > 0) return { item_id, item_count: 1 };
  return { item_id: ITEM_ID.DIAMOND, item_count: need_diamond };
}

/** Chooses which of the visible targets a storm stops. Large ones are more likely. */
function drawTargets({ room }: RoomVisit, { scene_fish_ids }: UseRequest, entry: SkillEntry, luck: Luck) {
  const { attack_min_num = 0, attack_max_num = 0 } = entry;
  const left = new Map(
    scene_fish_ids.slice(0, MOST_TARGETS).flatMap((id) => {
      const target = room.flyingTarget(id);
      return target ? [[targetIdOf(target), target]] : [];
    }),
  );
  if (left.size === 0) throw new Refusal(emResponseCode.CODE_ITEM_INVALID);
  const drawn: string[] = [];
  for (let count = luck.between(attack_min_num, attack_max_num); count > 0 && left.size > 0; count--) {
    const ids = [...left.keys()];
    const weights = [...left.values()].map(
      ({ nFishType }) => targetRows.get(nFishType)?.skill_fixed_weight ?? 0,
    );
    const id = ids[luck.pick(weights)];
    drawn.push(id);
    left.delete(id);
  }
  return drawn;
}

export const itemUseHandlers = { [CS_MSG_ROOM_USE_ITEM]: useItem } satisfies Handlers;
