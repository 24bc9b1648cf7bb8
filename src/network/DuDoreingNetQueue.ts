import { KyGameUtils } from '../framework/log/KyGameUtils.ts';

/** Holds messages back, in the order of their arrival, until somebody is there to take them. */
export class DuDoreingNetQueue {
  msgCommond: number[] = [];
  msgData: Uint8Array[] = [];
  bLock = false;

  constructor(readonly attachFunc: (command: number, msgData: Uint8Array) => void) {}

  IsLocked() {
    return this.bLock;
  }

  Lock() {
    this.bLock = true;
  }

  /** Hands every held message on, once; one that nobody can take yet comes back and is held again. */
  Unlock() {
    const { msgCommond, msgData } = this;
    this.Reset();
    for (const [place, command] of msgCommond.entries()) {
      KyGameUtils.FishLog('Net', `FishingNetQueue: pop msg command:${command}`);
      try {
        this.attachFunc(command, msgData[place]);
      } catch (error) {
        // those behind it must still arrive
        KyGameUtils.FishError('Net', `FishingNetQueue: the message ${command} failed:`, error);
      }
    }
  }

  /** Forgets every held message. */
  Reset() {
    this.bLock = false;
    this.msgCommond = [];
    this.msgData = [];
  }

  PushMsg(command: number, msgData: Uint8Array) {
    KyGameUtils.FishLog('Net', `FishingNetQueue: PushMsg command:${command}`);
    this.msgCommond.push(command);
    this.msgData.push(msgData);
  }
}
