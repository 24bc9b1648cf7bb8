/*
 * Builds a faint shape and a text label once, and refreshes them from a target's current values at
 * each `show` call. Two switches in `KyAppDefine` turn the text and the shape on independently.
 */
import { Drawing, Label, SceneNode } from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import type { DuDoreingBasicFish } from './DuDoreingBasicFish.ts';

const CIRCLE = 0;

/** Shows developers the hit area of a target, the id of its formation or track, and the frame at which it appeared. */
export class FishDebugNode extends SceneNode {
  static override readonly className: string = 'FishDebugNode';

  readonly #shape = this.addChild(new SceneNode('shape'));
  readonly #drawing = this.#shape.addComponent(Drawing);
  readonly #label = this.addChild(new SceneNode('label')).addComponent(
    new Label('', { style: 'caption', size: 38 }),
  );

  constructor() {
    super('debug');
    this.zIndex = 100;
    this.#shape.opacity = 50;
    this.#label.node.setPosition(100, 0);
  }

  show(fish: DuDoreingBasicFish) {
    const { nScriptID, nAppearFrame, fishTrack } = fish;
    if (KyAppDefine.bFrameUseFTP) {
      // At frame 300, a member of formation 12 shows `S12-300`, and a single target on track 7
      // shows `T7-300`.
      this.#label.text = `${nScriptID ? `S${nScriptID}` : `T${fishTrack.nTrackID}`}-${nAppearFrame}`;
    }
    if (!KyAppDefine.showFishDrawNode) return;
    const [width, height] = [fish.GetCollisionWidth(), fish.GetCollisionHeight()];
    const line = { width: 2, color: 0x000000 };
    this.#drawing.clear();
    // A circle takes the collision width as its radius, like `GetFishRadius`. A rectangle is
    // centred on the target: width 80 reaches from x = -40 to 40.
    if (fish.GetCollisionType() === CIRCLE) this.#drawing.circle({ x: 0, y: 0 }, width, 0xffffff, line);
    else this.#drawing.rectangle({ x: -width / 2, y: -height / 2, width, height }, 0xffffff, line);
  }
}
