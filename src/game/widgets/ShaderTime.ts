import { Component } from '../../engine/index.ts';

/** The clock of the effect that `ShaderHelper` has chosen; without an effect there is nothing to start anew. */
export class ShaderTime extends Component {
  static override readonly className: string = 'ShaderTime';

  step = 0.05;
  _max = 3;

  ResetTime() {}
}
