import { Label } from '../../engine/index.ts';

/** Works like `Label`, but `getComponent('BoldLabel')` finds only labels of this class. */
export class BoldLabel extends Label {
  static override readonly className: string = 'BoldLabel';
}
