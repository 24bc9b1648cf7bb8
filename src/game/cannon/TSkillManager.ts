import type { SceneNode } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import type { PBRoomFixedFish, PBRoomUseItemInfo } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { playSound } from '../core/shortcuts.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { SKILL_TYPE } from '../data/SKILL_TYPE.ts';
import type { SkillInfoVo } from '../data/SkillInfoVo.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { VIOLENT_SKLL } from '../data/TDicSkillVo.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { KyShotDefine } from './KyShotDefine.ts';
import type { KyShotManagerCtrl } from './KyShotManagerCtrl.ts';
import { runFreeEffect } from './runFreeEffect.ts';

const { SKILL_VIOLENT, SKILL_MAGNETISM } = SKILL_TYPE;
const { EVENT_ROOM_FROZEN_FISHS, EVENT_SHOW_GUN_VIOLENT_EFF, EVENT_HIDE_GUN_VIOLENT_EFF } = DuDoreingEvent;

/** A storm and the targets that it stops. */
interface FrozenSkill {
  fishIDs: string[];
  effectTime: number;
}

/** Starts skills, and ends them when their time is over. Times are in milliseconds. */
export class TSkillManager {
  readonly m_skillCacheMap = new Map<SKILL_TYPE, SkillInfoVo>();
  /** If true, a new rage starts whenever one ends. Players with a high VIP level can switch this on. */
  autoSkillViolentFlag = false;
  readonly frozenSkills: FrozenSkill[] = [];
  /** How long `frozenSkills[0]` has been first in the list. Not the time left, despite the name. */
  m_nFrozenSkillEffLeftTime = 0;

  constructor(readonly m_shotManagetCtr: KyShotManagerCtrl) {
    Ky.KyGameWorld.GetEventComponent().AddListener(
      this.onLeaveRoomHandler,
      DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM,
      'TSkillManager:onLeaveRoomHandler',
      this,
    );
  }

  getUseSkillInfoVo(skillType: SKILL_TYPE): SkillInfoVo | undefined {
    return this.m_skillCacheMap.get(skillType);
  }

  /** Starts the skill that belongs to an item. Returns false if the item has no skill. */
  addUseSkill({
    item_id,
    fixed_fishs = [],
  }: Pick<PBRoomUseItemInfo, 'item_id'> & Partial<PBRoomUseItemInfo>) {
    const skill = TDicDatdaManager.getInstance().getSkillOfItem(item_id);
    if (!skill) return false;
    const skillInfo = skill.getCurrentSkilInfo(TPlayerInfo.getInstance().getPlayerVo().vip_level);
    if (skillInfo.skillType === SKILL_VIOLENT) this.#rage(skillInfo);
    if (skillInfo.skillType === SKILL_MAGNETISM) this.#freeze(skillInfo, fixed_fishs);
    this.m_skillCacheMap.set(skillInfo.skillType, skillInfo);
    return true;
  }

  #rage(skillInfo: SkillInfoVo) {
    const { shoot_msec = KyShotDefine.SHOT_TIME_INTERVAL, shoot_type = VIOLENT_SKLL.VIOLENT_I } =
      skillInfo.dicSkillInfo;
    this.m_shotManagetCtr.timeShootInterval.ChangeFensitive(shoot_msec);
    this.m_shotManagetCtr.skillInfoVo = skillInfo;
    sendEvent(EVENT_SHOW_GUN_VIOLENT_EFF, shoot_type);
    playSound(DuDoreingResPath.Sound_zaderuve_SkillViolent);
  }

  #endRage() {
    this.m_shotManagetCtr.timeShootInterval.ChangeFensitive(KyShotDefine.SHOT_TIME_INTERVAL);
    this.m_shotManagetCtr.skillInfoVo = null;
    this.m_skillCacheMap.delete(SKILL_VIOLENT);
    sendEvent(EVENT_HIDE_GUN_VIOLENT_EFF);
  }

  /** Starts a storm, which stops targets. */
  #freeze(skillInfo: SkillInfoVo, fixed_fishs: PBRoomFixedFish[]) {
    const fishIDs = fixed_fishs.map(({ fish_id }) => fish_id);
    const before = this.m_skillCacheMap.get(SKILL_MAGNETISM)?.effectContinueTime ?? 0;
    this.frozenSkills.push({ fishIDs, effectTime: skillInfo.effectContinueTime - before });
    sendEvent(EVENT_ROOM_FROZEN_FISHS, fishIDs, true);
    playSound(DuDoreingResPath.Sound_zaderuve_SkillFrozen);
    if (fishIDs.length === 0) return;
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_ROOM_FROZENMASK);
  }

  /** Called in every frame. `delayTime` is in seconds. */
  OnUpdate(delayTime: number) {
    if (this.m_skillCacheMap.size === 0) return;
    const passed = delayTime * 1000;
    for (const skillInfo of this.m_skillCacheMap.values()) {
      skillInfo.cdTimes -= passed;
      skillInfo.effectContinueTime -= passed;
      const isOver = skillInfo.cdTimes < 0 && skillInfo.effectContinueTime < 0;
      if (!isOver || skillInfo.skillType !== SKILL_VIOLENT) continue;
      if (this.autoSkillViolentFlag) this.#rageAgain(skillInfo);
      else this.#endRage();
    }
    this.#releaseFrozenTargets(passed);
  }

  /**
   * Asks the server to start the rage skill again. Restarts the timers, so that the request isn't repeated in every
   * frame.
   */
  #rageAgain(skillInfo: SkillInfoVo) {
    KyNetFishingSender.SendRoomUseItemReq(ITEM_ID.VIOLENT_SKLL, 1);
    skillInfo.cdTimes = skillInfo.dicSkillInfo.cd_msec;
    skillInfo.effectContinueTime = skillInfo.dicSkillInfo.effect_msec;
  }

  #releaseFrozenTargets(passed: number) {
    const [first] = this.frozenSkills;
    if (!first) return;
    this.m_nFrozenSkillEffLeftTime += passed;
    if (this.m_nFrozenSkillEffLeftTime < first.effectTime) return;
    this.m_nFrozenSkillEffLeftTime = 0;
    this.frozenSkills.shift();
    sendEvent(EVENT_ROOM_FROZEN_FISHS, first.fishIDs, false);
    if (this.frozenSkills.length === 0) this.m_skillCacheMap.delete(SKILL_MAGNETISM);
  }

  /** Ends all skills when the player leaves the room. */
  onLeaveRoomHandler() {
    if (this.m_skillCacheMap.has(SKILL_VIOLENT)) this.#endRage();
    this.m_skillCacheMap.clear();
    this.autoSkillViolentFlag = false;
    this.frozenSkills.length = 0;
    this.m_nFrozenSkillEffLeftTime = 0;
  }

  /** Shows or hides the growing rings around the rage button. */
  runViolentSkillFreeEff(effParent: SceneNode, pos: { x: number; y: number }, runFlag: boolean) {
    runFreeEffect(effParent, pos, runFlag);
  }
}
