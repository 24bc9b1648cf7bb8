import { Component } from '../../engine/index.ts';

/**
 * An object that the game's root updates twenty times a second. To catch up with the server, the root makes many
 * updates at once.
 */
export interface Steppable {
  /**
   * `fDelta` is the length of the step, and `fFixedDelta` the time since the root's last update by the device's clock,
   * both in seconds. `flag` is true while the game catches up with the server.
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
