import { Component } from '../engine/index.ts';

/** Base class of the components on the application's node. The application object updates them in a fixed order. */
export class KyComponent extends Component {
  static override readonly className: string = 'KyComponent';

  GetName() {
    return this.className;
  }

  OnUpdate(_dt: number) {}
}
