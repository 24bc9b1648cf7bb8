/*
 * Tests how TNetWorkWaitLogic blocks touches, shows its wheel and repeats requests, with frames
 * sent through a test bench and time advanced by `world.step`. Each test gets a fresh bench and a
 * fresh component, which must be destroyed afterwards because the class keeps its instance in a
 * static field.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { files, SceneNode, world } from '../engine/index.ts';
import { KyEventType } from '../framework/events/KyEventType.ts';
import { ZbNetCommond } from './KyNetCommand.ts';
import { TNetWorkWaitLogic } from './TNetWorkWaitLogic.ts';
import { openBench } from './testBench.ts';

files.fetch = () => Promise.reject(new Error('no connection'));

const { CS_MSG_GAME_EXCHANGE_CONFIG: PRIZES, CS_MSG_GAME_EXCHANGE_RECORD: RECORDS } = ZbNetCommond;
/**
 * Of these two, only the gift is among the awaited requests that `start` registers; the daily sign
 * must not block touches.
 */
const { CS_MSG_GAME_BAG_ZENGSONG: GIFT, CS_MSG_GAME_DAILY_SIGN: SIGN } = ZbNetCommond;

let bench: ReturnType<typeof openBench>;
let canvas: SceneNode;
let wait: TNetWorkWaitLogic;

const isBlocked = () => wait.waitNodeLayer?.isRunning ?? false;
const isTurning = () => wait.loadingNode?.isRunning ?? false;

function send(...commands: number[]) {
  for (const command of commands) {
    const frame = new Uint8Array(16);
    new DataView(frame.buffer).setUint32(0, command);
    bench.network.GetNetSender().SendNewPacket(frame);
  }
}

const sent = () => bench.socket.sent.map((frame) => new DataView(frame.buffer).getUint32(0));

beforeEach(() => {
  bench = openBench();
  bench.connect();
  bench.socket.sent = [];
  canvas = world.root.addChild(new SceneNode('Canvas'));
  wait = canvas.addComponent(TNetWorkWaitLogic);
  // `start` has to run before the first request, because requests are ignored while `isNetWait` is
  // false.
  world.step(0);
});

afterEach(() => {
  canvas.destroy();
  world.step(0);
  expect(TNetWorkWaitLogic.instance).toBeNull();
});

it('blocks touches from the request to the first response, and shows a wheel if that takes long', () => {
  send(SIGN);
  expect(isBlocked()).toBe(false);
  send(PRIZES);
  expect(isBlocked()).toBe(true);
  world.step(0.3);
  expect(isTurning()).toBe(false);
  // because of this second request, the wheel appears later
  send(RECORDS);
  // Now 0.6 seconds after the first request, but only 0.3 after the second; the wheel needs 0.4.
  world.step(0.3);
  expect(isTurning()).toBe(false);
  world.step(0.2);
  expect(isTurning()).toBe(true);
  const before = wait.loadingNode?.angle ?? 0;
  world.step(0.2);
  // One turn of 360 degrees takes 0.8 seconds, so 0.2 seconds give 90 degrees.
  expect((wait.loadingNode?.angle ?? 0) - before).toBeCloseTo(90);

  wait.checkNetworkClose(SIGN);
  expect(isBlocked()).toBe(true);
  wait.checkNetworkClose(RECORDS);
  expect(isBlocked()).toBe(false);
  expect([...wait.currentSendMsgIdMap.keys()]).toEqual([PRIZES]);
});

it('allows touches again if the server never responds', () => {
  send(PRIZES);
  world.step(14);
  expect(isBlocked()).toBe(true);
  world.step(1);
  // The request stays in the map after the timeout, so a reconnect can still repeat it.
  expect([isBlocked(), wait.currentSendMsgIdMap.size]).toEqual([false, 1]);
});

it('repeats requests without a response after a reconnect in the hall, except gifts', () => {
  const resend = (_event: number, frame: Uint8Array<ArrayBuffer>) =>
    bench.network.GetNetSender().SendNewPacket(frame);
  bench.events.AddListener(resend, KyEventType.EVENT_RESEND_PROTO_MESSAGE, 'test', bench);
  bench.network.GetChannel().CloseSocket();
  // The second PRIZES replaces its entry in the map, which is keyed by message id, so it is
  // repeated once.
  send(PRIZES, GIFT, RECORDS, PRIZES);
  expect(sent()).toEqual([]);
  wait.HandleStartReconnect();
  expect(isBlocked()).toBe(false);
  bench.connect();
  bench.socket.sent = [];
  wait.HandleReconnectSuccess();
  expect(sent()).toEqual([PRIZES, RECORDS]);
  expect(isBlocked()).toBe(true);

  wait.HandleRoomClearMap();
  wait.HandleReconnectSuccess();
  expect([sent().length, isBlocked()]).toEqual([2, false]);
});
