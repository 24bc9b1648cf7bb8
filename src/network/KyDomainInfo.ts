import { KyGameUtils } from '../framework/log/KyGameUtils.ts';

interface Gate {
  domain: string;
  ip: string;
  id: number;
}

/** Address of the game server's WebSocket, as received with the last HTTP login. */
export const KyDomainInfo = {
  mapServerDomainInfo: new Map<string, Gate>(),

  SetDomainInfo(headurl: string) {
    KyDomainInfo.mapServerDomainInfo = new Map([[headurl, { domain: headurl, ip: '', id: 1 }]]);
    KyGameUtils.FishLog('Net', `gate ${headurl}`);
  },
};
