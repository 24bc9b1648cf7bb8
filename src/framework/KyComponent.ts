import { Component } from '../engine/index.ts';

/** A component of the application's node. The application object updates all of them in a fixed order. */
export class KyComponent extends Component {
  static override readonly className: string = 'KyComponent';

  GetName() {
    return this.className;
  }

  OnUpdate(_dt: number) {}
}
