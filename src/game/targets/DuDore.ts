import {
  call,
  contains,
  delay,
  fadeOut,
  moveBy,
  type RunningAction,
  SceneNode,
  Sprite,
  sequence,
} from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingRoomUI } from '../core/DuDoreingRoomUI.ts';
import { DuDoreingUIUtils } from '../core/DuDoreingUIUtils.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { mainPlayer } from '../core/shortcuts.ts';
import { DuDoreingBasicFish, type FishPlacement } from './DuDoreingBasicFish.ts';
import { DuDoreStatus } from './DuDoreStatus.ts';
import { FishDebugNode } from './FishDebugNode.ts';
import { FishPicture } from './FishPicture.ts';
import { Glide } from './Glide.ts';
import { BOSS_SCALE } from './SingleFishInfo.ts';
import type { TrackItem } from './WaveTables.ts';

const { FISH_STATUS_READY, FISH_STATUS_IN_SCREEN, FISH_STATUS_OUT_SCREEN } = DuDoreStatus;

const SHADOW_Z = -1;
/** A target's shadow fades in or out during this many steps. */
const SHADOW_FADE_STEPS = 15;
/** Number of steps between checks whether the target is on the screen. */
const SCREEN_CHECK_STEPS = 4;
/** A target shines for this many steps after a hit. */
const HIT_STEPS = 10;
/** A frozen target shines for this many steps. */
const FROZEN_STEPS = 20;

/** A target that flies along its track, nose first. Only its picture turns; its label stays upright. */
export class DuDore extends DuDoreingBasicFish {
  static override readonly className: string = 'DuDore';

  readonly nodeFish = this.addChild(new FishPicture('nodeFish'));
  readonly nodeShadow = new SceneNode('shadow');
  readonly #shadow = this.nodeShadow.addComponent(new Sprite());
  readonly #glide = this.addComponent(new Glide(this.nodeFish, this.nodeShadow));
  readonly #debug = KyAppDefine.bFrameUseFTP || KyAppDefine.showFishDrawNode ? new FishDebugNode() : null;

  /** True if the player's seat is at the upper edge of the field. The screen then shows the field upside down. */
  readonly bNeedTranslate = mainPlayer()?.IsNeedTranslate() ?? false;
  /** Steps of the game until the target stops shining. */
  fBeShotColorTime = 0;
  /** Steps of the game until the label with the target's level disappears. */
  fBeShotLabelTime = 0;
  checkFlagStep = SCREEN_CHECK_STEPS - 1;
  nDisplayedFrameIndex = 0;
  lvNode: SceneNode | null = null;
  #shaking: RunningAction | null = null;

  constructor() {
    super('fish');
    if (this.#debug) this.addChild(this.#debug);
  }

  get nLvShowValue() {
    return this.singleFishInfo?.nFlipLvShow ?? 0;
  }

  // placing

  override InitFishInfo(fish: FishPlacement) {
    const hasTrack = super.InitFishInfo(fish);
    this.opacity = 255;
    this.nodeShadow.opacity = 0;
    this.InitFishSprite();
    this.RecoveryFishColor();
    this.nodeFish.scale = this.bBossFishFlag ? BOSS_SCALE : 1;
    this.nodeShadow.scale = this.nodeFish.scale;
    this.nodeShadow.active = true;
    const point = this.fishTrack.GetCurrentTrackPoint();
    if (point) this.#setPoint(point);
    this.AddFishToScene();
    this.#debug?.show(this);
    return hasTrack;
  }

  /** Adds the target and its shadow to the room's field, unless the target is reused and already there. */
  AddFishToScene() {
    const nZOrder = this.singleFishInfo?.nFishZOrder ?? 0;
    if (this.parent) this.zIndex = nZOrder;
    else {
      sendEvent(DuDoreingEvent.EVENT_UI_FISH_ADD_ONE_FISH_TO_SCENE, this, nZOrder);
      sendEvent(DuDoreingEvent.EVENT_UI_FISH_ADD_ONE_FISH_TO_SCENE, this.nodeShadow, SHADOW_Z);
    }
    this.#glide.place(this.fishTransPos.x, this.fishTransPos.y, this.fTransAngle);
  }

  InitFishSprite() {
    this.#updatePictures();
  }

  #updatePictures() {
    const frame = this.#frame('0');
    this.#isPictureMissing = !frame;
    this.nodeFish.frame = frame;
    this.#shadow.frame = this.#frame('shadow');
    this.nDisplayedFrameIndex = 0;
  }

  /** True while the atlas with the target's pictures is still loading. */
  #isPictureMissing = false;

