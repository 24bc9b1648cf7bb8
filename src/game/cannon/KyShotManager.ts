import { host, type SceneNode } from '../../engine/index.ts';
import { KyFrameInterval } from '../../framework/clock/KyFrameInterval.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingModule } from '../core/DuDoreingModule.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { mainPlayer } from '../core/shortcuts.ts';
import { Pool } from '../effects/Pool.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import type { DuDore } from '../targets/DuDore.ts';
import { isShotFishCollision } from './isShotFishCollision.ts';
import { KyNormalNet } from './KyNormalNet.ts';
import { KyNormalShot } from './KyNormalShot.ts';
import type { ShotFired } from './KyShotManagerCtrl.ts';

const LONGEST_FRAME = 0.5;
/** Longest time to wait for the response to a hit, in milliseconds. */
const RESPONSE_TIMEOUT = 3000;

/** Moves the player's bullets, detects when they hit targets, and shows a flash at each hit. */
export class KyShotManager extends DuDoreingModule {
  static override readonly className: string = 'KyShotManager';
  override moduleName = KyShotManager.className;

  /** 0 before the first step of the game, 1 when bullets must be tested for hits, 2 after the test. */
  static CHECK_STEP = 0;

  readonly shots = new Pool(() => addToLayer(new KyNormalShot()));
  readonly nets = new Pool(() => addToLayer(new KyNormalNet((net) => this.nets.giveBack(net))));
  /** While effects are off, hits are checked only half as often. */
  readonly shotCollisionInterval = new KyFrameInterval(2);
  /** True from the loss of the connection until the player enters a room again. No bullets are made in that time. */
  bStartReconnect = false;
  /** Times of the hits for which the server's response is still missing, by bullet id. */
  readonly #unansweredHits = new Map<number, number>();

  constructor() {
    super();
    this.hear(DuDoreingEvent.EVENT_FISH_LOGIC_START_ROOM_LOGIC, this.HandleStartRoomLogic);
    this.hear(DuDoreingEvent.EVENT_FISH_LOGIC_MAINPLAYER_CREATE_SHOT, this.HandleCreateMainPlayerShot);
    this.hear(DuDoreingEvent.EVENT_FISH_LOGIC_MAINPLAYER_SHOTSUCCESS, this.HandleMainPlayerShotNetStatus);
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_MAINPLAYER_LEAVEROOM, this.HandleMainPlayerLeaveRoom);
    this.hear(DuDoreingEvent.EVENT_ROOM_LOGIC_STARTRECONNECT, this.HandleRoomStartReconnect);
    this.hear(ZbNetCommond.CS_MSG_ROOM_BROAD_HIT, (_event, { bullet_id }) => {
      this.#unansweredHits.delete(bullet_id);
    });
  }

  HandleStartRoomLogic() {
    this.bStartReconnect = false;
    if (!Fish.IsInFishingLobby()) this.SetModuleEnable(true);
  }

  HandleMainPlayerLeaveRoom() {
    this.SetModuleEnable(false);
    this.#dropAll();
  }

  HandleRoomStartReconnect() {
    this.bStartReconnect = true;
    this.#dropAll();
  }

  #dropAll() {
    this.#unansweredHits.clear();
    this.shots.release((shot) => shot.destroy());
    this.nets.release((net) => net.destroy());
  }

  // bullets

  HandleCreateMainPlayerShot(_event: number, { nShotID, startPos, nShotSkinType, nRageSkinType }: ShotFired) {
    if (this.bStartReconnect) {
      KyGameUtils.FishLog('Ky', 'HandleCreateMainPlayerShot Error! is reconnecting server!');
      return;
    }
    const player = mainPlayer();
    const nGunSkinType = nRageSkinType || (player?.GetGunSkinType() ?? 1);
    this.shots.take().InitShotInfo(nShotID, startPos, nShotSkinType, nGunSkinType);
  }

  GetMainPlayerShotCounts() {
    return this.shots.living.size();
  }

  /**
   * Returns true if the player can still win gold: a bullet is in the air, or the response to a recent hit is missing.
   */
  CanStillWin() {
    const now = host.steady();
    const isAwaited = [...this.#unansweredHits.values()].some((time) => now - time < RESPONSE_TIMEOUT);
    return isAwaited || this.GetMainPlayerShotCounts() > 0;
  }

  GetShotByShotID(nShotID: number) {
    for (let node = this.shots.living.first; node; node = node.next) {
      if (node.element.nShotID === nShotID) return node.element;
    }
    return null;
  }

  /** Removes a bullet that the server refused. */
  HandleMainPlayerShotNetStatus(_event: number, nShotID: number, nStatus: number) {
    if (nStatus === 0) return;
    this.#unansweredHits.delete(nShotID);
    const shot = this.GetShotByShotID(nShotID);
    if (shot) this.#recover(shot);
  }

  #recover(shot: KyNormalShot) {
    shot.active = false;
    this.shots.giveBack(shot);
  }

  /** Moves the bullets. Called in every frame. */
  updateLivingShotMove(fDelta: number) {
    // without this limit, bullets would fly far away in a very long frame
    const fTime = Math.min(fDelta, LONGEST_FRAME);
    for (let node = this.shots.living.first; node; node = node.next) node.element.FishUpdate(fTime);
  }

  // hits

  /** Tests the bullets for hits. A bullet that touches several targets hits the one that appeared first. */
  override OnUpdate(fDelta: number) {
    if (!super.OnUpdate(fDelta)) return false;
    if (this.GetMainPlayerShotCounts() === 0) return true;
    if (!this.shotCollisionInterval.TestPass() && !KyAppDefine.bEffectOpen) return true;
    for (let node = this.shots.living.first; node; node = node.next) {
      const fish = this.#targetAt(node.element);
      if (fish) this.#hit(node.element, fish);
    }
    return true;
  }

  #targetAt(shot: KyNormalShot): DuDore | null {
    const targets = Fish.GetCurrentGameRoot().GetFishManager().GetLivingFish();
    for (let node = targets.first; node; node = node.next) {
      if (node.element.IsFishCanBeShot() && isShotFishCollision(shot, node.element)) return node.element;
    }
    return null;
  }

  /** Reports a hit. The server decides whether the target is destroyed. */
  #hit(shot: KyNormalShot, fish: DuDore) {
    this.nets.take().InitFishingNetInfo(shot, shot.nShotSkinType);
    this.#unansweredHits.set(shot.nShotID, host.steady());
    KyNetFishingSender.SendPlayerShotNetReq(shot.nShotID, fish);
    fish.BeShot();
    this.#recover(shot);
  }
}

/** Adds a bullet or a flash to the layer of the bullets. */
function addToLayer<Node extends SceneNode>(node: Node): Node {
  const { EVENT_UI_SHOT_ADD_ONE_SHOT_TO_SCENE } = DuDoreingEvent;
  sendEvent(EVENT_UI_SHOT_ADD_ONE_SHOT_TO_SCENE, node);
  return node;
}
