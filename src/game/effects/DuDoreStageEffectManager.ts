import { type Component, call, delay, type Point, SceneNode, sequence } from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingModule } from '../core/DuDoreingModule.ts';
import { DuDoreingUIPos } from '../core/DuDoreingUIPos.ts';
import { DuDoreingUIUtils } from '../core/DuDoreingUIUtils.ts';
import { field } from '../core/field.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { mainPlayer, playSound } from '../core/shortcuts.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import type { DuDore } from '../targets/DuDore.ts';
import type { KyLotteryFish } from '../targets/KyLotteryFish.ts';
import { buildEffect } from './buildEffect.ts';
import { DuDoreDeadFishBoom } from './DuDoreDeadFishBoom.ts';
import { DuDoreingFishTalkNode } from './DuDoreingFishTalkNode.ts';
import { DuDoreingItemDropEffect } from './DuDoreingItemDropEffect.ts';
import { DuDoreLineGoldDropEffect } from './DuDoreLineGoldDropEffect.ts';
import { DuDoreLvNode } from './DuDoreLvNode.ts';
import { GoldDishEnumType } from './GoldDishEnumType.ts';
import { KyBossBombEffect } from './KyBossBombEffect.ts';
import { KyBossDeadShineEffect } from './KyBossDeadShineEffect.ts';
import { KyGetGoldDishNode } from './KyGetGoldDishNode.ts';
import { KyNewBombEff } from './KyNewBombEff.ts';
import { KyRoomGetLotteryDish } from './KyRoomGetLotteryDish.ts';
import { KySpriteSignNum } from './KySpriteSignNum.ts';
import { MissileStrike } from './MissileStrike.ts';
import { Pool } from './Pool.ts';
import type { CoinDrop, ItemDrop, RewardPlate } from './rewardEvents.ts';

const { DishNone, DishLottery, DishBulletSkill } = GoldDishEnumType;

/** Drawing orders of the effects on the drop layer, which lies above the controls. */
const [COINS, EXPLOSIONS, AMOUNTS, PLATES, ITEMS] = [0, 1, 2, 8, 9];
/** Drawing order of boss explosions, which are in the layer below the planes. */
const BOSS_BOMBS = 10;
/** Number of coin flights that are created in advance when the player enters a room. */
const PREPARED_FLIGHTS = 3;
const AMOUNT_DELAY = 0.1;
/** Least distance between the middle of a win's number and the upper or lower edge of the screen. */
const AMOUNT_HEIGHT = 60;

/** Adds an effect to the drop layer, unless it is already there. */
function addDrop(node: SceneNode, nZOrder: number) {
  if (!node.parent) sendEvent(DuDoreingEvent.EVENT_UI_DROP_ADD_ONE_DROP_TO_SCENE, node, nZOrder);
}

/**
 * Shows the effects of a room: explosions, missiles, flying coins, and the amounts that the player wins. All positions
 * are in the coordinates of `field`.
 */
export class DuDoreStageEffectManager extends DuDoreingModule {
  static override readonly className: string = 'DuDoreStageEffectManager';
  override moduleName = DuDoreStageEffectManager.className;

  /** Positions of the gold and ticket counters, to which won items fly. */
  readonly mapSpecialGamePanelMovePos = new Map<number, Point>([
    [ITEM_ID.GOLD, { x: 47, y: 31 }],
    [ITEM_ID.TICKET, { x: 565, y: 31 }],
  ]);

  readonly missileStrike = new MissileStrike();
  readonly pools = {
    coinFlights: new Pool(() => new DuDoreLineGoldDropEffect()),
    amounts: new Pool(() => buildEffect('fishing_signNum_node', KySpriteSignNum)),
    coinBursts: new Pool(() => new SceneNode('burst').addComponent(DuDoreDeadFishBoom)),
    explosions: new Pool(() => buildEffect('Boss_Explosion', KyNewBombEff)),
    bossBombs: new Pool(() => buildEffect('fishing_room_boss_bomb_eff', KyBossBombEffect)),
    bossShines: new Pool(() => buildEffect('fishing_room_boss_shine_eff', KyBossDeadShineEffect)),
    plates: new Pool(() => buildEffect('fish_gold_dish_effect', KyGetGoldDishNode)),
    missiles: this.missileStrike.missiles,
    impacts: this.missileStrike.impacts,
    levels: new Pool(() => buildEffect('zaderuve_room_plane_lv', DuDoreLvNode)),
    itemDrops: new Pool(() => new SceneNode('drop').addComponent(DuDoreingItemDropEffect)),
  };
  /** The plate that shows tickets. Created when the player first wins tickets in the room. */
  lotteryDishNode: KyRoomGetLotteryDish | null = null;
  /** The speech bubble of the targets. Created when a target first speaks in the room. */
  nodeFishTalk: DuDoreingFishTalkNode | null = null;
  /** The amount just won, which is shown at the gold counter. Null if none is shown. */
  #counterAmount: KySpriteSignNum | null = null;

