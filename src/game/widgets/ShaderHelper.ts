import { Component, loader, Sprite, type SpriteOptions } from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';

/** An animated effect for sprites, for example a band of light that moves over them. */
interface EffectAsset {
  name: string;
  kind: NonNullable<SpriteOptions['kind']>;
  seconds: number;
}

/** Draws the sprite of its node with an effect, chosen by name. Only the phone app has effects. */
export class ShaderHelper extends Component {
  static override readonly className: string = 'ShaderHelper';

  static effectAssets: readonly EffectAsset[] | undefined;

  /** Loads the effects. While they are missing, sprites are drawn without effects. */
  static async LoadEffects() {
    try {
      const effects = await loader.loadFolder('json', 'effect');
      ShaderHelper.effectAssets = Object.entries(effects).map(([name, effect]) => ({
        ...(effect as Omit<EffectAsset, 'name'>),
        name,
      }));
    } catch (error) {
      KyGameUtils.FishError('ShaderHelper', 'failed to load the effects:', error);
    }
  }

  #program = -1;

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
