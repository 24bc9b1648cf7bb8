import { readFileSync } from 'node:fs';
import { vi } from 'vitest';
import { allTables } from '../../../rules/tables.ts';
import { waveTables } from '../../../rules/waves.ts';
import { KyGameApp } from '../../app/KyGameApp.ts';
import { files, SceneNode, world } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { FakeSocket } from '../../network/testBench.ts';
import { wire } from '../../network/wire.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { loadFishingGameScene } from './FishingGameScene.ts';

/** The application without its launch picture. */
class App extends KyGameApp {
  override onLoad() {
    this.InitGameApp();
  }
}

const waves: Record<string, unknown> = { ...waveTables() };

/** Returns the content of a configuration file. Returns undefined for all other files, such as pictures. */
function read(path: string) {
  const name = path.replace(/^.*config\/|\.json$/g, '');
  if (name === 'dicJson') return allTables();
  if (name.startsWith('randSwatch/')) return waves[name.slice('randSwatch/'.length)];
  return name.startsWith('Ky')
    ? JSON.parse(readFileSync(`resources/config/${name}.json`, 'utf8'))
    : undefined;
}

/** Opens the whole game, but without panels. The test advances the time and acts as the server. */
export async function openApp() {
  const game = {
    /** Paths of the HTTP requests. `taken` returns and clears this list. */
    asked: [] as string[],
    /** Responses of the web service. Each key is the last part of a request's path. Other requests get no response. */
    answers: {} as Record<string, unknown>,
    sockets: [] as FakeSocket[],
    /** Names of the panels that were opened. `taken` returns and clears this list. */
    shown: [] as string[],
    /** Lets the tables arrive. Until this is called, they are held back. */
    tablesArrive: () => {},
    /** Texts of the message boxes. `confirm` confirms the last one. */
    boxes: [] as string[],
    confirm: () => {},

    /** Runs a number of frames. Responses can arrive after each of them. */
    async step(frames = 1, dt = 1 / 64) {
      for (let frame = 0; frame < frames; frame++) {
        world.step(dt);
        await new Promise((resolve) => setImmediate(resolve));
      }
    },
    send: sendEvent,
    scene: () => Ky.KyGameWorld.GetSceneComponent().CurrentScene(),
    procedure: () => String(game.scene()?.procedureStateMachine?.CurrentState()?.Name()),
    taken<Item>(list: Item[]) {
      return list.splice(0);
    },
  };

  const tablesMayCome = new Promise<void>((resolve) => {
    game.tablesArrive = resolve;
  });
  files.fetch = async (path) => {
    if (path.includes('dicJson')) await tablesMayCome;
    const content = read(path);
    return content ? new Response(JSON.stringify(content)) : new Response('', { status: 404 });
  };
  wire.get = async (address, done) => {
    const { pathname } = new URL(address, 'http://server');
    game.asked.push(pathname);
    const answer = Object.entries(game.answers).find(([path]) => pathname.endsWith(path))?.[1];
    if (answer) done(200, JSON.stringify(answer));
  };
  wire.openSocket = (address) => {
    const socket = new FakeSocket(address);
    game.sockets.push(socket);
    return socket as unknown as WebSocket;
  };

  // simulates a page in the background, which plays no sound
  vi.stubGlobal('document', { hidden: true, getElementById: () => null });
  world.root.addChild(new SceneNode('app')).addComponent(App);
  Ky.KyGameWorld.GetAudioComponent().SetSoundEffectCanPlay(false);
  // these tests load no templates of panels, so the game must not try to release them
  vi.spyOn(Ky.KyGameWorld.GetResourceComponent(), 'ReleasePrefabByPrefabArr').mockReturnValue();
  world.addScene('FishingGame', loadFishingGameScene);
  Ky.KyGameWorld.GetEventComponent().AddListener(
    (_event, panel: KyUIIDDefine) => game.shown.push(KyUIIDDefine[panel]),
    KyEventType.EVENT_UI_SHOW_VIEW,
    'test',
    game,
  );
  Ky.KyUIWorldShowCommonPopBox = (text, confirmed) => {
    game.send(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_COMMONBOX, text);
    game.boxes.push(text);
    game.confirm = () => {
      confirmed?.();
      game.send(KyEventType.EVENT_UI_REMOVE_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_COMMONBOX);
    };
  };
  await world.loadScene('FishingGame');
  return game;
}