  override onLoad() {
    super.onLoad();
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM, this.HandleMainPlayerLeave);
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_ENTERROOM, this.HandleMianPlayerEnter);
    this.hear(DuDoreingEvent.EVENT_UI_GAME_EFFCT_GOLD_DISH, this.HandleShowGoldDishEffct);
    this.hear(DuDoreingEvent.EVENT_ROOM_GOLDITEMDROP_EFFECT, this.HandleGoldDropEffect);
    this.hear(DuDoreingEvent.EVENT_ROOM_EFFECT_FISH_DEAD_BOOM, this.HandleDeadFishBoomEffect);
    this.hear(DuDoreingEvent.EVENT_ROOM_EFFECT_GOLD_BOOM, this.HandleGoldBoomEffect);
    this.hear(DuDoreingEvent.EVENT_ROOM_EFFECT_BOSS_BOOM, this.HandleBossBoomEffect);
    this.hear(DuDoreingEvent.EVENT_UI_GAME_EFFCT_ITEM_DROP_EFF, this.HandleShowItemDropEffct);
    this.hear(DuDoreingEvent.EVENT_ROOM_EFFECT_BULLET_SKILL_BOOM, this.HandleBulletSkillBoomEffect);
    this.hear(DuDoreingEvent.EVENT_UI_GAME_EFFCT_FISH_TALKING, this.HandleShowFishTalkNode);
    this.hear(DuDoreingEvent.EVENT_SHOW_FISH_LV_LABEL, this.HandleShowFishLvLabel);
    this.hear(DuDoreingEvent.EVENT_REMOVE_FISH_LV_LABEL, this.HandleRemoveFishLvLabel);
  }

  // rooms

  HandleMianPlayerEnter() {
    this.SetModuleEnable(true);
    const { coinFlights } = this.pools;
    while (coinFlights.free.size() < PREPARED_FLIGHTS) {
      const flight = new DuDoreLineGoldDropEffect();
      addDrop(flight, COINS);
      coinFlights.free.append(flight);
    }
  }

  /** Destroys all effects, even if they are still running. */
  HandleMainPlayerLeave() {
    this.SetModuleEnable(false);
    for (const pool of Object.values(this.pools)) {
      pool.release((effect: SceneNode | Component) =>
        (effect instanceof SceneNode ? effect : effect.node).destroy(),
      );
    }
    this.#counterAmount = null;
    this.lotteryDishNode?.node.destroy();
    this.lotteryDishNode = null;
    this.nodeFishTalk?.node.destroy();
    this.nodeFishTalk = null;
  }

  // coins and amounts

  HandleGoldDropEffect(_event: number, { nItemCount, nSeatID, ...flight }: CoinDrop) {
    if (flight.nEffectType === 0) return;
    const flyTo = this.#counterOf(flight.nItemType);
    this.pools.coinFlights.run((coins, over) => {
      addDrop(coins, COINS);
      coins.RunLineDropEffect({
        ...flight,
        flyTo,
        landed: () => this.ShowMainPlayerAddCoin(nItemCount, nSeatID),
        over: () => {
          playSound(DuDoreingResPath.Sound_Get_Coin);
          over();
        },
      });
    });
    playSound(DuDoreingResPath.Sound_Get_Coin);
    this.#showAmount(flight.startPos, (amount, over) =>
      amount.SetShowNumWithSignScaleDelayDisappear(nItemCount, AMOUNT_DELAY, over),
    );
  }

  #counterOf(item: number) {
    return this.mapSpecialGamePanelMovePos.get(item) ?? DuDoreingUIPos.roomSpecialGamePanelPos2;
  }

  /** Shows the amount at the counter after the coins have arrived there. */
  ShowMainPlayerAddCoin(nGold: number, nSeatID: number) {
    const place = { ...DuDoreingUIPos.effectPosArr[nSeatID] };
    if (mainPlayer()?.IsNeedTranslate()) DuDoreingUIUtils.GetTranslatePos(place);
    this.#showAmount(place, (amount, over) => {
      // two amounts on top of each other would be unreadable
      this.#counterAmount?.Vanish();
      this.#counterAmount = amount;
      amount.SetShowNumWithSignDelayDisappear(nGold, 0, () => {
        this.#counterAmount = null;
        over();
      });
    });
  }

  #showAmount(place: Point, show: (amount: KySpriteSignNum, over: () => void) => void) {
    this.pools.amounts.run((amount, over) => {
      addDrop(amount.node, AMOUNTS);
      show(amount, over);
      const { x, y } = field.keepOnScreen(place, amount.halfWidth, AMOUNT_HEIGHT, AMOUNT_HEIGHT);
      amount.node.setPosition(x, y);
    });
  }

  // explosions

  HandleDeadFishBoomEffect(_event: number, pos: Point) {
    this.pools.explosions.run((explosion, over) => {
      addDrop(explosion.node, EXPLOSIONS);
      explosion.ShowEff(pos, over);
    });
  }

  /** Shows a burst of coins, but only for some values of `dishType`. */
  HandleGoldBoomEffect(_event: number, pos: Point, _bShake: boolean, _nScale: number, dishType: number) {
    if (dishType === DishNone || dishType === DishLottery) return;
    if (dishType === DishBulletSkill || !(dishType in GoldDishEnumType)) {
      KyGameUtils.FishError('Ky', `fishDead boom with wrong dishType : ${dishType}`);
      return;
    }
    this.pools.coinBursts.run((burst, over) => {
      addDrop(burst.node, EXPLOSIONS);
      burst.RunCoinBombAnimation(pos, over);
    });
  }

  HandleBossBoomEffect(_event: number, boomPos: Point, nFishType: number) {
    this.pools.bossBombs.run((bomb, over) => {
      if (!bomb.node.parent) {
        sendEvent(DuDoreingEvent.EVENT_UI_SHOW_ONE_EFFECT_TO_SCENE, bomb.node, BOSS_BOMBS);
      }
      bomb.ShowFishBomb(nFishType, boomPos, over);
    });
    this.pools.bossShines.run((shine, over) => {
      addDrop(shine.node, ITEMS);
      shine.ShowBossShine(boomPos, over);
    });
  }

  HandleBulletSkillBoomEffect(_event: number, bulletNum: number, callback = () => {}) {
    this.missileStrike.launch(bulletNum, callback);
  }

  // speech bubbles and levels of targets

  HandleShowFishTalkNode(_event: number, fish: KyLotteryFish) {
    this.nodeFishTalk ??= buildEffect('fish_talk_node_effect', DuDoreingFishTalkNode);
    if (!this.nodeFishTalk) return;
    addDrop(this.nodeFishTalk.node, ITEMS);
    this.nodeFishTalk.ShowTalkCell(fish);
  }

  HandleShowFishLvLabel(_event: number, fish: DuDore) {
    const label = this.pools.levels.take();
    if (!label) return;
    label.SetBindFishAndShow(fish);
    fish.SetLvNode(label.node);
  }

  HandleRemoveFishLvLabel(_event: number, node: SceneNode) {
    const label = node.getComponent(DuDoreLvNode);
    if (!label) return;
    node.active = false;
    this.pools.levels.giveBack(label);
  }

  // plates

  HandleShowGoldDishEffct(_event: number, { nDishType, nGold, nTickets, fishPos, fDelay }: RewardPlate) {
    if (nDishType === DishNone) return;
    if (!(nDishType in GoldDishEnumType)) {
      KyGameUtils.FishError('Ky', `HandleShowGoldDishEff : error dishType ; ${nDishType}`);
    } else if (nDishType === DishLottery) {
      if (nTickets > 0) this.#countTickets(nTickets, fDelay);
    } else if (nGold > 0) {
      this.pools.plates.run((plate, over) => {
        addDrop(plate.node, PLATES);
        plate.DisplayGetGoldDish(nDishType, nGold, fishPos, fDelay, over);
      });
    }
  }

  /** Shows tickets on a plate after a delay. */
  #countTickets(nTickets: number, fDelay: number) {
    this.lotteryDishNode ??= buildEffect('room_get_lottery_node', KyRoomGetLotteryDish);
    const { lotteryDishNode: plate } = this;
    if (!plate) return;
    addDrop(plate.node, PLATES);
    plate.node.parent?.runAction(
      sequence(
        delay(fDelay),
        call(() => plate.RunScrollActionNow(nTickets)),
      ),
    );
  }

  // items

  /** Shows icons of the items that the player has won. When the icons reach the counter, the player gets the items. */
  HandleShowItemDropEffct(_event: number, drop: ItemDrop) {
    const { nItemType, nItemCount, startPos, nIcons = nItemCount } = drop;
    const player = mainPlayer();
    if (!player) return;
    playSound(DuDoreingResPath.Sound_Drop_item);
    const nInstanceID = player.GeneralDropInstanceID();
    player.HandleMainPlayerFishingItemDrop(null, { ...drop, nInstanceID });
    this.pools.itemDrops.run((icons, over) => {
      addDrop(icons.node, ITEMS);
      icons.RunDropItemNodeEffect(nItemType, nIcons, startPos, this.#counterOf(nItemType), () => {
        over();
        sendEvent(DuDoreingEvent.EVENT_ROOM_ITEMDROP_BILLING, nInstanceID, nItemType, nItemCount);
        sendEvent(DuDoreingEvent.EVENT_DROP_ITEM_OVER);
      });
    });
    if (nItemType === ITEM_ID.TICKET) {
      TPlayerInfo.getInstance().getPlayerVo().addHistoryTotalLiquan(nItemCount);
    }
  }
}
