import { Label } from '../../engine/index.ts';

/** A `Label` with a class name of its own, for text that can be bold. */
export class BoldLabel extends Label {
  static override readonly className: string = 'BoldLabel';
}
