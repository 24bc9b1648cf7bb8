import { KyGameUtils } from '../framework/log/KyGameUtils.ts';

interface Gate {
  domain: string;
  ip: string;
  id: number;
}

/** Where to connect: always the gate that the last HTTP login named. */
export const KyDomainInfo = {
  mapServerDomainInfo: new Map<string, Gate>(),

  SetDomainInfo(headurl: string) {
    KyDomainInfo.mapServerDomainInfo = new Map([[headurl, { domain: headurl, ip: '', id: 1 }]]);
    KyGameUtils.FishLog('Net', `gate ${headurl}`);
  },
};
