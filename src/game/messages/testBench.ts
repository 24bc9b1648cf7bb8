import { vi } from 'vitest';
import { allTables } from '../../../rules/tables.ts';
import { setHost } from '../../engine/index.ts';
import { KyTimeInterval } from '../../framework/clock/KyTimeInterval.ts';
import { KyModNamS } from '../../framework/data/KyModNamS.ts';
import type { EventId, EventValues, HeardValues } from '../../framework/events/EventValues.ts';
import { Ky } from '../../framework/Ky.ts';
import { HEADER_SIZE } from '../../network/DuDoreingNewPBM.ts';
import type { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { type ClassName, type Draft, decodeMessage, encodeMessage } from '../../network/schema/codec.ts';
import { type Answer, type AnswerId, answerClasses } from '../../network/schema/messages.ts';
import type { Messages } from '../../network/schema/World.ts';
import { openBench } from '../../network/testBench.ts';
import type { KyShotManagerCtrl } from '../cannon/KyShotManagerCtrl.ts';
import { TSkillManager } from '../cannon/TSkillManager.ts';
import { Fish } from '../core/Fish.ts';
import { KyMailSystemDataModule } from '../data/KyMailSystemDataModule.ts';
import { KyMainPlayerDataModule } from '../data/KyMainPlayerDataModule.ts';
import { KyServerDataModule } from '../data/KyServerDataModule.ts';
import { TActivityDataModule } from '../data/TActivityDataModule.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import type { DuDoreingRootLogic } from '../flow/DuDoreingRootLogic.ts';
import { ShotCount } from '../room/ShotCount.ts';
import { KyNetFishingManager } from './KyNetFishingManager.ts';
import { KyNetFishingReceiver } from './KyNetFishingReceiver.ts';

const tables = allTables();

/**
 * Starts the game's data and its message handlers, without scenes and panels. The test acts as the server and moves the
 * clock.
 */
export function openGame() {
  const bench = openBench();
  const { network, events } = bench;
  const registry = Ky.KyGameWorld.GetDataComponent();
  registry.RemoveDataModule(KyModNamS.MainPlayerData);
  const add = <Module extends { onLoad(): void; start(): void }>(module: Module) => {
    module.onLoad();
    module.start();
    return module;
  };
  const receiver = new KyNetFishingReceiver();
  let lastFrame = new Uint8Array();

  const game = {
    events,
    room: -1,
    /** Ids of the visible targets. */
    fishIDs: [] as string[],
    /** Texts of all message boxes. `confirm` taps the button of the last one. */
    boxes: bench.boxes,
    confirm: () => bench.confirm(),
    /** Sets the time in China. */
    setClock(text: string) {
      const now = Date.parse(`${text}+08:00`);
      setHost({ now: () => now, steady: () => now });
    },

    player: add(new KyMainPlayerDataModule()),
    server: add(new KyServerDataModule()),
    mail: add(new KyMailSystemDataModule()),
    activities: add(new TActivityDataModule()),
    keepAlive: new KyNetFishingManager(),

    /** Ids of the sent messages. */
    sent: [] as number[],
    lastSent<Name extends ClassName>(className: Name) {
      return decodeMessage(className, lastFrame.subarray(HEADER_SIZE));
    },
    toasts: [] as string[],
    masks: new Set<string>(),

    /** Returns a list that collects the values of all later events with this id. */
    hear<Id extends EventId>(event: Id) {
      const heard: HeardValues<Id>[] = [];
      events.AddListener((_event, ...values) => heard.push(values), event, 'test', heard);
      return heard;
    },

    /** Sends a response as an event. Missing fields are empty. */
    tell<Id extends AnswerId>(id: Id, fields: Answer<Id>) {
      const className = answerClasses[id] as ClassName;
      const message = decodeMessage(className, encodeMessage(className, fields as never) as Uint8Array);
      events.SendEvent(id, ...([message] as EventValues[Id]));
    },

    receive<Name extends ClassName>(command: ZbNetCommond, className?: Name, record?: Draft<Messages[Name]>) {
      const body = className && encodeMessage(className, record as Draft<Messages[Name]>);
      receiver.OnNetMessage(command, body ?? new Uint8Array());
    },

    login(record: Draft<Messages['PbCsPlayerLoginResMsg']> = {}) {
      game.receive(100002, 'PbCsPlayerLoginResMsg', {
        ...record,
        user_info: { uid: 7, gold: 5000, diamond: 10, pay_pao2: 1000, ...record.user_info },
      });
    },
  };

  Ky.KyUIWorldShowCommonTips = (text) => game.toasts.push(text);
  Ky.FishingNetMask = {
    ShowMask: (key) => game.masks.add(key),
    HideMask: (key) => game.masks.delete(key),
    RemoveMask: () => game.masks.clear(),
  };
  vi.spyOn(network.GetNetSender(), 'SendNewPacket').mockImplementation((frame) => {
    lastFrame = frame;
    game.sent.push(new DataView(frame.buffer).getUint32(0));
  });
  const shotCount = new ShotCount();
  const fireControl = { timeShootInterval: new KyTimeInterval(200), skillInfoVo: null } as KyShotManagerCtrl;
  Fish.SetCurrentGameRoot({
    GetFishingNetManager: () => game.keepAlive,
    GetFishingTableLogicModule: () => ({ GetCurrentRoomType: () => game.room, shotCount }),
    skillManager: new TSkillManager(fireControl),
    GetFishManager: () => ({ GetLivingFishsID: () => game.fishIDs }),
  } as unknown as DuDoreingRootLogic);
  const dictionary = TDicDatdaManager.getInstance();
  dictionary.readTables(tables);
  dictionary.initMissionData(tables.task);
  game.setClock('2024-03-20T10:00:00');
  return game;
}
