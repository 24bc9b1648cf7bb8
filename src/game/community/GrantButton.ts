import { host } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { type UserInfoButton, wechat } from '../../framework/wechat.ts';
import { RECORD_EVENT_TYPE } from '../../network/KyNetSender.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';

const WIDTH = 270;

/**
 * An invisible button of the mini-game's host, which lies over a button of the game. The host tells the game the
 * player's name and picture only after a tap on this button. On other hosts, this class does nothing.
 */
export class GrantButton {
  #button: UserInfoButton | null = null;

  /**
   * Adds the button. `top` is the distance from the middle of the screen down to the button's upper edge, in design
   * units.
   */
  open(top: number, height: number, granted = () => {}) {
    if (host.kind !== 'wechat') return;
    const frame = host.frameSize();
    const scale = frame.width / KyAppDefine.designResolutionSize.width;
    this.#button = wechat().createUserInfoButton({
      type: 'image',
      image: '',
      style: {
        left: (frame.width - WIDTH * scale) / 2,
        top: frame.height / 2 + top * scale,
        width: WIDTH * scale,
        height: height * scale,
      },
    });
    this.#button.onTap(({ rawData, userInfo }) => {
      // the player has declined
      if (!rawData || !userInfo) return;
      this.#button?.hide();
      const player = TPlayerInfo.getInstance().getPlayerVo();
      player.head_image = userInfo.avatarUrl;
      player.nick_name = userInfo.nickName;
      KyAppDefine.strPlayerAvatar = userInfo.avatarUrl;
      KyAppDefine.strTempPlayerName = userInfo.nickName;
      KyNetFishingSender.sendGetWechatAuthorReq(rawData);
      Ky.KyGameWorld.GetNetWorkComponent().GetNetSender().reqRecordGameStateReq(RECORD_EVENT_TYPE.LOGIN);
      granted();
    });
  }

  close() {
    this.#button?.hide();
    this.#button?.destroy();
    this.#button = null;
  }
}
