import { ITEM_ID } from '../../src/game/data/ITEM_ID.ts';
import { isGold } from '../../src/game/data/isGold.ts';
import { MissionClass } from '../../src/game/data/MissionClass.ts';
import type { ItemCount } from '../../src/game/data/tableValues.ts';
import type { WaveTarget } from '../../src/game/targets/waveTargets.ts';
import { ZbNetCommond } from '../../src/network/KyNetCommand.ts';
import type { Request } from '../../src/network/schema/messages.ts';
import { emResponseCode } from '../../src/network/schema/World.ts';
import { collectShot, drawOf } from '../draws.ts';
import { changeItems } from '../items.ts';
import { countForMissions } from '../missions.ts';
import type { Player } from '../Player.ts';
import { prizeOf } from '../prizes.ts';
import { Refusal } from '../Refusal.ts';
import type { RoomVisit } from '../RoomVisit.ts';
import { addScore } from '../rankings.ts';
import { tables, targetRows } from '../tables.ts';
import type { Handlers } from './index.ts';

const { CS_MSG_ROOM_CHANGE_PAO, CS_MSG_ROOM_BULLET, CS_MSG_ROOM_BROAD_BULLET } = ZbNetCommond;
const { CS_MSG_ROOM_HIT, CS_MSG_ROOM_BROAD_HIT } = ZbNetCommond;

/** Changes the bet if the player may use the new one. Always responds, because the client waits for the response. */
function changeBet(player: Player, pao: number) {
  const { account, visit } = player;
  if (!visit?.isReady) return;
  if (visit.allowsBet(pao)) visit.bet = pao;
  player.send(CS_MSG_ROOM_CHANGE_PAO, { uid: account.uid, pao: visit.bet });
}

function shoot(player: Player, { bullet_id, bullet_type }: Request<typeof CS_MSG_ROOM_BULLET>) {
  const { account, visit } = player;
  const mayShoot =
    visit?.isReady &&
    !visit.bullets.has(bullet_id) &&
    visit.bullets.size < tables.GetBulletLimit() &&
    player.shotRate.take(visit.shotsPerSecond);
  // the game shows no message for this error code
  if (!mayShoot) throw new Refusal(emResponseCode.CODE_SYSTEM_1);
  const { bet } = visit;
  payShot(player, visit);
  visit.bullets.set(bullet_id, bet);
  player.send(CS_MSG_ROOM_BROAD_BULLET, {
    uid: account.uid,
    bullet_id,
    bullet_type,
    count: bet,
    rotation_angle: 0,
    gold: account.user.gold,
    draw_info: drawOf(account, visit.room.type),
  });
}

function payShot(player: Player, visit: RoomVisit) {
  const { account } = player;
  const { room, bet } = visit;
  changeItems(account, [{ item_id: ITEM_ID.GOLD, item_count: -bet }]);
  account.total_fire_gold += bet;
  if (visit.runShots) visit.runShots.cost += bet;
  visit.startRun();
  collectShot(account, room.type, bet);
  countForMissions(player, MissionClass.SHOT_COIN, null, bet);
}

/** Handles a hit. Ignores bullets that have already hit. */
function hit(player: Player, { bullet_id, fish_id }: Request<typeof CS_MSG_ROOM_HIT>) {
  const { account, game, visit } = player;
  const bet = visit?.bullets.get(bullet_id);
  if (!visit || bet === undefined) return;
  visit.bullets.delete(bullet_id);
  const target = visit.room.livingTarget(fish_id);
  const row = target && targetRows.get(target.nFishType);
  const drops = row ? prizeOf(row, bet, game.luck, visit.runShots) : [];
  if (target && drops.length > 0) payKill(player, visit, target, drops);
  const items = drops.map(({ item_id, item_count }) => ({ item_id, count: item_count }));
  player.send(CS_MSG_ROOM_BROAD_HIT, {
    uid: account.uid,
    bullet_id,
    fish_id,
    drops: items.length > 0 ? { items } : null,
    gold: account.user.gold,
    total_fire_gold: account.total_fire_gold,
  });
}

function payKill(player: Player, { room, runShots }: RoomVisit, target: WaveTarget, drops: ItemCount[]) {
  room.kill(target);
  changeItems(player.account, drops);
  countForMissions(player, MissionClass.KILL_FISH, target.nFishType, 1);
  for (const { item_id, item_count } of drops) {
    if (item_id === ITEM_ID.TICKET) player.account.user.total_hit_liquan += item_count;
    if (!isGold(item_id)) continue;
    countForMissions(player, MissionClass.KILL_COIN, null, item_count);
    addScore(player, item_count);
    if (runShots) runShots.won += item_count;
  }
}

export const shootingHandlers = {
  [CS_MSG_ROOM_CHANGE_PAO]: (player, { pao }) => changeBet(player, pao),
  [CS_MSG_ROOM_BULLET]: shoot,
  [CS_MSG_ROOM_HIT]: hit,
} satisfies Handlers;
