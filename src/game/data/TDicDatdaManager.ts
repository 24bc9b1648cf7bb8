import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { ConfigTables } from './ConfigTables.ts';
import { ITEM_ID } from './ITEM_ID.ts';
import { TAllMissionManager } from './TAllMissionManager.ts';
import type { Tables } from './Tables.ts';
import { TPlayerInfo } from './TPlayerInfo.ts';

/** The game's tables on the client. */
export class TDicDatdaManager extends ConfigTables {
  static #instance: TDicDatdaManager | null = null;

  static getInstance() {
    TDicDatdaManager.#instance ??= new TDicDatdaManager();
    return TDicDatdaManager.#instance;
  }

  /** True once all tables are loaded. */
  bLoaded = false;
  #loads = 0;

  /** Loads all tables again and sends `EVENT_LOAD_CONFIG_OVER` when they are ready. */
  loadJson() {
    this.bLoaded = false;
    const load = ++this.#loads;
    Ky.KyGameWorld.GetResourceComponent().LoadJson<Tables>('config/dicJson', (tables) => {
      // ignores responses to earlier calls
      if (load !== this.#loads) return;
      this.readTables(tables);
      this.initMissionData(tables.task);
      this.bLoaded = true;
      sendEvent(DuDoreingEvent.EVENT_LOAD_CONFIG_OVER);
    });
  }

  initMissionData(json: Tables['task']) {
    TAllMissionManager.getInstance().initConfigData(json);
  }

  // rooms and bets

  override getTDicRoomVoByRoomType(roomType: number) {
    const isJifen = KyAppDefine.GameAppName === 'JIFEN';
    return super.getTDicRoomVoByRoomType(isJifen && roomType < 50 ? roomType + 50 : roomType);
  }

  /** Returns the room's bets, lowest first. */
  GetRoomBetArr(roomType: number): readonly number[] {
    return this.getTDicRoomVoByRoomType(roomType)?.Guns ?? [];
  }

  GetRoomMinConfBetValue(roomType: number) {
    return this.GetRoomBetArr(roomType)[0] ?? 1;
  }

  GetRoomMaxConfBetValue(roomType: number) {
    return this.GetRoomBetArr(roomType).at(-1) ?? 0;
  }

  GetRoomMinConfBetIndex(roomType: number) {
    const [smallest] = this.GetRoomBetArr(roomType);
    return smallest === undefined ? 1 : this.GetBetIndexByBetValue(smallest);
  }

  /** Returns the skin of the bullets for this bet. */
  GetRoomShotSkinBuyGunValue(roomType: number, gunValue: number | string) {
    const place = this.GetRoomBetArr(roomType).indexOf(Number(gunValue));
    return this.getTDicRoomVoByRoomType(roomType)?.GunsSkinIndex[place] ?? 1;
  }

  GetRoomEnterGoldLimitByRoomType(roomType: number) {
    return this.getTDicRoomVoByRoomType(roomType)?.mingolds ?? 0;
  }

  /** Returns the room's highest bet that is lower than the player's gold, or the lowest bet if there is none. */
  GetMaxBetValueByMoney(roomType: number, money: number) {
    const bets = this.GetRoomBetArr(roomType);
    if (bets.length === 0) KyGameUtils.FishError('Ky', `Room ${roomType} has no bets`);
    return bets.findLast((bet) => bet < money) ?? bets[0];
  }

  GetBetValueByBetIndex(index: number) {
    const value = this.roomBetIndexValueVo.betIndexValueMap.get(index);
    if (value === undefined) KyGameUtils.FishError('Ky', `No bet has the index ${index}`);
    return value ?? 0;
  }

  GetBetIndexByBetValue(value: number) {
    for (const [index, bet] of this.roomBetIndexValueVo.betIndexValueMap) if (bet === value) return index;
    KyGameUtils.FishError('Ky', `No bet has the value ${value}`);
    return -1;
  }

  // texts and pictures

  /** Returns a random tip. */
  GetOnLoadingTips() {
    return this.arrLoadingTips[KyGameUtils.GetRandNum(0, this.arrLoadingTips.length - 1)] ?? '';
  }

  /** Updates the pictures of the rage items. They show the level of rage, which depends on the player's VIP level. */
  onChangeSkillRes() {
    const rage = this.getDicItemById(ITEM_ID.VIOLENT_SKLL);
    const newcomersRage = this.getDicItemById(ITEM_ID.VIOLENT_NEW_SKLL);
    const skill = rage && this.getDicSkillVoById(rage.skillId);
    if (!newcomersRage || !skill) return;
    const { vip_level } = TPlayerInfo.getInstance().getPlayerVo();
    const { shoot_type } = skill.getCurrentSkilInfo(vip_level, true);
    rage.iconResName = `${rage.itemID}_${shoot_type}`;
    newcomersRage.iconResName = rage.iconResName;
  }
}
