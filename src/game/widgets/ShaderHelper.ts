import { Component, loader, Sprite, type SpriteOptions } from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';

/** A way to draw a sprite that changes with time. */
interface EffectAsset {
  name: string;
  kind: NonNullable<SpriteOptions['kind']>;
  /** From the first share of the picture to the last. */
  seconds: number;
}

/** Draws the sprite of its node with an effect that is chosen by name. Only the phone app has any. */
export class ShaderHelper extends Component {
  static override readonly className: string = 'ShaderHelper';

  static effectAssets: readonly EffectAsset[] | undefined;

  /** Once a run. Until they are there, and if they never come, sprites are drawn without. */
  static async LoadEffects() {
    try {
      const effects = await loader.loadFolder('json', 'effect');
      ShaderHelper.effectAssets = Object.entries(effects).map(([name, effect]) => ({
        ...(effect as Omit<EffectAsset, 'name'>),
        name,
      }));
    } catch (error) {
      KyGameUtils.FishError('ShaderHelper', 'the effects did not load:', error);
    }
  }

  #program = -1;

  /** The chosen effect's place in the list. */
  get program() {
    return this.#program;
  }

  set program(program: number) {
    if (program === this.#program) return;
    this.#program = program;
    const sprite = this.node.getComponent(Sprite);
    if (sprite) sprite.kind = this.effect?.kind ?? 'simple';
  }

  get effect() {
    return ShaderHelper.effectAssets?.[this.#program];
  }

  static GetProgramByProgrameName(name: string): number {
    return (ShaderHelper.effectAssets ?? []).findIndex((effect) => effect.name === name);
  }

  SetProgramByName(name: string) {
    const program = ShaderHelper.GetProgramByProgrameName(name);
    if (program < 0) KyGameUtils.FishError('ShaderHelper', `SetProgramByName with wrong Name : ${name}`);
    else this.program = program;
  }
}
