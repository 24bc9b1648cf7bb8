import { KyComponent } from '../framework/KyComponent.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import { KyNetReceiver } from './KyNetReceiver.ts';
import { KyNetSender } from './KyNetSender.ts';
import { KyNetWorkChannel } from './KyNetWorkChannel.ts';

export class KyNetWorkComponent extends KyComponent {
  static override readonly className: string = 'KyNetWorkComponent';

  networkChannel!: KyNetWorkChannel;
  netSender!: KyNetSender;
  netReceiver!: KyNetReceiver;

  InitNetWorkComponent() {
    this.networkChannel = new KyNetWorkChannel();
    this.netSender = new KyNetSender();
    this.netReceiver = new KyNetReceiver();
  }

  StartConnectAgent() {
    KyGameUtils.FishLog('Net', 'StartConnectAgent');
    this.networkChannel.Run();
  }

  GetChannel() {
    return this.networkChannel;
  }

  GetNetSender() {
    return this.netSender;
  }

  GetNetReceiver() {
    return this.netReceiver;
  }
}
