import { Component, type Label, type SceneNode } from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { field } from '../core/field.ts';
import { currentRoom } from '../core/shortcuts.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import type { KyLotteryFish } from '../targets/KyLotteryFish.ts';

const { ROOM_1, ROOM_2 } = DuDoreingRoomType;
const SECONDS = 3;
/** Height of the bubble above its target: when it appears, and while it follows the target. */
const [START_HEIGHT, FOLLOW_HEIGHT] = [60, 50];
const MARGIN = { x: 30, y: 40 };

/** The speech bubble of the targets. A room has only one, so only one target can speak at a time. */
export class DuDoreingFishTalkNode extends Component {
  static override readonly className: string = 'DuDoreingFishTalkNode';

  // set by the template
  sprTalkCell!: SceneNode;
  talkLable!: Label;

  bIsTalking = false;
  nodeFish: KyLotteryFish | null = null;
  /** Half the width of the text. */
  fixPosX = 0;
  fishTalkArr: readonly string[] = [];

  override onLoad() {
    const room = currentRoom();
    const isForNewcomers = room === ROOM_1 || room === ROOM_2;
    const texts = isForNewcomers ? 'newplayer_lottery_dialog' : 'lottery_dialog';
    this.fishTalkArr = TDicDatdaManager.getInstance().getGlobalDeFineValue(texts) ?? [];
    this.sprTalkCell.active = false;
  }

  /** Shows the bubble for a target, unless another target is speaking. */
  ShowTalkCell(fish: KyLotteryFish, talkWord?: string) {
    const text = talkWord || this.fishTalkArr[KyGameUtils.GetRandNum(0, this.fishTalkArr.length - 1)];
    if (this.bIsTalking || !text) {
      if (fish !== this.nodeFish) fish.SetInTalking(false);
      return;
    }
    this.nodeFish = fish;
    this.bIsTalking = true;
    this.sprTalkCell.active = true;
    this.talkLable.text = text;
    const { width, height } = this.talkLable.node;
    this.sprTalkCell.setSize(width + MARGIN.x, height + MARGIN.y);
    this.fixPosX = width / 2;
    this.#follow(fish, START_HEIGHT);
    this.scheduleOnce(this.HideTalkCell, SECONDS);
  }

  /** Moves the bubble to its target, but keeps the whole bubble on the screen. */
  #follow({ x, y }: KyLotteryFish, above: number) {
    const { width, height } = this.sprTalkCell;
    const place = field.keepOnScreen({ x, y: y + above }, width / 2, height, 0);
    this.sprTalkCell.setPosition(place.x - this.fixPosX, place.y);
  }

  override update() {
    if (!this.bIsTalking || !this.nodeFish) return;
    if (this.nodeFish.IsFishInTheScreen()) this.#follow(this.nodeFish, FOLLOW_HEIGHT);
    else this.HideTalkCell();
  }

  HideTalkCell() {
    this.unschedule(this.HideTalkCell);
    this.bIsTalking = false;
    this.sprTalkCell.active = false;
    this.nodeFish?.SetInTalking(false);
    this.nodeFish = null;
  }
}
