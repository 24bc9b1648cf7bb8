import { type Label, loader, type SceneNode, type ScrollView, type Template } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIFactory } from '../../framework/panels/KyUIFactory.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { insist } from '../../framework/resources/insist.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { SHOP_TYPE, type TDicShopVo } from '../data/TDicShopVo.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { group } from '../widgets/frames/index.ts';
import { PlacePanel } from '../widgets/PlacePanel.ts';
import { buyForDiamonds } from './buyForDiamonds.ts';
import { orderProduct } from './orderProduct.ts';
import { CELL, type CellLook, TShopCellLogic } from './TShopCellLogic.ts';

const DIGITS = 'image/TCommon/whiteNum';
const FEATURED_ID = 16;
const COLUMNS = 3;
/** Maximum number of diamond packs that the shop shows. */
const MOST_DIAMOND_PACKS = 6;
/** `InitUIData` scrolls to the diamond packs only if the shop already has more cells than this. */
const ENOUGH_CELLS = 5;
const JUMP_SECONDS = 0.3;

const looks: Record<'coin' | 'diamond', Omit<CellLook, 'digits'>> = {
  coin: {
    ground: 'coinBg',
    button: 'sbtn_greenBg',
    titleColor: '#FFDE00',
    priceIcon: 'zaderuve_common_diamondsIcon',
  },
  diamond: { ground: 'diamonBg', button: 'sbtn_yellowBg', titleColor: '#FF51FD' },
};

const heightOf = ({ length }: readonly TDicShopVo[]) => Math.ceil(length / COLUMNS) * CELL.height;

/** The shop, in the hall and in rooms. It sells diamonds for money, and gold for diamonds. */
export class TShopLogic extends PlacePanel {
  static override readonly className: string = 'TShopLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  coinGroupNode!: SceneNode;
  diamonsGroupNode!: SceneNode;
  tScrollView!: ScrollView;
  label648Cost!: Label;
  label648GoldNum!: Label;
  label648MapNum!: Label;

  gift648Info: TDicShopVo | undefined;
  /** True if the shop was opened to buy diamonds. It then scrolls to the diamond packs when all cells are built. */
  m_moreDiamonFlag = false;
  /** Functions that build the remaining cells, one per frame. */
  #toBuild: (() => void)[] = [];
  #built = 0;

  /** In the hall, uses a lower layer, so that the counters of gold, diamonds and tickets stay visible. */
  override ViewType() {
    if (Fish.IsInFishingLobby()) return KyUIViewType.UI_VIEWTYPE_NORMAL;
    this.nZOrder = KyUIZOrder.FISHING_WORLDUIPOP_ZORDER;
    return this.nViewType;
  }

  /** Adds a top bar if the shop is open in a room. Rooms have none. */
  #addTopBar() {
    const name = KyUIFactory.GetPrefabName(KyUIIDDefine.HALL_TOPINFO);
    if (!name || Fish.IsInFishingLobby()) return;
    const resources = Ky.KyGameWorld.GetResourceComponent();
    resources.LoadPrefabModuleByName(name, (template: Template) => {
      // if the shop has closed in the meantime, the template isn't needed any more
      if (this.node.isValid) this.node.addChild(template.build());
      else resources.ReleasePrefabModuleRes(name);
    });
  }

  override onLoad() {
    super.onLoad();
    this.#addTopBar();
    sendEvent(DuDoreingEvent.EVENT_ROOM_POPVIEW_SHOWING, true);
    sendEvent(KyEventType.EVENT_MAIN_UI_REMOVE_VIEW, 'hideActiveView');
    this.#showPacks();
  }

  #showPacks() {
    const packs = (type: SHOP_TYPE) =>
      TPlayerInfo.getInstance()
        .getShopItemsByType(type)
        .sort((one, other) => one.order - other.order);
    const coins = packs(SHOP_TYPE.COIN);
    const diamonds = packs(SHOP_TYPE.DIAMONDS).slice(0, MOST_DIAMOND_PACKS);
    this.Set648GiftNodeShow(coins.find(({ id }) => id === FEATURED_ID));
    // sets the final heights now, because `#buildCells` adds the cells over several frames
    this.coinGroupNode.height = heightOf(coins);
    this.diamonsGroupNode.height = heightOf(diamonds);
    this.#buildCells(coins, diamonds);
  }

  async #buildCells(coins: TDicShopVo[], diamonds: TDicShopVo[]) {
    const digits = await insist(() => loader.load('font', DIGITS), `LoadFont err: ${DIGITS}`);
    const build =
      (parent: SceneNode, look: Omit<CellLook, 'digits'>) => (pack: TDicShopVo, place: number) => () =>
        this.#addCell(parent, pack, place, { ...look, digits });
    this.#toBuild = [
      ...coins.map(build(this.coinGroupNode, looks.coin)),
      ...diamonds.map(build(this.diamonsGroupNode, looks.diamond)),
    ];
    if (diamonds.length === MOST_DIAMOND_PACKS)
      this.#toBuild.push(() => this.#scrollToDiamonds(this.m_moreDiamonFlag));
  }

  #addCell(parent: SceneNode, pack: TDicShopVo, place: number, look: CellLook) {
    const x = ((place % COLUMNS) - (COLUMNS - 1) / 2) * CELL.width;
    const y = 0 - (Math.floor(place / COLUMNS) + 0.5) * CELL.height;
    const cell = group(parent, x, y, 0, 0, `pack${pack.id}`).addComponent(TShopCellLogic);
    cell.initCellData(pack, look, (product) => this.onBuyClickHandler(product));
    this.#built++;
  }

  override update() {
    this.#toBuild.shift()?.();
  }

  override InitUIData(moreDiamonFlag = false) {
    this.m_moreDiamonFlag = moreDiamonFlag;
    this.#scrollToDiamonds(moreDiamonFlag && this.#built > ENOUGH_CELLS);
  }

  #scrollToDiamonds(isWanted: boolean) {
    if (isWanted) this.tScrollView.scrollToEnd(JUMP_SECONDS);
  }

  Set648GiftNodeShow(pack: TDicShopVo | undefined) {
    this.gift648Info = pack;
    if (!pack) return;
    const countOf = (item: ITEM_ID) => pack.items.find(({ item_id }) => item_id === item)?.item_count ?? 0;
    this.label648Cost.text = pack.needItems[0].item_count;
    this.label648GoldNum.text = countOf(ITEM_ID.GOLD);
    this.label648MapNum.text = countOf(ITEM_ID.STAR_MAP);
  }

  onClick648GiftNode() {
    if (this.gift648Info) this.onBuyClickHandler(this.gift648Info);
  }

  onBuyClickHandler(product: TDicShopVo) {
    this.PlayBtnClickEffect();
    if (product.stype === SHOP_TYPE.COIN) buyForDiamonds(product);
    else orderProduct(product);
  }

  onClickHandler() {
    this.PlayBtnClickEffect();
    this.close();
  }

  override onDestroy() {
    super.onDestroy();
    sendEvent(DuDoreingEvent.EVENT_ROOM_POPVIEW_SHOWING, false);
  }
}
