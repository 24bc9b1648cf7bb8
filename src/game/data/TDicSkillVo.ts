import { SKILL_TYPE } from './SKILL_TYPE.ts';
import { SkillInfoVo } from './SkillInfoVo.ts';
import type { TableNumber } from './tableValues.ts';

/** Kinds of bullets, one for each level of the rage skill. */
export enum VIOLENT_SKLL {
  VIOLENT_I = 5,
  VIOLENT_II,
}

/** Targets that the skill "call" can make appear in a room. */
export interface CalledTargets {
  fish_type_arr: number[];
  fish_type_weight: number[];
  /** Ids of the tracks on which these targets can fly. */
  track_id_arr: number[];
}

/** Properties of a skill for players with at least VIP level `vip_lv`. */
export interface SkillEntry {
  vip_lv: number;
  name: string;
  describe: string;
  icon: string;
  /** Diamonds that players pay to use the skill if they have no item for it; 0 if it is free. */
  need_diamond: number;
  cd_msec: number;
  effect_msec: number;
  /** Milliseconds between two shots. Only the skill "rage" has this. */
  shoot_msec?: number;
  /** Kind of bullet. Only the skill "rage" has this. */
  shoot_type?: VIOLENT_SKLL;
  /** Minimum number of targets that a storm freezes. */
  attack_min_num?: number;
  /** Maximum number of targets that a storm freezes. */
  attack_max_num?: number;
  /** Only for the skill "call": the targets that can appear, by room type. */
  room_fishs?: Record<number, CalledTargets>;
}

export interface SkillRow {
  id: TableNumber;
  skill_type: TableNumber;
  name?: string;
  describe?: string;
  vip: SkillEntry[];
}

export class TDicSkillVo {
  id = 0;
  skill_type = SKILL_TYPE.SKILL_VIOLENT;
  name = '';
  describe = '';
  vip: SkillEntry[] = [];

  initData(row: SkillRow) {
    this.id = Number(row.id);
    this.skill_type = Number(row.skill_type);
    this.name = row.name ?? '';
    this.describe = row.describe ?? '';
    this.vip = row.vip;
  }

  /** Returns the skill's properties at a VIP level. */
  getCurrentSkilInfo(vipLv: number, getDicFlag: true): SkillEntry;
  getCurrentSkilInfo(vipLv: number, getDicFlag?: false): SkillInfoVo;
  getCurrentSkilInfo(vipLv: number, getDicFlag = false) {
    const entry = this.vip.findLast(({ vip_lv }) => vip_lv <= vipLv) ?? this.vip[0];
    return getDicFlag ? entry : new SkillInfoVo(this.skill_type, entry);
  }
}
