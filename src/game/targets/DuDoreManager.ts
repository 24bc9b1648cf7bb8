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

/** Value of `nStatus` when a wave ends. */
const WAVE_ENDS = 1;

/** Creates the room's targets and formations, moves them, and removes them. */
export class DuDoreManager extends LivingFish {
  static override readonly className: string = 'DuDoreManager';
  override moduleName = DuDoreManager.className;

  readonly lisLivingFishGroup = new KyLinkedList<DuDoreGroup>();
  readonly fishFactory = new DuDoreFactory();
  /** Number of active storm skills that keep each target frozen, by target id. */
  readonly mapFrozenFishRef = new Map<string, number>();
  readonly frozenEffects = new FrozenEffects();
  /** Ids of targets that were shot down on the server before they appeared here. */
  notFindDeadFishList: string[] = [];
  /** Types of targets that must not appear at the moment. */
  readonly removeSpecialFishTypeArr: number[] = [];
  /** True while a boss flies. No other boss can appear then. */
  bBossFishInScene = false;
  /** True from the moment when a boss appears until the boss warning opens. */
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

  // updates in each step of the game

  override OnUpdate(fDelta: number, fFixedDelta = 0, flag = false) {
    if (!super.OnUpdate(fDelta, fFixedDelta, flag)) return false;
    this.UpdateLivingFish(fDelta);
    this.UpdateFishGroup();
    if (!flag) this.#announceBoss();
    return true;
  }

  /** Opens the boss warning if a boss has appeared and is still there. */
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

  /**
   * Creates the next members of each formation when they are due, and removes formations whose members are all gone.
   * Does nothing while a developer has paused the wave.
   */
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

  // creating

  /**
   * Creates a target. If it appears `nNeedUpdateFrames` steps late, it starts further along its track. Creates no boss
   * while another one flies.
   */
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

  /** Creates a member of a formation. Returns false if the member was already shot down or can't be created. */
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

  /** Returns true if the server has already reported this target as shot down. It must then not appear. */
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

  // removing

  /** Removes a target from the list of flying targets, so that it can be reused. Call its `RemoveFish` first. */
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

  /** Called when a wave starts. Forgets which targets were shot down when this wave was last played. */
  HandleInitTollgate(_event: number, { nRandSwatchID }: WaveStart) {
    this.notFindDeadFishList = this.notFindDeadFishList.filter((id) => !id.startsWith(`${nRandSwatchID}_`));
  }

  /** Fades out the targets of a wave that ends. No code calls this yet. */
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

  // frozen targets

  IsFishFrozen({ strFishID }: DuDoreingBasicFish) {
    return this.mapFrozenFishRef.size > 0 && this.mapFrozenFishRef.has(strFishID);
  }

  /** Called when a storm freezes targets, or releases them. A target stays frozen until all storms have released it. */
  HandleFrozenFishs(_event: number, ids: string[], bFrozen: boolean) {
    for (const id of ids) {
      const count = (this.mapFrozenFishRef.get(id) ?? 0) + (bFrozen ? 1 : -1);
      if (count > 0) this.mapFrozenFishRef.set(id, count);
      else this.mapFrozenFishRef.delete(id);
    }
    if (!bFrozen) this.frozenEffects.melt((fish) => fish.active && this.IsFishFrozen(fish));
  }

  /** Covers all frozen targets with ice, and shakes those that had no ice yet. */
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
