import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Duplex } from 'node:stream';
import { json } from 'node:stream/consumers';
import { WebSocketServer } from 'ws';
import type { HistoryEntry } from '../src/platform/loginHistory.ts';
import { callerOf, isFromThisComputer, pageAddress } from './Caller.ts';
import { Connection } from './Connection.ts';
import { Game } from './Game.ts';
import { limitedLog } from './limitedLog.ts';
import { setLoginCookie } from './loginCookie.ts';
import { openAccountStore } from './openAccountStore.ts';
import { PageFiles } from './PageFiles.ts';
import { Releases } from './Releases.ts';
import { TestCommands } from './TestCommands.ts';
import { TestLuck } from './TestLuck.ts';
import { WebService } from './WebService.ts';

const LONGEST_MESSAGE = 16 * 1024;

export interface GameServerOptions {
  /** Folder of the built page. */
  page: string;
  /** Folder with the accounts. */
  data: string;
  /** True to accept test commands, and to skip the checks of logins and payments. */
  test?: boolean;
  /** True if all requests come through a proxy, which adds `X-Forwarded-` headers. */
  proxy?: boolean;
  log?: (line: string) => void;
}

/** The game server. The page, its HTTP requests and the game's connections all use one port. */
export class GameServer {
  readonly game: Game;
  readonly #http: Server;
  readonly #gate = new WebSocketServer({ noServer: true, maxPayload: LONGEST_MESSAGE });
  readonly #page: PageFiles;
  readonly #web: WebService;
  readonly #releases: Releases | undefined;
  readonly #tests: TestCommands | undefined;
  readonly #isBehindProxy: boolean;

  constructor({ page, data, test = false, proxy = false, log: write = console.log }: GameServerOptions) {
    const log = limitedLog(write);
    const testLuck = test ? new TestLuck() : undefined;
    this.game = new Game(openAccountStore(data), log, testLuck);
    this.game.trustsPayments = !proxy || test;
    this.#isBehindProxy = proxy;
    this.#page = new PageFiles(page, test);
    this.#web = new WebService(this.game, test);
    if (testLuck) {
      this.#releases = new Releases(page);
      this.#tests = new TestCommands(this.game, testLuck, this.#releases);
    }
    this.#http = createServer((request, response) => {
      this.#answer(request, response).catch((error) => {
        log(`An HTTP request failed: ${error.stack}`);
        if (response.headersSent) response.destroy();
        else response.writeHead(500).end();
      });
    });
    this.#http.on('upgrade', (request, socket, head) => this.#openGate(request, socket, head));
  }

  /** Starts the server and returns its port. Port 0 means any free port. */
  listen(port: number): Promise<number> {
    return new Promise((resolve, reject) => {
      this.#http.once('error', reject);
      this.#http.listen(port, () => {
        this.#http.off('error', reject);
        resolve((this.#http.address() as AddressInfo).port);
      });
    });
  }

  async close(): Promise<void> {
    const closed = new Promise((resolve) => this.#http.close(resolve));
    this.#http.closeAllConnections();
    // closing a connection adds the player's time online to their missions, so do this before the accounts are saved
    for (const { connection } of [...this.game.players]) connection.close('the server is stopping');
    for (const client of this.#gate.clients) client.terminate();
    this.game.midnight.stop();
    // from now on, nothing can change an account
    await this.game.accounts.close();
    await closed;
  }

  async #answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const path = pathOf(request);
    const caller = callerOf(request, this.#isBehindProxy);
    const command = /^\/test\/(\w+)$/.exec(path)?.[1];
    if (command && this.#tests && request.method === 'POST' && isFromThisComputer(request, caller)) {
      return this.#runCommand(this.#tests, command, request, response);
    }
    const { faults } = this.game;
    if (faults.isAway('http')) {
      request.socket.destroy();
      return;
    }
    const keepGuest = (guest: HistoryEntry) => setLoginCookie(guest, request, response, caller);
    const text =
      request.method === 'GET' ? await this.#web.answer(request.url ?? '', caller, keepGuest) : undefined;
    await new Promise<void>((resolve) => faults.answerAddress(path, resolve));
    const released = this.#releases?.answer(path, pageAddress(caller));
    if (text) sendJson(response, 200, text);
    else if (released) response.writeHead(200, { 'content-length': released.length }).end(released);
    else await this.#page.answer(path, caller.host, request, response);
  }

  async #runCommand(tests: TestCommands, name: string, request: IncomingMessage, response: ServerResponse) {
    try {
      const input = (await json(request)) as object;
      const { ledger } = this.game.accounts;
      sendJson(response, 200, await ledger.commit(() => JSON.stringify(tests.run(name, input))));
    } catch (error) {
      sendJson(response, 400, JSON.stringify({ error: (error as Error).message }));
    }
  }

  #openGate(request: IncomingMessage, socket: Duplex, head: Buffer) {
    const path = pathOf(request);
    // without this listener, a client that disconnects early would crash the server
    socket.on('error', () => {});
    if (path !== '/gate' || this.game.faults.isAway('gate')) {
      socket.destroy();
      return;
    }
    this.game.faults.answerAddress(path, () => {
      this.#gate.handleUpgrade(request, socket, head, (client) => new Connection(this.game, client));
    });
  }
}

function sendJson(response: ServerResponse, status: number, text: string) {
  response
    .writeHead(status, { 'content-type': 'application/json; charset=utf-8', 'cache-control': 'no-store' })
    .end(text);
}

/** Returns the decoded path of a request, or an empty text if it can't be decoded. */
function pathOf(request: IncomingMessage): string {
  const [path] = (request.url ?? '').split('?');
  try {
    return decodeURIComponent(path);
  } catch {
    return '';
  }
}
