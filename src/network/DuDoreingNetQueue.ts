import { KyGameUtils } from '../framework/log/KyGameUtils.ts';

/** Keeps messages, in the order of their arrival, until the game can handle them. */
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

  /** Unlocks the queue and passes each message to `attachFunc`. */
  Unlock() {
    const { msgCommond, msgData } = this;
    this.Reset();
    for (const [place, command] of msgCommond.entries()) {
      KyGameUtils.FishLog('Net', `FishingNetQueue: pop msg command:${command}`);
      try {
        this.attachFunc(command, msgData[place]);
      } catch (error) {
        // one message that fails must not keep back the others
        KyGameUtils.FishError('Net', `FishingNetQueue: the message ${command} failed:`, error);
      }
    }
  }

  /** Discards all messages and unlocks the queue. */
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
