import { userIdOf } from '../src/network/schema/codec.ts';
import type { HistoryEntry } from '../src/platform/loginHistory.ts';
import { GUEST } from './Account.ts';
import { type Caller, gateAddress, pageAddress } from './Caller.ts';
import type { Game } from './Game.ts';
import { NewGuestLimit } from './NewGuestLimit.ts';
import { confirmOrder } from './purchases.ts';
import { shareCardsAt } from './switches.ts';

const WECHAT = 4;
const WECHAT_APP = 11;
const HUAWEI = 16;

/** Value of `ret` in the response to a refused request. 0 means success. */
const REFUSED = 1;

/** Called for each guest who logs in, before the response is sent. */
type GuestListener = (guest: HistoryEntry) => void;

/** Answers the client's HTTP requests. */
export class WebService {
  readonly #game: Game;
  /** True if test logins and test payments are accepted. */
  readonly #test: boolean;
  readonly #newGuestLimit = new NewGuestLimit();

  constructor(game: Game, test: boolean) {
    this.#game = game;
    this.#test = test;
  }

  /**
   * Returns the response as JSON, or undefined if no service has this address. `address` contains the path and the
   * query, but no host name.
   */
  async answer(address: string, caller: Caller, keepGuest?: GuestListener): Promise<string | undefined> {
    // removes double slashes, which some clients send
    const [path, query = ''] = address
      .replace(/^[^?]*/, (part) => part.replace(/\/+/g, '/'))
      .split(/\?(.*)/s);
    const service = /^\/(?:qa|yxly)(\/.*)$/.exec(path)?.[1] ?? path;
    const reply = await this.#reply(service, query, caller, keepGuest);
    // Removes the quotes around the user id, because clients expect a number. The server keeps the id as a string:
    // JavaScript can't store such large numbers exactly.
    return reply && JSON.stringify(reply).replace(/"uid":"(\d+)"/, '"uid":$1');
  }

  #reply(
    service: string,
    query: string,
    caller: Caller,
    keepGuest?: GuestListener,
  ): object | Promise<object> | undefined {
    switch (service) {
      case '/resource/yxly/file/zadEruve':
        return { switchParameter: this.#switchParameter(), shareCard: shareCardsAt(pageAddress(caller)) };
      case '/resource/yxly/file/appMainVersion': {
        const { app_version_main, app_version_huawei } = this.#game.switches;
        return { app_version_main, app_version_huawei };
      }
      case '/api/announcement':
        return { ret: 0, cur_time: this.#game.clock.seconds(), ...this.#game.notice };
      case '/svr/login':
        return this.#login(query, caller, keepGuest);
      case '/pay/wechat_midas_nocheck':
        return this.#confirmPayment(query);
      case '/pay/wechat_midas':
      case '/pay/huawei':
        return this.#test ? this.#confirmPayment(query) : { ret: REFUSED };
      case '/api/qvreport':
        return { ret: 0 };
    }
  }

  #switchParameter() {
    const { app_version, vip_group_account, authenticaState, ...entry } = this.#game.switches;
    return { app_version, vip_group_account, authenticaState, single: entry, double: entry };
  }

  async #login(query: string, caller: Caller, keepGuest?: GuestListener): Promise<object> {
    const values = new URLSearchParams(query);
    const type = Number(values.get('login_type'));
    const code = this.#loginCode(type, values, query);
    if (!code) return { ret: REFUSED };
    const { accounts } = this.#game;
    const isWelcome =
      this.#test || accounts.isKnown(code, type) || this.#newGuestLimit.letsIn(caller.address);
    if (!isWelcome) return { ret: REFUSED };
    const account = await accounts.ledger.commit(() => accounts.openedBy(code, type)).catch(() => undefined);
    if (!account) return { ret: REFUSED };
    if (type === GUEST) keepGuest?.({ nickName: account.user.nick_name, randomCode: code });
    return {
      ret: 0,
      login_info: {
        account: `player${account.uid}`,
        nick: account.user.nick_name,
        accountType: type,
        gateAddr: gateAddress(caller),
        uid: account.uid,
        token: accounts.newToken(account),
        tp_data: '',
      },
    };
  }

  #loginCode(type: number, values: URLSearchParams, query: string): string | null {
    if (type === GUEST) return values.get('random_code');
    if (!this.#test) return null;
    // The simulators send codes like "wechat-NAME.TIME". The time differs at each login, so only the first part counts.
    if (type === WECHAT || type === WECHAT_APP) return (values.get('code') ?? '').split('.')[0];
    // the Huawei app puts the player's data at the start of the query, without a parameter name
    return type === HUAWEI ? query.split('&pkg_platform=')[0] : null;
  }

  /** Delivers a paid order. An order of another player is treated as if it didn't exist. */
  async #confirmPayment(query: string): Promise<object> {
    const values = new URLSearchParams(query);
    // Saves the delivery before responding. After the response, the client forgets the order and can't ask again.
    const isDelivered = await this.#game.accounts.ledger.commit(() => {
      const account = this.#game.accounts.find(userIdOf(values.get('Uid') ?? ''));
      if (!account || !this.#game.trustsPayments || this.#game.faults.declinesPayment()) return false;
      return confirmOrder(this.#game, account, values.get('OrderId') ?? '');
    });
    return { ret: isDelivered ? 0 : REFUSED };
  }
}
