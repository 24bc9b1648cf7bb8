import type { Label, SceneNode, Sprite } from '../../engine/index.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { currentRoom } from '../core/shortcuts.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { DuDoreingFishClass } from '../targets/DuDoreingFishClass.ts';
import { fishInfoOf } from '../targets/DuDoreingFishDataModule.ts';
import type { SingleFishInfo } from '../targets/SingleFishInfo.ts';
import { frame, picture } from '../widgets/frames/index.ts';
import { RoomPopUp } from './RoomPopUp.ts';

const COLUMNS = 3;
const CELL = 213;
const FIRST = 100;
const GROUND = { width: 200, height: 200 };
/** Value of `m_createStep` when all cells are built. */
const DONE = -1;

export interface BossCard {
  ground: Sprite;
  icon: Sprite;
  name: Label;
  description: Label;
  bets: Label;
}

/** Shows what each target of the room pays. */
export class KyUIroomFishBookLogic extends RoomPopUp {
  static override readonly className: string = 'KyUIroomFishBookLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_ROOM_FISH_BOOK;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_ROOMFISHBOOK;

  // set by the template
  makeBossCard!: () => BossCard;
  lotteryNode!: SceneNode;
  /** Holds the cells of small targets. Anchored in its upper left corner. */
  littleFishNode!: SceneNode;
  makeBetLabel!: (x: number, y: number) => Label;

  readonly bossNodeArr: BossCard[] = [];
  m_fishList: SingleFishInfo[] = [];
  m_createStep = DONE;

  override onLoad() {
    super.onLoad();
    const room = TDicDatdaManager.getInstance().getTDicRoomVoByRoomType(currentRoom());
    const targets = (room?.FIshList ?? [])
      .map(fishInfoOf)
      .filter((target) => target !== undefined && target !== null);
    const isTicket = (target: SingleFishInfo) => target.nFishFactoryClass === DuDoreingFishClass.FISH_LOTTERY;
    this.m_fishList = targets.filter((target) => !target.bIsBossType && !isTicket(target));
    this.lotteryNode.active = targets.some(isTicket) && !KyAppDefine.gameVerifyRelease;
    const bosses = targets.filter(({ bIsBossType }) => bIsBossType);
    // the strongest boss is the last in the table, but is shown first
    for (let place = bosses.length - 1; place >= 0; place--) {
      this.#addBoss(bosses[place], room?.boss_desc[place] ?? '');
    }
  }

  #addBoss({ nFishTypeID, strFishName, nFishMinScore, nFishMaxScore }: SingleFishInfo, description: string) {
    const card = this.makeBossCard();
    card.ground.frame = frame(`fishing_fishbook_bg_${(this.bossNodeArr.length % 2) + 1}`);
    card.icon.frame = frame(`fish_book_${nFishTypeID}`);
    card.name.text = strFishName;
    card.description.text = description;
    card.bets.text = `${nFishMinScore}-${nFishMaxScore}`;
    this.bossNodeArr.push(card);
  }

  override start() {
    this.m_createStep = 0;
    this.littleFishNode.height = CELL * Math.ceil(this.m_fishList.length / COLUMNS);
  }

  /** Builds one cell per frame, because building them all at once would hold up the fight. */
  override update() {
    if (this.m_createStep === DONE) return;
    const target = this.m_fishList[this.m_createStep];
    if (target) this.initList(target, this.m_createStep++);
    else this.m_createStep = DONE;
  }

  /** Adds the cell of a target. */
  initList({ nFishTypeID, nFishGoldValue }: SingleFishInfo, cell: number) {
    const x = FIRST + (cell % COLUMNS) * CELL;
    const y = 0 - FIRST - Math.floor(cell / COLUMNS) * CELL;
    const list = this.littleFishNode;
    picture(list, 'fishing_fishbook_bg_3', x, y, GROUND).node.zIndex = 100 + cell;
    picture(list, `fish_book_${nFishTypeID}`, x, y + 15).node.zIndex = 200 + cell;
    const digits = String(nFishGoldValue).length;
    picture(list, 'fishing_fishbook_bet_label', x + 10 * digits + 10, y - 58).node.zIndex = 300 + cell;
    const label = this.makeBetLabel(x - 5.9, y - 60.6);
    label.text = nFishGoldValue;
    label.node.zIndex = 400 + cell;
  }

  OnCloseView() {
    this.PlayBtnClickEffect();
    this.close();
  }
}
