import { vi } from 'vitest';
import { KyDataComponent } from '../framework/data/KyDataComponent.ts';
import { KyLocalStorageDataModule } from '../framework/data/KyLocalStorageDataModule.ts';
import { KyModNamS } from '../framework/data/KyModNamS.ts';
import { KyEventComponent } from '../framework/events/KyEventComponent.ts';
import { KyEventType } from '../framework/events/KyEventType.ts';
import { Ky } from '../framework/Ky.ts';
import { GameType, KyAppDefine } from '../framework/KyAppDefine.ts';
import { KyFSMComponent } from '../framework/states/KyFSMComponent.ts';
import { KyNetWorkComponent } from './KyNetWorkComponent.ts';
import { type LoginState, type NetworkPlatform, registerPlatform } from './NetworkPlatform.ts';
import { type ClassName, type Draft, encodeMessage } from './schema/codec.ts';
import type { Messages, UserId } from './schema/World.ts';
import { wire } from './wire.ts';

/** Length of a frame in seconds. It is a power of two, so that sums of frames are exact. */
const FRAME = 1 / 16;

/** Replaces a WebSocket. The test sends the messages that normally come from the server. */
export class FakeSocket {
  readyState = 0;
  sent: Uint8Array[] = [];
  onopen = () => {};
  onmessage = (_event: { data: unknown }) => {};
  onerror = () => {};

  constructor(readonly address: string) {}

  open() {
    this.readyState = 1;
    this.onopen();
  }

  fail() {
    this.readyState = 3;
    this.onerror();
  }

  push<Name extends ClassName>(command: number, className?: Name, record?: Draft<Messages[Name]>) {
    const body = className ? (encodeMessage(className, record as Draft<Messages[Name]>) as Uint8Array) : [];
    const frame = new Uint8Array(16 + body.length);
    new DataView(frame.buffer).setUint32(0, command);
    frame.set(body, 16);
    this.onmessage({ data: frame.buffer });
  }

  send(frame: Uint8Array) {
    this.sent.push(frame);
  }

  close() {
    this.readyState = 3;
  }
}

interface Request {
  address: string;
  at: number;
  answer(status: number, reply?: unknown): void;
}

/** Runs the network code without the rest of the game. The test controls the clock, the servers and the player. */
export function openBench() {
  const events = new KyEventComponent();
  const machines = new KyFSMComponent();
  const data = new KyDataComponent();
  const network = new KyNetWorkComponent();
  Ky.KyGameWorld = {
    GetEventComponent: () => events,
    GetFSMComponent: () => machines,
    GetDataComponent: () => data,
    GetNetWorkComponent: () => network,
  } as typeof Ky.KyGameWorld;
  new KyLocalStorageDataModule().onLoad();
  let player: UserId = 0;
  data.RegisterDataModule(KyModNamS.MainPlayerData, {
    UserID: () => player,
    SetUserID: (uid: UserId) => {
      player = uid;
    },
  });

  const bench = {
    events,
    network,
    now: 0,
    sockets: [] as FakeSocket[],
    requests: [] as Request[],
    /** Texts of the message boxes. `confirm` taps the button of the last one. */
    boxes: [] as string[],
    confirm: () => {},
    /** Each event that was sent: its name and values. */
    heard: [] as string[],
    platform: fakePlatform(),

    step(seconds: number) {
      for (let frames = Math.round(seconds / FRAME); frames > 0; frames--) {
        bench.now += FRAME;
        events.OnUpdate(FRAME);
        machines.OnUpdate(FRAME);
      }
    },

    get socket() {
      return bench.sockets[bench.sockets.length - 1];
    },

    /** Responds to the last HTTP request with a successful login. */
    answerLogin(uid: string | number = 7, gateAddr = 'ws://gate') {
      const text = `{"ret":0,"login_info":{"uid":${uid},"token":"secret","gateAddr":"${gateAddr}"}}`;
      bench.requests[bench.requests.length - 1].answer(200, text);
    },

    /** Starts a login, responds to its HTTP request and opens the socket. The game then sends the login request. */
    connect() {
      network.StartConnectAgent();
      bench.answerLogin();
      bench.step(FRAME);
      bench.socket.open();
      bench.step(2 * FRAME);
    },
  };

  wire.openSocket = (address) => {
    const socket = new FakeSocket(address);
    bench.sockets.push(socket);
    return socket as unknown as WebSocket;
  };
  wire.get = async (address, done) => {
    const answer = (status: number, reply: unknown = '') =>
      done(status, typeof reply === 'string' ? reply : JSON.stringify(reply));
    bench.requests.push({ address, at: bench.now, answer });
  };
  Ky.KyUIWorldShowCommonPopBox = (text, confirmed) => {
    events.SendEvent(KyEventType.EVENT_UI_SHOW_VIEW, 13, '');
    bench.boxes.push(text);
    bench.confirm = () => {
      confirmed?.();
      events.SendEvent(KyEventType.EVENT_UI_REMOVE_VIEW, 13);
    };
  };
  const { SendEvent } = events;
  vi.spyOn(events, 'SendEvent').mockImplementation((...sent) => {
    const [event, ...values] = sent;
    bench.heard.push([KyEventType[event], ...values].join(' '));
    SendEvent.apply(events, sent);
  });
  registerPlatform(bench.platform);
  KyAppDefine.SetGameType(GameType.enumGameTypeWorld);
  network.InitNetWorkComponent();
  return bench;
}

function fakePlatform(): NetworkPlatform {
  let orders: string | null = null;
  const tGameData: LoginState = {
    uid: 0,
    token: '',
    account: '',
    nick: '',
    login_Type: 1,
    device: 5,
    login_head: null,
    pkg_platform: '60001',
    tp_data: '',
    wxCode: '',
    getPkgVersion: () => '1.8.0',
    getGuestRequestData: () => 'random_code=secret',
    getWxRequestData: () => 'code=secret',
    getReportRequestData: () => 'login_type=4',
    analyticLoginData({ login_info: { uid, token } }) {
      Object.assign(tGameData, { uid, token });
    },
    getWXPayLocal: () => orders,
    setWXPayLocal(stored) {
      orders = stored;
    },
  };
  return {
    tGameData,
    Login: vi.fn(),
    EndLogins: vi.fn(),
    StartLogin: vi.fn(),
    SetLoginResponded: vi.fn(),
    pay: vi.fn(async () => {}),
    huaweiLogin: vi.fn(),
    getHWPlayerInfo: () => '',
    changeHwOrderStatus: vi.fn(),
    queryPurchases: vi.fn(),
  };
}
