import type { Label, ProgressBar, RichText, SceneNode, Sprite } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { KyPlatformUtils } from '../../platform/KyPlatformUtils.ts';
import { TGameData } from '../../platform/TGameData.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { appear, frame } from '../widgets/frames/index.ts';
import { PlacePanel } from '../widgets/PlacePanel.ts';
import type { TVipItemCellLogic } from './TVipItemCellLogic.ts';

const bright = (text: string) => `<color=#FBDC00>${text}</color>`;

/** Shows the player's VIP level, how much to pay for the next level, and the privileges of each level. */
export class TVipLogic extends PlacePanel {
  static override readonly className: string = 'TVipLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_VIP_INFO;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  levelSprite!: Sprite;
  progressLabel!: Label;
  progressBar!: ProgressBar;
  needLabel!: RichText;
  page!: TVipItemCellLogic;
  leftBtn!: SceneNode;
  rightBtn!: SceneNode;
  chargeBtn!: SceneNode;

  total = 0;
  /** Index of the current page. Page 0 shows VIP level 1. */
  currentShowPageIndex = 0;
  currentLevel = 1;

  override onLoad() {
    super.onLoad();
    const tables = TDicDatdaManager.getInstance();
    const { vip_level, vip_exp } = TPlayerInfo.getInstance().getPlayerVo();
    this.total = tables.getDicVipMap().size;
    this.levelSprite.frame = frame(`vip${vip_level}`);
    const next = tables.getVipDicVoByLevel(vip_level + 1) ?? tables.getVipDicVoByLevel(vip_level);
    const charge = next?.charge ?? 0;
    this.progressLabel.text = `${vip_exp}/${charge}`;
    this.progressBar.progress = charge > 0 ? Math.min(vip_exp / charge, 1) : 1;
    const missing = charge - vip_exp;
    this.needLabel.text =
      missing > 0
        ? `<b>再充值${bright(`${missing}元`)}成为${bright(`贵族${vip_level + 1}`)}</b>`
        : `<b>${bright(`您已是贵族${vip_level}`)}</b>`;
    this.currentLevel = Math.max(vip_level, 1);
    this.currentShowPageIndex = this.currentLevel - 1;
    this.chargeBtn.active = !TGameData.getInstance().isIos();
    this.#showPage();
  }

  override onEnable() {
    if (this.scaleToShowPopUINode) appear(this.scaleToShowPopUINode);
  }

  #showPage() {
    const record = TDicDatdaManager.getInstance().getVipDicVoByLevel(this.currentShowPageIndex + 1);
    if (record) this.page.setCellData(record);
    this.leftBtn.active = this.currentShowPageIndex > 0;
    this.rightBtn.active = this.currentShowPageIndex < this.total - 2;
  }

  onClickHandler(_sender: unknown, data: string) {
    this.PlayBtnClickEffect();
    if (data === 'close') this.close();
    else if (data === 'charge') this.DelayHideView(() => this.#openShop());
    else if (data === 'getReward') this.#explainReward();
    else {
      const way = data === 'left' ? -1 : 1;
      this.currentShowPageIndex = Math.min(Math.max(this.currentShowPageIndex + way, 0), this.total - 2);
      this.#showPage();
    }
  }

  #openShop() {
    this.sendRemove();
    const { FISHING_UITYPE_COMMON_SHOP } = KyUIIDDefine;
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, FISHING_UITYPE_COMMON_SHOP);
  }

  /** Explains how to get the gift pack of the VIP level that this page shows. */
  #explainReward() {
    const page = this.currentShowPageIndex;
    const hasLevel = this.currentLevel > page && TPlayerInfo.getInstance().getPlayerVo().vip_level > 0;
    const [text, action, caption] = hasLevel
      ? ([
          '添加专属客服QQ领取礼包，\n更有其他专享活动等着你！',
          () => KyPlatformUtils.SetClipboard(KyAppDefine.vip_group_account),
          '复制QQ号',
        ] as const)
      : ([`达到贵族${page + 1}才可领取奖励哦！`, () => this.#openShop(), '成为贵族'] as const);
    Ky.KyUIWorldShowCommonPopBox(text, action, 2, null, caption);
  }
}
