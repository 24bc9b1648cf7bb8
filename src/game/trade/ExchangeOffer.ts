import type { PBExchangeConfigItem } from '../../network/schema/World.ts';
import type { TDicExChangeVo } from '../data/TDicExChangeVo.ts';

/** What the server says of a prize today, with its record from the tables. */
export type ExchangeOffer = PBExchangeConfigItem & { dicVo: TDicExChangeVo };
