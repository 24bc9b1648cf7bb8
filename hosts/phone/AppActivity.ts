import type { TsBridgeLogic } from '../../src/platform/TsBridgeLogic.ts';
import type { HostCalls } from '../HostCalls.ts';

/** Huawei's response for a minor, who isn't allowed to play. */
const MINOR = 'wcn';

/** The window of the game's page. */
export type GamePage = Window & typeof globalThis & { TsBridgeLogic: typeof TsBridgeLogic };

interface Order {
  OrderId: string;
  Uid: string;
}

/** Values that are kept when the app is closed: the device's id, and the open purchases with Huawei. */
const kept = {
  get device(): string {
    localStorage.standInDevice ??= crypto.randomUUID();
    return localStorage.standInDevice;
  },
  get purchases(): Order[] {
    return JSON.parse(localStorage.standInPurchases ?? '[]');
  },
  set purchases(orders) {
    localStorage.standInPurchases = JSON.stringify(orders);
  },
};

async function tellServer(command: string, input: object) {
  return (await fetch(`/test/${command}`, { method: 'POST', body: JSON.stringify(input) })).json();
}

/** Simulates the app's native code. It has only the methods that the game calls, under the same names. */
export class AppActivity {
  readonly #calls: HostCalls<'login' | 'payment'>;
  readonly #player: () => string;
  readonly #page: GamePage;
  #wechatCode = '';
  #huaweiPlayer = '';

  constructor(calls: HostCalls<'login' | 'payment'>, player: () => string, page: GamePage) {
    this.#calls = calls;
    this.#player = player;
    this.#page = page;
  }

  getIMEI() {
    this.#calls.note('getIMEI');
    return kept.device;
  }

  copyData(text: string) {
    this.#calls.note('copyData', { text });
    navigator.clipboard.writeText(text).catch(() => {});
  }

  openCustomerService(...values: string[]) {
    const [userId, title, game, token, host, secretKey, appId] = values;
    this.#calls.note('openCustomerService', { userId, title, game, token, host, secretKey, appId });
  }

  // login: the game asks for the result in every frame

  wxLoginRequestCode() {
    this.#calls.note('wxLoginRequestCode');
    this.#calls.answer('login', 'wxLoginRequestCode', {
      good: () => {
        // the part after the dot only makes the code unique
        this.#wechatCode = `wechat-${this.#player()}.${Date.now()}`;
        return { code: this.#wechatCode };
      },
    });
  }

  getWxCode = () => this.#wechatCode;

  signInHw() {
    this.#calls.note('signInHw');
    this.#calls.answer('login', 'signInHw', {
      good: () => {
        this.#huaweiPlayer = `playerId=huawei-${this.#player()}`;
        return { code: this.#huaweiPlayer };
      },
      refused: () => {
        this.#huaweiPlayer = MINOR;
        return MINOR;
      },
    });
  }

  getHWPlayerInfo = () => this.#huaweiPlayer;

  // payments: WeChat and Alipay report a payment to the server, but Huawei reports it to the game

  wxPayReq(PrepayId?: string) {
    this.#calls.note('wxPayReq', { PrepayId });
    this.#pay('wxPayReq', PrepayId);
  }

  aliPayReq(orderInfo: string) {
    this.#calls.note('aliPayReq', { orderInfo });
    this.#pay('aliPayReq', new URLSearchParams(orderInfo).get('order') ?? '');
  }

  /** Tells the server that an order is paid. Without `order`, the server takes the player's last order. */
  #pay(method: string, order?: string) {
    this.#calls.answer('payment', method, { good: () => tellServer('pay', { order }) });
  }

  hwReqPay(productId: string, orderAndPlayer: string) {
    const [OrderId, Uid] = orderAndPlayer.split('|');
    this.#calls.note('hwReqPay', { productId, OrderId, Uid });
    this.#calls.answer('payment', 'hwReqPay', {
      good: () => {
        kept.purchases = [...kept.purchases, { OrderId, Uid }];
        this.#handBack({ OrderId, Uid });
      },
    });
  }

  queryPurchases() {
    this.#calls.note('queryPurchases');
    for (const order of kept.purchases) this.#handBack(order);
  }

  #handBack(order: Order) {
    this.#page.TsBridgeLogic.onHwPayBack(new URLSearchParams({ ...order }).toString());
  }

  /** Closes all purchases that the server has delivered. The token is only logged. */
  async changeOrderStatus(purchaseToken: string) {
    this.#calls.note('changeOrderStatus', { purchaseToken });
    const open = await Promise.all(
      kept.purchases.map(async (purchase) => {
        const { orders } = await tellServer('account', { uid: purchase.Uid });
        return orders?.[purchase.OrderId]?.paid === false ? [purchase] : [];
      }),
    );
    kept.purchases = open.flat();
  }
}
