import { beforeEach, expect, it, vi } from 'vitest';
import { KyEventComponent } from '../framework/events/KyEventComponent.ts';
import { KyEventType } from '../framework/events/KyEventType.ts';
import { Ky } from '../framework/Ky.ts';
import { KyFSMComponent } from '../framework/states/KyFSMComponent.ts';
import { KyProcedure } from '../framework/states/KyProcedure.ts';
import { KyScene } from '../framework/states/KyScene.ts';
import { KySceneComponent } from './KySceneComponent.ts';

const error = vi.spyOn(console, 'error').mockImplementation(() => {});

const events = new KyEventComponent();
const machines = new KyFSMComponent();
let scenes: KySceneComponent;
let steps: string[];

class Step extends KyProcedure {
  override OnEnter(param?: unknown) {
    steps.push(`${this.owner.Name()} ${this.Name()} ${param}`);
  }
}

class Game extends KyScene {
  constructor(name: string, owner: object) {
    super(name, owner);
    this.procedureStateMachine = machines.AddFSM(`${name}.StateFSM`, this);
    this.procedureStateMachine?.AddState(new Step('first', this));
    this.procedureStateMachine?.AddState(new Step('second', this));
  }
  override OnEnter() {
    this.ChangeProcedure('first');
  }
}

beforeEach(() => {
  events.InitEventComponent();
  machines.InitFSMComponent();
  Ky.KyGameWorld = {
    GetEventComponent: () => events,
    GetFSMComponent: () => machines,
  } as unknown as typeof Ky.KyGameWorld;
  scenes = new KySceneComponent();
  scenes.InitSceneComponent();
  steps = [];
  error.mockClear();
});

it('switches scenes and procedures when it receives the events', () => {
  events.SendEvent(KyEventType.EVENT_SCENE_CHANGEPROCEDURE, 'second');
  expect(error).toHaveBeenCalledOnce();
  scenes.AddScene('SCENE_WORLD_LOGIN');
  scenes.AddGameScene(new Game('game', scenes));
  events.SendEvent(KyEventType.EVENT_SCENE_CHANGESCENE, 'game');
  events.SendEvent(KyEventType.EVENT_SCENE_CHANGEPROCEDURE, 'second', 3);
  events.SendEvent(KyEventType.EVENT_SCENE_CHANGESCENE, 'game');
  expect(steps).toEqual(['game first undefined', 'game second 3', 'game first undefined']);
  scenes.SwitchScene('SCENE_WORLD_LOGIN');
  expect(scenes.CurrentScene()?.Name()).toBe('SCENE_WORLD_LOGIN');
  expect(error).toHaveBeenCalledOnce();
});

it('refuses duplicate and unknown scenes, and does not remove the current one', () => {
  const game = new Game('game', scenes);
  scenes.AddGameScene(game);
  scenes.AddGameScene(new KyScene('game', scenes));
  scenes.AddScene('game');
  expect(error).toHaveBeenCalledOnce();
  scenes.AddScene('unknown');
  expect(error).toHaveBeenCalledTimes(3);
  scenes.SwitchScene('game');
  scenes.RemoveScene('game');
  expect(error).toHaveBeenCalledTimes(4);
  expect(scenes.CurrentScene()).toBe(game);
  expect(scenes.HasScene('game')).toBe(true);
});
