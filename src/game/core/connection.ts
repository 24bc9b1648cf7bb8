import { Ky } from '../../framework/Ky.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';

/** What shared widgets ask of the line to the server. The parts of the game that know put themselves in here. */
export const connection = {
  closeSocket() {
    KyGameUtils.FishLog('Net', 'The socket is closed');
    Ky.KyGameWorld.GetNetWorkComponent().GetChannel().CloseSocket();
  },

  stopHeartbeats() {
    KyGameUtils.FishLog('Net', 'The heartbeats stop');
  },

  isInHall: () => true,
};
