import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';

/** Panels that cover the whole hall. When they close, the hall appears again. */
export const fullScreenPanels: readonly KyUIIDDefine[] = [
  KyUIIDDefine.FISHING_UITYPE_COMMON_BAG,
  KyUIIDDefine.FISHING_UITYPE_COMMON_EXCHANGE,
  KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP,
  KyUIIDDefine.FISHING_UITYPE_WORLD_MIAL_VIEW,
  KyUIIDDefine.FISHING_UITYPE_WORLD_HEGEMONY_RANK,
  KyUIIDDefine.FISHING_WORLD_ACTIVE_MISSION,
  KyUIIDDefine.FISHING_UITYPE_WORLD_CHOOSE_ROOM,
];

/** True if a full-screen panel is open or being loaded. */
export const isHallCovered = () =>
  fullScreenPanels.some((page) => Ky.KyGameWorld.GetUIComponent().IsOpen(page));
