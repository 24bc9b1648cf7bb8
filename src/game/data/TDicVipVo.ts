import type { ItemCount, TableNumber } from './tableValues.ts';

export interface VipRow {
  vipIndex: TableNumber;
  charge: TableNumber;
  desc: string[];
  newDesc?: string[];
  reliveAddGold: number;
  reliveAddN: number;
  yundingzhengba_add: number;
  maxGun: number;
  doleIsCharge: boolean;
  rewards: ItemCount[];
}

export class TDicVipVo {
  /** The level. */
  vipIndex = 0;
  /** Who has paid so much altogether, in yuan, has the level. */
  charge = 0;
  /** What the level brings, one line each. */
  desc: string[] = [];
  /** What it newly unlocks. */
  newDesc: string[] = [];
  /** Gold of each relief, and how often a day there is one. */
  reliveAddGold = 0;
  reliveAddN = 0;
  /** Per cent on top of the ranking score. */
  yundingzhengba_add = 0;
  maxGun = 0;
  doleIsCharge = false;
  rewards: ItemCount[] = [];

  initData(row: VipRow) {
    this.vipIndex = Number(row.vipIndex);
    this.charge = Number(row.charge);
    this.desc = row.desc;
    this.newDesc = row.newDesc ?? [];
    this.reliveAddGold = row.reliveAddGold;
    this.reliveAddN = row.reliveAddN;
    this.yundingzhengba_add = row.yundingzhengba_add;
    this.maxGun = row.maxGun;
    this.doleIsCharge = row.doleIsCharge;
    this.rewards = row.rewards;
  }
}
