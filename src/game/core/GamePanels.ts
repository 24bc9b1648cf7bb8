/*
 * Tells the compiler which values the listed panels take when they open, with the members of
 * `Panel` as keys. It extends the interface `PanelValues` of `ShownPanel.ts` and adds nothing at
 * run time: the imports are all `import type`, so they are erased and can't cause an import cycle.
 * Four tuples are written out by hand, and the others are read from the method `InitUIData` of the
 * class given beside the key. When the parameters of such a method change, the entry here changes
 * with them.
 */
import type { KyUIIDDefine as Panel } from '../../framework/panels/KyUIIDDefine.ts';
import type { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import type { DuDoreingWorldRankStartPanelLogic } from '../community/DuDoreingWorldRankStartPanelLogic.ts';
import type { KyUIFishingWorldMailDetailLogic } from '../community/KyUIFishingWorldMailDetailLogic.ts';
import type { TStartDetailedLogic } from '../community/TStartDetailedLogic.ts';
import type { KyUIWorldCheckEnterStarTresureRoom } from '../hall/KyUIWorldCheckEnterStarTresureRoom.ts';
import type { KyUIWorldRealNameLogic } from '../hall/KyUIWorldRealNameLogic.ts';
import type { TAnnouncementNodeLogic } from '../hall/TAnnouncementNodeLogic.ts';
import type { WorldDailySignLogic } from '../hall/WorldDailySignLogic.ts';
import type { DuDoreingRoomRankChangeLogic } from '../room/DuDoreingRoomRankChangeLogic.ts';
import type { KyUIRoomBulletSkillUseLogic } from '../room/KyUIRoomBulletSkillUseLogic.ts';
import type { TCallFeeLotteryGuideLogic } from '../room/TCallFeeLotteryGuideLogic.ts';
import type { TCannonUnLockLogic } from '../room/TCannonUnLockLogic.ts';
import type { TBagGiveConfirmLogic } from '../trade/TBagGiveConfirmLogic.ts';
import type { TBagGiveItemPanel } from '../trade/TBagGiveItemPanel.ts';
import type { TBagItemInfoPanel } from '../trade/TBagItemInfoPanel.ts';
import type { TExchangeAddressConfirmLogic } from '../trade/TExchangeAddressConfirmLogic.ts';
import type { TExchangeAddressInfoLogic } from '../trade/TExchangeAddressInfoLogic.ts';
import type { TExchangeConfirmLogic } from '../trade/TExchangeConfirmLogic.ts';
import type { TExchangeItemDetailsPanel } from '../trade/TExchangeItemDetailsPanel.ts';
import type { TExchangePanel } from '../trade/TExchangePanel.ts';
import type { TFirstChargeGiftLogic } from '../trade/TFirstChargeGiftLogic.ts';
import type { TPreferentialGiftLogic } from '../trade/TPreferentialGiftLogic.ts';
import type { TShopDiamonNotEnoughAlertLogic } from '../trade/TShopDiamonNotEnoughAlertLogic.ts';
import type { TShopLogic } from '../trade/TShopLogic.ts';
import type { TShopPayChooseLogic } from '../trade/TShopPayChooseLogic.ts';
import type { DuDoreingCommonBoxLogic } from '../widgets/DuDoreingCommonBoxLogic.ts';
import type { DuDoreingCommonReconnectLogic } from '../widgets/DuDoreingCommonReconnectLogic.ts';
import type { KyUICommonNoticeLogic } from '../widgets/KyUICommonNoticeLogic.ts';
import type { KyUIFishingCommonRewradLogic } from '../widgets/KyUIFishingCommonRewradLogic.ts';

/** The values with which a panel is opened: the parameters of its method `InitUIData`. */
type Data<Logic extends KyUILogic> = Parameters<Logic['InitUIData']>;

/**
 * Merges with the interface of the same name in that module instead of replacing it. The path must
 * lead to the module itself, and the imports above are needed too: without them this block would
 * declare a module rather than extend one.
 */
declare module '../../framework/panels/ShownPanel.ts' {
  // The keys are members of `Panel`, so removing or renaming one there causes a compile error
  // here. A key may be declared a second time only with the same type.
  interface PanelValues {
    // these panels get values when they open, but don't use them
    [Panel.FISHING_UITYPE_ROOM_BANKRUPT]: [reliefTimes: number];
    [Panel.FISHING_UITYPE_ROOM_PLAYER_LEAVE_BOX]: [reason: number];
    /**
     * The question mark makes the value optional, so the panel can open with no value or with one
     * member of `Panel`.
     */
    [Panel.FISHING_UITYPE_VIP_INFO]: [from?: Panel];
    [Panel.FISHING_WORLD_AUTHORIZE_VIEW]: [isShown?: boolean];

    /**
     * From here on, `Data` turns the parameter list into a tuple and keeps names and optional
     * marks. For example, `InitUIData(a: number, b?: string)` would give `[a: number, b?:
     * string]`.
     */
    [Panel.FISHING_UITYPE_WORLD_RANK_START]: Data<DuDoreingWorldRankStartPanelLogic>;
    [Panel.FISHING_UITYPE_WORLD_MIAL_DETAIL_VIEW]: Data<KyUIFishingWorldMailDetailLogic>;
    [Panel.FISHING_UITYPE_WORLD_START_DETAILED]: Data<TStartDetailedLogic>;
    [Panel.FISHING_UITYPE_CHECK_ENTER_STAR_TREASURE_ROOM]: Data<KyUIWorldCheckEnterStarTresureRoom>;
    [Panel.FISHING_UITYPE_REALNAME]: Data<KyUIWorldRealNameLogic>;
    [Panel.FISHING_UITYPE_WORLD_NOTICE]: Data<TAnnouncementNodeLogic>;
    [Panel.FISHING_UITYPE_WORLD_DAILY_SIGN]: Data<WorldDailySignLogic>;
    [Panel.FISHING_UITYPE_ROOM_RANKCHANGE]: Data<DuDoreingRoomRankChangeLogic>;
    [Panel.FISHING_UITYPE_ROOM_USE_BULLET_SKILL]: Data<KyUIRoomBulletSkillUseLogic>;
    /**
     * The names of a panel and its class can differ widely, as they do here, so look the class up
     * in this table.
     */
    [Panel.FISHING_UITYPE_COMMON_NEWGUIDE]: Data<TCallFeeLotteryGuideLogic>;
    [Panel.FISHING_UITYPE_ROOM_CANNON_UNLOCK]: Data<TCannonUnLockLogic>;
    [Panel.FISHING_UITYPE_COMMON_BAG_GIVE_CONFIRM]: Data<TBagGiveConfirmLogic>;
    [Panel.FISHING_UITYPE_COMMON_BAG_GIVEITEM]: Data<TBagGiveItemPanel>;
    [Panel.FISHING_UITYPE_COMMON_BAG_ITEMINFO]: Data<TBagItemInfoPanel>;
    [Panel.FISHING_UITYPE_COMMON_EXCHANGE_ADDRESSCONFIRM]: Data<TExchangeAddressConfirmLogic>;
    [Panel.FISHING_UITYPE_COMMON_EXCHANGE_ADDRESSINFO]: Data<TExchangeAddressInfoLogic>;
    [Panel.FISHING_UITYPE_COMMON_EXCHANGE_CONFIRM]: Data<TExchangeConfirmLogic>;
    [Panel.FISHING_UITYPE_COMMON_EXCHANGE_DETAILS]: Data<TExchangeItemDetailsPanel>;
    /**
     * This panel is also in `fullScreenPanels`, so `isHallCovered` is true while it is open or
     * being loaded.
     */
    [Panel.FISHING_UITYPE_COMMON_EXCHANGE]: Data<TExchangePanel>;
    [Panel.FISHING_UITYPE_WORLD_FIRSTCHARGE]: Data<TFirstChargeGiftLogic>;
    [Panel.FISHING_UITYPE_WORLD_GIFT]: Data<TPreferentialGiftLogic>;
    [Panel.FISHING_UITYPE_COMMON_SHOP_NOTENOUGH]: Data<TShopDiamonNotEnoughAlertLogic>;
    [Panel.FISHING_UITYPE_COMMON_SHOP]: Data<TShopLogic>;
    [Panel.FISHING_UITYPE_SHOP_PAY]: Data<TShopPayChooseLogic>;
    [Panel.FISHING_UITYPE_COMMON_COMMONBOX]: Data<DuDoreingCommonBoxLogic>;
    [Panel.FISHING_UITYPE_COMMON_RECONNECT]: Data<DuDoreingCommonReconnectLogic>;
    [Panel.FISHING_UITYPE_COMMON_NOTICE]: Data<KyUICommonNoticeLogic>;
    [Panel.FISHING_UITYPE_COMMON_GET_REARDVIEW]: Data<KyUIFishingCommonRewradLogic>;
  }
}
