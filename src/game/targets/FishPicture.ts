/*
 * Draws one picture of a target, with an additively blended copy on a child node. Both sprites
 * share each frame, and showing or hiding the child switches the light.
 */
import { type Frame, SceneNode, Sprite } from '../../engine/index.ts';
import { ShaderHelper } from '../widgets/ShaderHelper.ts';
import { ShaderTime } from '../widgets/ShaderTime.ts';

export class FishPicture extends SceneNode {
  static override readonly className: string = 'FishPicture';

  readonly #sprite = this.addComponent(new Sprite());
  /** A copy of the picture. While it is visible, it makes the target brighter. */
  readonly #light = this.addChild(new SceneNode('light'));
  readonly #lightSprite = this.#light.addComponent(new Sprite(null, { blend: 'add' }));
  readonly #flash = this.#light.addComponent(ShaderTime);

  constructor(name: string) {
    super(name);
    // The choice is made once: a picture built before the effects are loaded keeps the plain
    // flash.
    if (ShaderHelper.effectAssets) this.#light.addComponent(ShaderHelper).SetProgramByName('HighLight');
    this.SetShining(false);
  }

  set frame(frame: Frame | null) {
    this.#sprite.frame = frame;
    this.#lightSprite.frame = frame;
  }

  SetShining(bShining: boolean) {
    this.#light.active = bShining;
    // A hit while the light is still on starts the effect from the beginning.
    if (bShining) this.#flash.ResetTime();
  }
}
