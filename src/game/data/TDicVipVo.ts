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
  vipIndex = 0;
  /** Sum of payments that a player needs for this level, in yuan. */
  charge = 0;
  /** Benefits, one per line. */
  desc: string[] = [];
  /** Benefits that are new at this level. */
  newDesc: string[] = [];
  /** Gold for players who have little left, and how often per day they can get it. */
  reliveAddGold = 0;
  reliveAddN = 0;
  /** Percentage that is added to the player's score in the rankings. */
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
