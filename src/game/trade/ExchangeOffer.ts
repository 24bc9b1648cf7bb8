import type { PBExchangeConfigItem } from '../../network/schema/World.ts';
import type { TDicExChangeVo } from '../data/TDicExChangeVo.ts';

/** A prize of the exchange: today's stock and limit from the server, and its record from the tables. */
export type ExchangeOffer = PBExchangeConfigItem & { dicVo: TDicExChangeVo };
