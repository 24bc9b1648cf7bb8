import type { PBExchangeConfigItem } from '../../network/schema/World.ts';
import type { TDicExChangeVo } from '../data/TDicExChangeVo.ts';

/** A prize of the exchange. The server sends today's stock and limit. `dicVo` is the prize's record from the tables. */
export type ExchangeOffer = PBExchangeConfigItem & { dicVo: TDicExChangeVo };
