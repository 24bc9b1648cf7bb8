import { userIdOf } from '../src/network/schema/codec.ts';
import { GUEST } from './Account.ts';
import type { Game } from './Game.ts';
import { confirmOrder } from './purchases.ts';
import { shareCardsAt } from './switches.ts';

const WECHAT = 4;
const WECHAT_APP = 11;
const HUAWEI = 16;

/** The client only tells 0 from all others. */
const REFUSED = 1;

/** The answers to the client's HTTP requests. */
export class WebService {
  readonly #game: Game;
  /** Logins and payments of platforms that exist only in tests are trusted without proof. */
  readonly #test: boolean;

  constructor(game: Game, test: boolean) {
    this.#game = game;
    this.#test = test;
  }

  /** The JSON text for an address without its origin; nothing where no service is. */
  async answer(address: string, host: string): Promise<string | undefined> {
    // Clients join a base that ends in a slash with paths that begin with one.
    const [path, query = ''] = address
      .replace(/^[^?]*/, (part) => part.replace(/\/+/g, '/'))
      .split(/\?(.*)/s);
    const service = /^\/(?:qa|yxly)(\/.*)$/.exec(path)?.[1] ?? path;
    const reply = await this.#reply(service, query, host);
    // User ids can have more digits than a plain JSON number keeps.
    return reply && JSON.stringify(reply).replace(/"uid":"(\d+)"/, '"uid":$1');
  }

  #reply(service: string, query: string, host: string): object | Promise<object> | undefined {
    switch (service) {
      case '/resource/yxly/file/zadEruve':
        return { switchParameter: this.#switchParameter(), shareCard: shareCardsAt(host) };
      case '/resource/yxly/file/appMainVersion': {
        const { app_version_main, app_version_huawei } = this.#game.switches;
        return { app_version_main, app_version_huawei };
      }
      case '/api/announcement':
        return { ret: 0, cur_time: this.#game.clock.seconds(), ...this.#game.notice };
      case '/svr/login':
        return this.#login(query, host);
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

  #login(query: string, host: string): object {
    const values = new URLSearchParams(query);
    const type = Number(values.get('login_type'));
    const code = this.#loginCode(type, values, query);
    if (!code) return { ret: REFUSED };
    const account = this.#game.accounts.openedBy(code, type);
    return {
      ret: 0,
      login_info: {
        account: `player${account.uid}`,
        nick: account.user.nick_name,
        accountType: type,
        gateAddr: `ws://${host}/gate`,
        uid: account.uid,
        token: this.#game.accounts.newToken(account),
        tp_data: '',
      },
    };
  }

  #loginCode(type: number, values: URLSearchParams, query: string): string | null {
    if (type === GUEST) return values.get('random_code');
    if (!this.#test) return null;
    // The stand-in hosts give out a new code at each login; the player is what stands before its dot.
    if (type === WECHAT || type === WECHAT_APP) return (values.get('code') ?? '').split('.')[0];
    // The phone's text about its player comes first and has no name of its own.
    return type === HUAWEI ? query.split('&pkg_platform=')[0] : null;
  }

  /** An order that belongs to somebody else is answered as if it did not exist. */
  async #confirmPayment(query: string): Promise<object> {
    const values = new URLSearchParams(query);
    const account = this.#game.accounts.find(userIdOf(values.get('Uid') ?? ''));
    if (!account || this.#game.faults.declinesPayment()) return { ret: REFUSED };
    if (!confirmOrder(this.#game, account, values.get('OrderId') ?? '')) return { ret: REFUSED };
    // nobody tells of it again once he has heard that it is delivered
    await this.#game.accounts.save();
    return { ret: 0 };
  }
}
