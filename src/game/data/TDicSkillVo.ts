import { SKILL_TYPE } from './SKILL_TYPE.ts';
import { SkillInfoVo } from './SkillInfoVo.ts';
import type { TableNumber } from './tableValues.ts';

/** Bullets of the two levels of rage. */
export enum VIOLENT_SKLL {
  VIOLENT_I = 5,
  VIOLENT_II,
}

/** Targets that the skill "call" can bring to a room. */
export interface CalledTargets {
  fish_type_arr: number[];
  fish_type_weight: number[];
  /** Their possible tracks. */
  track_id_arr: number[];
}

/** Properties of a skill from a VIP level on. */
export interface SkillEntry {
  vip_lv: number;
  name: string;
  describe: string;
  icon: string;
  /** Price of using the skill without an item; 0 if free. */
  need_diamond: number;
  cd_msec: number;
  effect_msec: number;
  /** Rage only: milliseconds between shots, and the kind of bullet. */
  shoot_msec?: number;
  shoot_type?: VIOLENT_SKLL;
  /** Storm only: number of frozen targets. */
  attack_min_num?: number;
  attack_max_num?: number;
  /** Call only: targets by room type. */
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

  /** Returns a new use of the skill at a VIP level, or with `getDicFlag` the properties from the table. */
  getCurrentSkilInfo(vipLv: number, getDicFlag: true): SkillEntry;
  getCurrentSkilInfo(vipLv: number, getDicFlag?: false): SkillInfoVo;
  getCurrentSkilInfo(vipLv: number, getDicFlag = false) {
    const entry = this.vip.findLast(({ vip_lv }) => vip_lv <= vipLv) ?? this.vip[0];
    return getDicFlag ? entry : new SkillInfoVo(this.skill_type, entry);
  }
}