  #frameName(part: string) {
    return `${this.singleFishInfo?.strFishFrameName}${part}`;
  }

  #frame(part: string) {
    return KyAtlasCached.GetSpriteFrame(this.#frameName(part));
  }

  // steps

  /**
   * Moves the target to the next point of its track, unless it is frozen. The movement takes `fDelt` seconds. With 0,
   * the target jumps there at once.
   */
  override FishUpdate(fDelt: number, bFrozen = false) {
    if (this.IsFishDead()) return false;
    if (this.fBeShotColorTime > 0 && --this.fBeShotColorTime === 0) this.RecoveryFishColor();
    if (this.fBeShotLabelTime > 0 && --this.fBeShotLabelTime === 0) this.HideValueLabel();
    if (bFrozen) return false;
    this.UpdatePositionAndFrame(fDelt);
    this.UpdateSpriteFrame(fDelt);
    return true;
  }

  UpdatePositionAndFrame(fDelt: number) {
    this.nExitFrames++;
    if (this.nExitFrames >= this.nLifeTimeFrames) {
      this.fishStatus = DuDoreStatus.FISH_STATUS_LIFE_ENDED;
      return;
    }
    this.fishTrack.UpdateToNextStep();
    const point = this.fishTrack.GetCurrentTrackPoint();
    if (!point) return;
    this.#setPoint(point);
    this.UpdateFishStatus();
    const fromEnd = Math.min(this.nExitFrames, this.nLifeTimeFrames - this.nExitFrames);
    if (fromEnd <= SHADOW_FADE_STEPS) this.nodeShadow.opacity = (255 * fromEnd) / SHADOW_FADE_STEPS;
    this.#stopShaking();
    const { x, y } = this.fishTransPos;
    if (fDelt > 0) this.#glide.to(x, y, this.fTransAngle, fDelt);
    else this.#glide.place(x, y, this.fTransAngle);
  }

  #setPoint({ nX, nY, fAngle }: TrackItem) {
    this.fishPos.x = nX + this.nOffsetX;
    this.fishPos.y = nY + this.nOffsetY;
    this.fTransAngle = this.HeadingAt(fAngle);
    this.fishTransPos.x = this.fishPos.x;
    this.fishTransPos.y = this.fishPos.y;
    if (this.bNeedTranslate) DuDoreingUIUtils.GetTranslatePos(this.fishTransPos);
  }

  /** Converts an angle of the track to an angle on the screen. Players at the upper edge see the room upside down. */
  HeadingAt(fAngle: number) {
    return this.bNeedTranslate ? DuDoreingUIUtils.GetTranslateAngle(fAngle) : fAngle;
  }

  /** Checks every few steps whether the target has entered or left the screen. */
  UpdateFishStatus() {
    if (this.checkFlagStep > 0) {
      this.checkFlagStep--;
      return;
    }
    this.checkFlagStep = SCREEN_CHECK_STEPS - 1;
    if (this.#isPictureMissing && KyAtlasCached.mapSpriteFrames.has(this.#frameName('0')))
      this.#updatePictures();
    const isInside = contains(DuDoreingRoomUI.DESIGN_FRAME_FISH_COLLIDE, this.fishPos);
    const { fishStatus } = this;
    if (isInside && (fishStatus === FISH_STATUS_READY || fishStatus === FISH_STATUS_OUT_SCREEN)) {
      this.fishStatus = FISH_STATUS_IN_SCREEN;
    } else if (!isInside && fishStatus === FISH_STATUS_IN_SCREEN) this.fishStatus = FISH_STATUS_OUT_SCREEN;
  }

  override UpdateSpriteFrame(fDelt: number) {
    super.UpdateSpriteFrame(fDelt);
    if (this.nCurFrameIndex === this.nDisplayedFrameIndex) return;
    this.nDisplayedFrameIndex = this.nCurFrameIndex;
    const frame = this.#frame(String(this.nCurFrameIndex));
    if (frame) this.nodeFish.frame = frame;
  }

  // hits and freezes

  BeShot() {
    this.ChangeFishColorByBeingShotTime();
    if (!this.lvNode) sendEvent(DuDoreingEvent.EVENT_SHOW_FISH_LV_LABEL, this);
    this.fBeShotColorTime = HIT_STEPS;
    this.fBeShotLabelTime = HIT_STEPS;
  }

  /** Sets the node that shows the target's level. */
  SetLvNode(lvNode: SceneNode | null) {
    this.lvNode = lvNode;
  }

  HideValueLabel() {
    const { lvNode } = this;
    this.lvNode = null;
    if (lvNode) sendEvent(DuDoreingEvent.EVENT_REMOVE_FISH_LV_LABEL, lvNode);
  }

  ChangeFishColorByBeingShotTime() {
    this.nodeFish.SetShining(true);
  }

  RecoveryFishColor() {
    this.nodeFish.SetShining(false);
  }

  /** Shakes a frozen target, then makes it shine. */
  FrozenThisFish() {
    this.#stopShaking();
    this.#shaking = this.runAction(
      sequence(
        moveBy(0.1, -15, -15),
        moveBy(0.1, 15, 15),
        delay(0.6),
        call(() => {
          this.nodeFish.SetShining(true);
          this.fBeShotColorTime = FROZEN_STEPS;
        }),
      ),
    );
  }

  #stopShaking() {
    if (this.#shaking) this.stopAction(this.#shaking);
    this.#shaking = null;
  }

  // the end of a target

  /** Fades the target out, then removes it. Returns false if the target is already dead. */
  FadeOut() {
    if (this.IsFishDead()) return false;
    this.fishStatus = DuDoreStatus.FISH_STATUS_FADE_OUT;
    this.nodeShadow.runAction(fadeOut(1));
    this.runAction(
      sequence(
        fadeOut(1),
        call(() => this.FishDeadCallBack()),
      ),
    );
    return true;
  }

  /** Called when the server reports that the target was shot down. */
  FishDead() {
    this.fishStatus = DuDoreStatus.FISH_STATUS_DEAD;
    this.FishDeadCallBack();
  }

  FishDeadCallBack() {
    this.RemoveFish();
    Fish.GetCurrentGameRoot().GetFishManager().RemoveOneLivingFish(this);
  }

  /** Hides the target, its shadow and its label, and ends its freeze. If it was a boss, the next boss can appear. */
  RemoveFish() {
    this.#glide.stop();
    this.stopAllActions();
    this.nodeShadow.stopAllActions();
    this.active = false;
    this.nodeShadow.active = false;
    this.HideValueLabel();
    sendEvent(DuDoreingEvent.EVENT_ROOM_FROZEN_FISHS, [this.strFishID], false);
    if (this.bBossFishFlag) sendEvent(DuDoreingEvent.EVENT_ROOM_BOSSFISH_IN_SCENE, false);
  }
}
