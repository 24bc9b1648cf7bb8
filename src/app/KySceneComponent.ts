import type { KyEventComponent } from '../framework/events/KyEventComponent.ts';
import { KyEventType } from '../framework/events/KyEventType.ts';
import { Ky } from '../framework/Ky.ts';
import { KyComponent } from '../framework/KyComponent.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import type { StateName } from '../framework/states/KyFSMState.ts';
import type { KyFSMStateMachine } from '../framework/states/KyFSMStateMachine.ts';
import type { KyScene } from '../framework/states/KyScene.ts';
import { KySceneLaunch } from './login/KySceneLaunch.ts';

/** Holds the scenes of the game. Other code switches between them by calling `SwitchScene` or by sending an event. */
export class KySceneComponent extends KyComponent {
  static override readonly className: string = 'KySceneComponent';

  eventManager!: KyEventComponent;
  sceneStateMachine!: KyFSMStateMachine;

  InitSceneComponent() {
    this.eventManager = Ky.KyGameWorld.GetEventComponent();
    const machine = Ky.KyGameWorld.GetFSMComponent().AddFSM('KySceneManager.StateFSM', this);
    if (machine) this.sceneStateMachine = machine;
    this.eventManager.AddListener(
      this.HandleChangeScene,
      KyEventType.EVENT_SCENE_CHANGESCENE,
      'KySceneComponent_HandleChangeScene',
      this,
    );
    this.eventManager.AddListener(
      this.HandleChangeProcedure,
      KyEventType.EVENT_SCENE_CHANGEPROCEDURE,
      'KySceneComponent_HandleChangeProcedure',
      this,
    );
  }

  HasScene(strSceneName: string) {
    return this.sceneStateMachine.HasState(strSceneName);
  }

  AddScene(strSceneName: string) {
    if (this.HasScene(strSceneName)) return;
    const scene = this.CreateScene(strSceneName);
    if (scene) this.sceneStateMachine.AddState(scene);
    else {
      KyGameUtils.FishError('Ky', `KySceneManager AddScene Error! Can't create scene:${strSceneName}`);
    }
  }

  CreateScene(strSceneName: string): KyScene | null {
    if (strSceneName === 'SCENE_WORLD_LOGIN') return new KySceneLaunch(strSceneName, this);
    KyGameUtils.FishError('Ky', `Create Scene:${strSceneName} Error!`);
    return null;
  }

  /** Adds a scene that the game package has created. */
  AddGameScene(sceneObj: KyScene) {
    const name = String(sceneObj.Name());
    if (this.HasScene(name)) {
      KyGameUtils.FishError('Ky', `KySceneManager AddGameScene Error!!!!!!! the scene exists:${name}`);
    } else this.sceneStateMachine.AddState(sceneObj);
  }

  /** No code calls this yet. */
  RemoveScene(strSceneName: string) {
    if (!this.HasScene(strSceneName)) return;
    if (this.CurrentScene()?.Name() === strSceneName) {
      KyGameUtils.FishError('Ky', `KySceneManager Remove Scene Error! the scene:${strSceneName} is active!`);
    } else this.sceneStateMachine.RemoveState(strSceneName);
  }

  SwitchScene(strSceneName: string, param?: unknown) {
    KyGameUtils.FishLog('Ky', `KySceneManager SwitchScene:${strSceneName}`);
    this.sceneStateMachine.ChangeState(strSceneName, param);
  }

  CurrentScene() {
    return this.sceneStateMachine.CurrentState() as KyScene | null;
  }

  HandleChangeScene(_nEvent: number, strSceneName: string) {
    this.SwitchScene(strSceneName);
  }

  HandleChangeProcedure(_nEvent: number, strProcedureName: StateName, param?: unknown) {
    KyGameUtils.FishLog('Ky', `HandleChangeProcedureHandleChangeProcedure==${strProcedureName}`, param);
    const scene = this.CurrentScene();
    if (scene) scene.ChangeProcedure(strProcedureName, param);
    else KyGameUtils.FishError('Ky', `There is no scene for the procedure ${strProcedureName}`);
  }

  override onDestroy() {
    KyGameUtils.FishError('Ky', '场景component销毁');
  }
}
