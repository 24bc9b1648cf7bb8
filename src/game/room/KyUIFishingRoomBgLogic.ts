import { KyUILogic } from '../../framework/panels/KyUILogic.ts';

/** The ground that rushes by below. There is none yet. */
export class KyUIFishingRoomBgLogic extends KyUILogic {
  static override readonly className: string = 'KyUIFishingRoomBgLogic';
}
