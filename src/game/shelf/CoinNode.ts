import { type Point, SceneNode, Sprite } from '../../engine/index.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';

const COIN = 'fishing_drop_icon_1_0';

/** Flight of a `CoinNodeNew`. Speeds are in design units per second. `lossX` and `lossY` slow the coin down. */
export interface CoinFlight {
  life: number;
  speedX: number;
  speedY: number;
  rotationSpeed?: number;
  lossX?: number;
  lossY?: number;
  rotationLoss?: number;
  gravity?: number;
  endScale?: number;
  /** Share of the coin's life, from 0 to 1, during which it fades out. */
  fadeShare?: number;
}

/** A coin that slows down, turns and fades out. Not used in the game yet. */
export class CoinNodeNew extends SceneNode {
  #flight: CoinFlight | null = null;
  #callback: (() => void) | undefined;
  #age = 0;
  /** Changes of speed, size and opacity in each frame. */
  #steps: { x: number; y: number; rotation: number; scale: number; opacity: number } | null = null;
  #speed = { x: 0, y: 0, rotation: 0 };

  constructor() {
    super('coin');
    this.addComponent(new Sprite(KyAtlasCached.GetSpriteFrame(COIN)));
    this.active = false;
  }

  fly(flight: CoinFlight, callback?: () => void) {
    this.#flight = flight;
    this.#callback = callback;
    this.#speed = { x: flight.speedX, y: flight.speedY, rotation: flight.rotationSpeed ?? 0 };
    this.active = true;
  }

  update(dt: number) {
    const flight = this.#flight;
    if (!flight) return;
    const { life, lossX = 0, lossY = 0, gravity = 0, rotationLoss = 0, endScale = 1, fadeShare = 0 } = flight;
    this.#steps ??= {
      x: lossX * dt,
      y: (lossY + gravity) * dt,
      rotation: rotationLoss * dt,
      scale: ((endScale - this.scaleX) * dt) / life,
      opacity: fadeShare > 0 ? (255 * dt) / (life * fadeShare) : 0,
    };
    this.#age += dt;
    const speed = this.#speed;
    this.setPosition(this.x + speed.x * dt, this.y + speed.y * dt);
    this.angle += speed.rotation * dt;
    this.scale = this.scaleX + this.#steps.scale;
    if (this.#age >= life * (1 - fadeShare)) this.opacity = Math.max(this.opacity - this.#steps.opacity, 0);
    speed.x -= this.#steps.x;
    speed.y -= this.#steps.y;
    speed.rotation -= this.#steps.rotation;
    if (this.#age >= life) this.#end();
  }

  #end() {
    const callback = this.#callback;
    this.#flight = null;
    this.#callback = undefined;
    this.#steps = null;
    this.#age = 0;
    this.active = false;
    this.opacity = 255;
    this.scale = 1;
    this.angle = 0;
    callback?.();
  }
}

/** Settings for throwing a `CoinNode`. Speeds are in design units per second. */
export interface CoinThrow {
  start: Point;
  speedX: number;
  speedY: number;
  gravity: number;
  life: number;
  startScale?: number;
  endScale?: number;
  /** Seconds until the coin begins to fade out. */
  fadeOutStart?: number;
}

/** A coin that is thrown and falls. Not used in the game yet. */
export class CoinNode extends SceneNode {
  readonly picture = this.addChild(new SceneNode('picture'));
  #path: CoinThrow | null = null;
  #callback: (() => void) | undefined;
  #time = 0;

  constructor() {
    super('coin');
    this.picture.addComponent(new Sprite(KyAtlasCached.GetSpriteFrame(COIN)));
    this.active = false;
  }

  throw(path: CoinThrow, callback?: () => void) {
    this.#path = path;
    this.#callback = callback;
    this.#time = 0;
    this.active = true;
  }

  /** Moves the coin, which keeps falling until `Reset` is called. */
  update(dt: number) {
    if (!this.#path) return;
    const { start, speedX, speedY, gravity, life, startScale = 1, endScale = 1, fadeOutStart } = this.#path;
    this.#time += dt;
    const time = this.#time;
    this.setPosition(start.x + speedX * time, start.y + speedY * time - (gravity * time * time) / 2);
    this.scale = startScale + (endScale - startScale) * Math.min(time / life, 1);
    if (fadeOutStart !== undefined && time > fadeOutStart) {
      this.picture.opacity = 255 * Math.max(1 - (time - fadeOutStart) / (life - fadeOutStart), 0);
    }
    if (time > life) this.#callback?.();
  }

  Reset() {
    this.#path = null;
    this.#callback = undefined;
    this.active = false;
    this.scale = 1;
    this.picture.stopAllActions();
    this.picture.opacity = 255;
    this.picture.scale = 1;
    this.picture.setPosition(0, 0);
  }
}
