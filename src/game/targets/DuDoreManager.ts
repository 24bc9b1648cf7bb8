import { KyEventType } from '../../framework/events/KyEventType.ts';
import { KyLinkedList } from '../../framework/KyLinkedList.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import type { WaveStart } from '../messages/roomResults.ts';
import type { DuDore } from './DuDore.ts';
import { DuDoreFactory } from './DuDoreFactory.ts';
import type { DuDoreGroup, GroupPlacement } from './DuDoreGroup.ts';
import type { DuDoreingBasicFish, FishPlacement } from './DuDoreingBasicFish.ts';
import { fishInfoOf } from './DuDoreingFishDataModule.ts';
import { FrozenEffects } from './FrozenEffects.ts';
import { LivingFish } from './LivingFish.ts';
import { type TargetNumbers, targetIdOf } from './targetId.ts';

/** A wave change that begins with the end of the last wave. */
const WAVE_ENDS = 1;

/** Brings targets and formations into the room, steps them, and takes them out. */
export class DuDoreManager extends LivingFish {
  static override readonly className: string = 'DuDoreManager';
  override moduleName = DuDoreManager.className;

  readonly lisLivingFishGroup = new KyLinkedList<DuDoreGroup>();
  readonly fishFactory = new DuDoreFactory();
  /** How many freezes hold a target, by its id. */
  readonly mapFrozenFishRef = new Map<string, number>();
  readonly frozenEffects = new FrozenEffects();
  /** Ids of targets that the server told dead before they appeared here. */
  notFindDeadFishList: string[] = [];
  /** Types that don't appear; one that was hidden twice is here twice. */
  readonly removeSpecialFishTypeArr: number[] = [];
  /** There is room for one boss. */
  bBossFishInScene = false;
  /** It has come, but nobody was told yet. */
  #isBossUnannounced = false;

