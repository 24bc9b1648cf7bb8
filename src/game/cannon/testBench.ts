import { vi } from 'vitest';
import plane from '../../../resources/EffectRes/FightPlane_plane/Plane/room_gun_normal.ts';
import rootNode from '../../../resources/prefab/FishingRoom/fishing_roomRootNode_panel.ts';
import { SceneNode, setHost, world } from '../../engine/index.ts';
import type { EventHandler, EventId, HeardValues } from '../../framework/events/EventValues.ts';
import { Ky } from '../../framework/Ky.ts';
import { HEADER_SIZE } from '../../network/DuDoreingNewPBM.ts';
import { type ClassName, type Draft, decodeMessage, encodeMessage } from '../../network/schema/codec.ts';
import type { Messages } from '../../network/schema/World.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { openApp } from '../flow/testBench.ts';
import { KyNetFishingReceiver } from '../messages/KyNetFishingReceiver.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { DuDoreScriptsDataModule } from '../targets/DuDoreScriptsDataModule.ts';
import { parseTargetId } from '../targets/targetId.ts';

const PLAYER = 7;
/** Seconds per frame. There are ten frames between two shots. */
const FRAME = 0.02;
const requests: Record<number, ClassName> = {
  120003: 'PBCsRoomPlayerChangePaoReqMsg',
  120004: 'PBCsRoomPlayerBulletReqMsg',
  120006: 'PBCsRoomPlayerHitReqMsg',
};

/**
 * Starts the part of the game that runs in rooms, without panels. The test steps the frames, and sends the messages
 * that normally come from the server.
 */
export async function openRooms() {
  const app = await openApp();
  app.tablesArrive();
  await app.step(5);
  vi.spyOn(Ky.KyGameWorld.GetResourceComponent(), 'GetPrefabByName').mockReturnValue(plane);
  const root = Fish.GetCurrentGameRoot();
  const tables = new DuDoreScriptsDataModule();
  const loaded = (read: (done: () => void) => void) => new Promise<void>(read);
  await loaded((done) => tables.LoadNormalTrackInfo(done));
  await loaded((done) => tables.LoadScriptInfo(done));
  const receiver = new KyNetFishingReceiver();
  const sent: Uint8Array[] = [];
  vi.spyOn(KyNetFishingSender.GetSender(), 'SendNewPacket').mockImplementation((frame) => sent.push(frame));
  let now = 1_000_000;
  setHost({ steady: () => now });
  let layers: SceneNode | null = null;

  const game = {
    ...app,
    root,
    targets: root.GetFishManager(),
    server: Fish.GetServerData(),

    /** Runs the game's logic and the scene for some seconds, frame by frame. */
    play(seconds: number) {
      for (let frames = Math.round(seconds / FRAME); frames > 0; frames--) {
        now += 1000 * FRAME;
        root.OnUpdate(FRAME);
        world.step(FRAME);
      }
    },

    receive<Name extends ClassName>(command: number, className: Name, record: Draft<Messages[Name]>) {
      receiver.OnNetMessage(command, encodeMessage(className, record) as Uint8Array);
    },

    /** Returns the ids and fields of the requests about bets, shots and hits that were sent since the last call. */
    asked() {
      return sent.splice(0).flatMap((frame) => {
        const id = new DataView(frame.buffer).getUint32(0);
        const className = requests[id];
        return className ? [[id, decodeMessage(className, frame.subarray(HEADER_SIZE))]] : [];
      });
    },

    /** Returns an array that collects the values of an event whenever it is sent. */
    hear<Id extends EventId>(event: Id) {
      const heard: HeardValues<Id>[] = [];
      const note: EventHandler<Id> = (_event, ...values) => heard.push(values);
      Ky.KyGameWorld.GetEventComponent().AddListener(note, event, 'test', heard);
      return heard;
    },

    /** Lets the player log in and enter a room. Simulates the server's messages for both. */
    async enter(room: number, gold = 5000) {
      game.receive(100002, 'PbCsPlayerLoginResMsg', { user_info: { uid: PLAYER, gold, pay_pao2: 100_000 } });
      await loaded((done) => tables.LoadRandswatchInfo(room, done));
      root.GetFishingTableLogicModule().SetCurrentRoomType(room);
      layers = world.root.addChild(new SceneNode('layers'));
      layers.addChild(rootNode.build());
      app.send(DuDoreingEvent.EVENT_FISH_LOGIC_START_ROOM_LOGIC);
      game.receive(110001, 'PbCsGameEnterRoomResMsg', {
        enter: true,
        ready: true,
        room_type: room,
        room_players: [{ uid: PLAYER, gold, diamond: 0 }],
      });
    },

    leave() {
      app.send(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM);
      root.GetFishingTableLogicModule().SetCurrentRoomType(-1);
      layers?.destroy();
      world.step(0);
    },

    /** Makes a target fly in. The default track goes from left to right. */
    sendTarget(id: string, nFishType: number, nTrackID = 11) {
      game.targets.CreateSingleTrackFish({ ...parseTargetId(id), nFishType, nTrackID, nAppearFrame: 1 });
      const fish = game.targets.GetFishByMainIDAndSubID(parseTargetId(id));
      if (!fish) throw new Error(`target ${id} did not appear`);
      return fish;
    },
  };
  return game;
}
