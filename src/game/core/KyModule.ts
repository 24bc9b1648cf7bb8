import { Component } from '../../engine/index.ts';

/** What the game root steps: twenty times a second, or many times at once to catch up with the server. */
export interface Steppable {
  /**
   * `fDelta` is the length of the step and `fFixedDelta` the time by the clock since the root's last update, both in
   * seconds; `flag` marks a step of a catch-up.
   */
  OnUpdate(fDelta: number, fFixedDelta: number, flag: boolean): unknown;
}

/** A part of the game's logic. */
export class KyModule extends Component implements Steppable {
  static override readonly className: string = 'KyModule';

  OnUpdate(_fDelta: number, _fFixedDelta = 0, _flag = false): unknown {
    return undefined;
  }
}