  constructor() {
    super();
    this.hear(DuDoreingEvent.EVENT_FISH_LOGIC_START_ROOM_LOGIC, this.HandleStartRoomLogic);
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM, this.HandleMainPlayerLeaveRoom);
    this.hear(DuDoreingEvent.EVENT_FISH_LOGIC_INIT_TOLLGATE, this.HandleInitTollgate);
    this.hear(DuDoreingEvent.EVENT_FISH_LOGIC_CHANGE_TOLLGATE, this.HandleChangeTollgate);
    this.hear(DuDoreingEvent.EVENT_FISH_LOGIC_CHANGE_TOLLGATE_NEWGUIDE, this.HandleChangeTollgateQuickly);
    this.hear(DuDoreingEvent.EVENT_ROOM_FROZEN_FISHS, this.HandleFrozenFishs);
    this.hear(DuDoreingEvent.EVENT_ROOM_SHOW_FROZEN_FISHS_EFFECT, this.ShowFrozenEffectOnFish);
    this.hear(DuDoreingEvent.EVENT_ROOM_BOSSFISH_IN_SCENE, this.HandleBossFishInScene);
    this.hear(DuDoreingEvent.EVENT_UI_GAME_CRAD_FISH_INVISIBLE, this.AddRemoveSpecialFishType);
    this.hear(DuDoreingEvent.EVENT_UI_GAME_CRAD_FISH_VISIBLE, this.ReduceRemoveSpecialFishType);
  }

  // rooms

  HandleStartRoomLogic() {
    if (!Fish.IsInFishingLobby()) this.SetModuleEnable(true);
  }

  HandleMainPlayerLeaveRoom() {
    if (Fish.IsInFishingLobby()) return;
    this.ResetFishManager();
    this.SetModuleEnable(false);
  }

  ResetFishManager() {
    this.mapFrozenFishRef.clear();
    this.ClearAllLivingFish();
    this.ClearAllLivingFishGroup();
    this.notFindDeadFishList = [];
    this.fishFactory.ReleaseFishFactory();
    this.frozenEffects.DestroyAllFrozenEff();
    this.bBossFishInScene = false;
    this.#isBossUnannounced = false;
  }

  // steps

  override OnUpdate(fDelta: number, fFixedDelta = 0, flag = false) {
    if (!super.OnUpdate(fDelta, fFixedDelta, flag)) return false;
    this.UpdateLivingFish(fDelta);
    this.UpdateFishGroup();
    if (!flag) this.#announceBoss();
    return true;
  }

  /** Not while steps are made up for: one that came and left meanwhile was never seen. */
  #announceBoss() {
    if (!this.#isBossUnannounced) return;
    this.#isBossUnannounced = false;
    if (!this.bBossFishInScene) return;
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_BOSS_COMMING);
  }

  UpdateLivingFish(fDelta: number) {
    for (let node = this.lisLivingFish.first; node; node = node.next) {
      const fish = node.element;
      fish.FishUpdate(fDelta, this.IsFishFrozen(fish));
      if (!fish.IsFishLifeEnded()) continue;
      fish.RemoveFish();
      this.RemoveOneLivingFish(fish);
      if (fish.bBossFishFlag) sendEvent(DuDoreingEvent.EVENT_SHOW_ROOM_BG_SPEED_UP, 1, 1);
    }
  }

  /** New members move with the next step. While a developer holds the wave, none come. */
  UpdateFishGroup() {
    if (Fish.GetCurrentGameRoot().GetFishScriptManager().curTollgate.IsStopUpdate()) return;
    for (let node = this.lisLivingFishGroup.first; node; node = node.next) {
      const group = node.element;
      group.FishUpdate();
      if (!group.CheckCanEraseFishGroup()) continue;
      this.lisLivingFishGroup.remove(group);
      this.fishFactory.RecoveryFishGroup(group);
    }
  }

  // coming

  /** `nNeedUpdateFrames` are the steps that it comes too late. A second boss never comes. */
  CreateSingleTrackFish(place: FishPlacement, nNeedUpdateFrames = 0) {
    if (this.removeSpecialFishTypeArr.includes(place.nFishType)) return;
    const isBoss = fishInfoOf(place.nFishType)?.bIsBossType ?? false;
    if (isBoss && this.bBossFishInScene) return;
    if (!this.#create(place, nNeedUpdateFrames) || !isBoss) return;
    this.bBossFishInScene = true;
    this.#isBossUnannounced = true;
  }

  CreateFishGroup(place: GroupPlacement, nNeedUpdateFrames = 0, nGroupFlag?: number) {
    const group = this.fishFactory.GetFreeFishGroup();
    group.InitFishGroupInfo(place, nNeedUpdateFrames, nGroupFlag);
    this.lisLivingFishGroup.append(group);
  }

  /** A member of a formation, which is one point ahead of its step. False when there is none. */
  CreateSingleTrackGroupFish(place: FishPlacement, nNeedUpdateFrames = 0) {
    if (this.CheckFishIsAlreadyDead(place)) return false;
    return this.#create(place, 1 + nNeedUpdateFrames);
  }

  #create(place: FishPlacement, nNeedUpdateFrames: number) {
    const fish = this.fishFactory.GetFreeFish(place.nFishType);
    if (!fish) {
      KyGameUtils.FishError('Ky', `DuDoreManager CreateSingleTrackFish Error! ${place.nFishType}`);
      return false;
    }
    if (!fish.InitFishInfo(place)) {
      fish.RemoveFish();
      this.fishFactory.RecyleFish(fish);
      return false;
    }
    this.lisLivingFish.append(fish);
    for (let count = 0; count < nNeedUpdateFrames; count++) fish.FishUpdate(0);
    return true;
  }

  /** It was shot down before it came, so it must not come. Tells it once. */
  CheckFishIsAlreadyDead(numbers: TargetNumbers) {
    if (this.notFindDeadFishList.length === 0) return false;
    const place = this.notFindDeadFishList.indexOf(targetIdOf(numbers));
    if (place >= 0) this.notFindDeadFishList.splice(place, 1);
    return place >= 0;
  }

  AddNotFindDeadFish(numbers: TargetNumbers) {
    this.notFindDeadFishList.push(targetIdOf(numbers));
  }

  AddRemoveSpecialFishType(_event: number, types: number[]) {
    this.removeSpecialFishTypeArr.push(...types);
  }

  ReduceRemoveSpecialFishType(_event: number, types: number[]) {
    for (const type of types) {
      const place = this.removeSpecialFishTypeArr.indexOf(type);
      if (place >= 0) this.removeSpecialFishTypeArr.splice(place, 1);
    }
  }

  HandleBossFishInScene(_event: number, bInScene: boolean) {
    this.bBossFishInScene = bInScene;
  }

  // going

  /** It is out of sight already. */
  RemoveOneLivingFish(fish: DuDore) {
    this.lisLivingFish.remove(fish);
    this.fishFactory.RecyleFish(fish);
    sendEvent(DuDoreingEvent.EVENT_UI_FISH_RENOVE_ONE_FISH, fish);
    if (fish.nFishSubID > 0) this.#removeFromGroup(fish);
  }

  #removeFromGroup({ nRandSwatchID, nFishMainID, nFishSubID }: TargetNumbers) {
    for (let node = this.lisLivingFishGroup.first; node; node = node.next) {
      const group = node.element;
      if (group.nRandSwatchID !== nRandSwatchID || group.nGroupMainID !== nFishMainID) continue;
      group.GroupFishDead(nFishSubID);
      return;
    }
  }

  ClearAllLivingFish() {
    KyGameUtils.FishLog('Ky', `DuDoreManager ClearAllLivingFish!!!! ${this.lisLivingFish.size()}`);
    for (let node = this.lisLivingFish.first; node; node = node.next) {
      node.element.RemoveFish();
      this.fishFactory.RecyleFish(node.element);
    }
    this.lisLivingFish.clear();
    sendEvent(DuDoreingEvent.EVENT_REMOVE_ALL_FISH);
  }

  ClearAllLivingFishGroup() {
    this.lisLivingFishGroup.each((group) => this.fishFactory.RecoveryFishGroup(group));
    this.lisLivingFishGroup.clear();
  }

  /** The same wave comes again and again, with the same ids. */
  HandleInitTollgate(_event: number, { nRandSwatchID }: WaveStart) {
    this.notFindDeadFishList = this.notFindDeadFishList.filter((id) => !id.startsWith(`${nRandSwatchID}_`));
  }

  /** The targets of the last wave fade away. */
  HandleChangeTollgate(_event: number, nStatus: number) {
    if (nStatus !== WAVE_ENDS) return;
    this.lisLivingFish.each((fish) => fish.FadeOut());
    this.ClearAllLivingFishGroup();
    this.notFindDeadFishList = [];
  }

  HandleChangeTollgateQuickly(_event: number, nStatus: number) {
    if (nStatus !== WAVE_ENDS) return;
    this.ClearAllLivingFish();
    this.ClearAllLivingFishGroup();
    this.notFindDeadFishList = [];
  }

  // freezes

  IsFishFrozen({ strFishID }: DuDoreingBasicFish) {
    return this.mapFrozenFishRef.size > 0 && this.mapFrozenFishRef.has(strFishID);
  }

  /** Each freeze ends for itself. A target that leaves ends one of its own. */
  HandleFrozenFishs(_event: number, ids: string[], bFrozen: boolean) {
    for (const id of ids) {
      const count = (this.mapFrozenFishRef.get(id) ?? 0) + (bFrozen ? 1 : -1);
      if (count > 0) this.mapFrozenFishRef.set(id, count);
      else this.mapFrozenFishRef.delete(id);
    }
    if (!bFrozen) this.frozenEffects.melt((fish) => fish.active && this.IsFishFrozen(fish));
  }

  /** Those that were frozen before shake only if another freeze holds them now. */
  ShowFrozenEffectOnFish() {
    for (let node = this.lisLivingFish.first; node; node = node.next) {
      const fish = node.element;
      const count = this.mapFrozenFishRef.get(fish.strFishID) ?? 0;
      if (count === 0) continue;
      if (count > 1 || !this.frozenEffects.has(fish)) fish.FrozenThisFish();
      this.frozenEffects.show(fish);
    }
  }
}
