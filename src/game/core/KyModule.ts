import { Component } from '../../engine/index.ts';

/** An object that the game's root updates twenty times a second. */
export interface Steppable {
  /**
   * Plays a step of `fDelta` seconds. `fFixedDelta` isn't fixed, despite its name: it is the real time since the last
   * update, in seconds. `flag` is true while the game catches up with the server.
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
