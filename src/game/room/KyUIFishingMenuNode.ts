import { call, contains, easeOut, moveTo, type Point, type SceneNode, sequence } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { openPanel } from '../core/openPanel.ts';
import { currentRoom, toast } from '../core/shortcuts.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';

const SLIDE_SECONDS = 0.12;
const SHOWN_SECONDS = 2;
/** Pass this instead of a callback if the second button of a message box should only close the box. */
const STAY = 2;

const leave = () => KyNetFishingSender.SendLeaveGameReq();

/** The room's menu. It is open when the player enters, and closes by itself. */
export class KyUIFishingMenuNode extends KyUILogic {
  static override readonly className: string = 'KyUIFishingMenuNode';

  // set by the template
  /** The part that slides in and out. Anchored in the middle of its left edge. */
  menuBgLayout!: SceneNode;
  /** Points in the direction in which the menu will slide next. */
  arrow!: SceneNode;

  bShowPanel = true;
  /** Horizontal position of the open menu. */
  #place = 0;

  override onLoad() {
    this.#place = this.menuBgLayout.x;
  }

  /** Closes the menu after a delay. Another call restarts the delay. */
  DelayHideMenu(seconds: number) {
    if (this.bShowPanel) this.scheduleOnce(this.#hide, seconds);
  }

  readonly #hide = () => {
    if (this.bShowPanel) this.#fold(false);
  };

  OnClickShowMenu() {
    this.PlayBtnClickEffect();
    this.#fold(!this.bShowPanel);
    this.DelayHideMenu(SHOWN_SECONDS);
  }

  #fold(isShown: boolean) {
    this.bShowPanel = isShown;
    this.arrow.angle = isShown ? 0 : 180;
    const menu = this.menuBgLayout;
    menu.stopAllActions();
    menu.active = true;
    const x = isShown ? this.#place : this.#place - menu.width;
    const end = call(() => {
      menu.active = isShown;
    });
    menu.runAction(sequence(moveTo(SLIDE_SECONDS, x, menu.y, easeOut), end));
  }

  /** Closes the menu if the player taps beside it. */
  HandleTouchEvent(position: Point) {
    if (!this.bShowPanel) return;
    const { box } = this.menuBgLayout;
    if (!contains(box, this.menuBgLayout.toLocal(position))) this.OnClickShowMenu();
  }

  /** Tells the player to go to the hall, because the prize exchange is only there. */
  OnClickExchange() {
    this.PlayBtnClickEffect();
    toast('请前往【大厅】-【兑换】');
  }

  OnClickMission() {
    this.PlayBtnClickEffect();
    toast('请前往【大厅】-【任务】');
  }

  OnClickShowFishBook() {
    this.PlayBtnClickEffect();
    openPanel(KyUIIDDefine.FISHING_UITYPE_ROOM_FISH_BOOK);
  }

  OnClickSetting() {
    this.PlayBtnClickEffect();
    openPanel(KyUIIDDefine.FISHING_UITYPE_COMMON_SETTING);
  }

  OnClickLeaveRoom() {
    this.PlayBtnClickEffect();
    const room = currentRoom();
    const ask = Ky.KyUIWorldShowCommonPopBox;
    if (room === DuDoreingRoomType.ROOM_STAR_TREASURE) {
      ask('退出房间后，\n剩余时长将会为您保留。', leave, STAY, 0, '返回大厅', '继续游戏');
    } else if (KyAppDefine.GameAppName === 'JIFEN') {
      ask('是否立即结束游戏并结算能量', leave, STAY, 0, '立即结算', '取消');
    } else {
      const leaveForAnother = () => {
        openPanel(KyUIIDDefine.FISHING_UITYPE_WORLD_CHOOSE_ROOM);
        leave();
      };
      ask('不再玩一会儿吗？\n下一炮可能就是爆机?', leaveForAnother, leave, 0, '退出房间', '返回大厅');
    }
  }
}
