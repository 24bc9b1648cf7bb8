import { Component } from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';

/** An effect that a sprite can be drawn with. */
interface EffectAsset {
  name: string;
}

/** Chooses the effect of a sprite by name. None is delivered on this platform, so the sprite stays as it is. */
export class ShaderHelper extends Component {
  static override readonly className: string = 'ShaderHelper';

  static effectAssets: readonly EffectAsset[] | undefined;

  /** The chosen effect's place in the list. */
  program = -1;

  static GetProgramByProgrameName(name: string): number {
    return (ShaderHelper.effectAssets ?? []).findIndex((effect) => effect.name === name);
  }

  SetProgramByName(name: string) {
    const program = ShaderHelper.GetProgramByProgrameName(name);
    if (program < 0) KyGameUtils.FishError('ShaderHelper', `SetProgramByName with wrong Name : ${name}`);
    else this.program = program;
  }
}
