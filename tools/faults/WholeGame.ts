import { existsSync, readFileSync } from 'node:fs';
import { expect, vi } from 'vitest';
import { seededRandom } from '../../math/index.ts';
import { Connection } from '../../server/Connection.ts';
import { Game } from '../../server/Game.ts';
import { memoryStore } from '../../server/handlers/testBench.ts';
import { TestLuck } from '../../server/TestLuck.ts';
import { WebService } from '../../server/WebService.ts';
import { KyGameApp } from '../../src/app/KyGameApp.ts';
import { Button, type Host, openTouch, SceneNode, setHost, world } from '../../src/engine/index.ts';
import { topmost } from '../../src/engine/touch/topmost.ts';
import { Ky } from '../../src/framework/Ky.ts';
import type { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { SimulatedConnection } from './SimulatedConnection.ts';

const SCREEN = { width: 750, height: 1334 };
const FRAME = 1 / 20;
const HOME = { address: '127.0.0.1', host: 'server', isSecure: false };

/** The application without the launch scene. */
class App extends KyGameApp {
  override onLoad() {
    this.InitGameApp();
  }
}

/** Simulated network faults, all turned off. Errors are given as probabilities, and `delay` in milliseconds. */
const noFaults = {
  isOffline: false,
  refusesConnections: false,
  networkErrors: 0,
  serverErrors: 0,
  brokenResponses: 0,
  delay: 0,
};

/**
 * Runs the whole game and its server in this process and on one simulated clock: a minute takes one or two seconds. All
 * random numbers depend on the seed.
 */
export class WholeGame {
  readonly random: () => number;
  readonly #luck = new TestLuck();
  readonly server = new Game(memoryStore(), () => {}, this.#luck);
  readonly faults = { ...noFaults };
  /** Travel time of a message in milliseconds. */
  latency = 5;
  /** Milliseconds by which the device's clock is ahead of the server's. */
  clockError = 0;
  readonly #web = new WebService(this.server, true);
  readonly #connections = new Set<SimulatedConnection>();
  readonly #files = new Map<string, Buffer<ArrayBuffer> | null>();
  #touchListener: Parameters<Host['hearTouches']>[0] | undefined;

  constructor(seed: number) {
    const chance = seededRandom(seed);
    this.random = () => chance.next();
    this.#luck.seed(seed);
  }

  /** Starts the game and waits for the login scene. */
  async start(host?: Partial<Host>) {
    vi.useFakeTimers({
      toFake: ['Date', 'performance', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'],
    });
    vi.spyOn(Math, 'random').mockImplementation(this.random);
    // the real function doesn't use the simulated clock
    vi.spyOn(AbortSignal, 'timeout').mockImplementation((time) => {
      const control = new AbortController();
      setTimeout(() => control.abort(new Error('timeout')), time);
      return control.signal;
    });
    const nothing = () => null;
    vi.stubGlobal('document', {
      ...{ getElementById: nothing, execCommand: nothing },
      ...{ addEventListener: nothing, removeEventListener: nothing },
    });
    setHost({ ...this.#host(), ...host });
    openTouch();
    world.root.addChild(new SceneNode('app')).addComponent(App);
    let isThere = false;
    import('../../src/game/index.ts').then(() => {
      isThere = true;
    });
    while (!isThere) await this.run(FRAME);
    // loading the scripts took an unpredictable time, so set the clock again
    vi.setSystemTime('2027-01-04T12:00:00+08:00');
    await world.loadScene('FishingGame');
    await this.run(2);
  }

  #host(): Partial<Host> {
    return {
      now: () => Date.now() + this.clockError,
      steady: () => performance.now(),
      random: this.random,
      frameSize: () => SCREEN,
      isHidden: () => false,
      storage: () => undefined,
      fetch: (address, options) => this.#respond(address, options?.signal),
      openSocket: () => this.#connect() as unknown as WebSocket,
      hearTouches: (listener) => {
        this.#touchListener = listener;
      },
      openTextInput: ({ done }) => ({ write() {}, place: () => done(), close() {} }),
      addTypefaces: async () => {},
      decodePicture: async () => ({ ...SCREEN, close() {} }),
      decodeSound: async () => ({ duration: 1, onset: 0 }),
      makeSoundChannel: () => ({
        ...{ open() {}, isOpen: true, isPaused: false, volume: 1 },
        ...{ play() {}, add() {}, stop() {} },
      }),
    };
  }

  // the network

  async #respond(address: string, signal?: AbortSignal | null) {
    const { isOffline, networkErrors, serverErrors, brokenResponses, delay } = this.faults;
    await new Promise<void>((resolve, reject) => {
      setTimeout(resolve, 5 + delay * this.random());
      signal?.addEventListener('abort', () => reject(signal.reason));
    });
    if (isOffline || this.random() < networkErrors) throw new TypeError('Failed to fetch');
    if (this.random() < serverErrors) return new Response('', { status: 503 });
    if (this.random() < brokenResponses) return new Response('<html>');
    const text = await this.#web.answer(address, HOME);
    const file = text ?? this.#read(address.split('?')[0]);
    return file ? new Response(file) : new Response('', { status: 404 });
  }

  #read(path: string) {
    const place = `generated${path}`;
    if (!this.#files.has(path)) this.#files.set(path, existsSync(place) ? readFileSync(place) : null);
    return this.#files.get(path);
  }

  #connect() {
    const connection = new SimulatedConnection(({ serverEnd }) => {
      if (this.faults.isOffline || this.faults.refusesConnections) return false;
      new Connection(this.server, serverEnd as never);
      return true;
    });
    connection.latency = this.latency;
    connection.extraLatency = this.faults.delay;
    this.#connections.add(connection);
    return connection;
  }

  /** Cuts all connections. Neither the game nor the server gets an event about it. */
  loseConnections() {
    for (const connection of this.#connections) connection.isLost = true;
    this.#connections.clear();
  }

  /** From now on, the server still handles requests, but the game gets no responses. */
  loseResponses() {
    for (const connection of this.#connections) connection.losesResponses = true;
  }

  clearFaults() {
    Object.assign(this.faults, noFaults);
  }

  // the player

  async run(seconds: number) {
    for (let left = Math.ceil(seconds / FRAME); left > 0; left--) {
      vi.advanceTimersByTime(1000 * FRAME);
      await new Promise((resolve) => setImmediate(resolve));
      world.step(FRAME);
    }
  }

  get panels() {
    return Ky.KyGameWorld.GetUIComponent().mapUILogic;
  }

  /** The centers of all buttons that aren't covered, and the panels to which they belong. */
  get buttons() {
    const found: { x: number; y: number; panel: KyUIIDDefine | undefined }[] = [];
    world.root.forEach((node) => {
      if (!node.isRunning || !node.getComponent(Button)) return;
      const { x, y, width, height } = node.worldBox;
      const middle = { x: x + width / 2, y: y + height / 2 };
      if (!isWithin(topmost(middle), node)) return;
      const [panel] = [...this.panels].find(([, place]) => isWithin(node, place)) ?? [];
      found.push({ ...middle, panel });
    });
    return found;
  }

  async waitForPanel(panel: KyUIIDDefine) {
    for (let second = 0; second < 120 && !this.panels.has(panel); second++) await this.run(1);
    expect([...this.panels.keys()]).toContain(panel);
    await this.run(1);
  }

  /** Taps the first uncovered button of a panel, if there is one. */
  async tapFirstButton(panel: KyUIIDDefine) {
    const button = this.buttons.find((other) => other.panel === panel);
    if (button) await this.tap(button);
  }

  async tap({ x, y }: { x: number; y: number }) {
    const place = [1, x, SCREEN.height - y, performance.now()] as const;
    this.#touchListener?.down(...place);
    await this.run(FRAME);
    this.#touchListener?.up(...place);
  }
}

function isWithin(node: SceneNode | null, whole: SceneNode) {
  for (let place = node; place; place = place.parent) if (place === whole) return true;
  return false;
}
