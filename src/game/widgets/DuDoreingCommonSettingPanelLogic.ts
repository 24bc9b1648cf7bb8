import { host, type RichText, type SceneNode, type Sprite } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import { TGameData } from '../../platform/TGameData.ts';
import { DuDoreingSceneProcedureDefine } from '../core/DuDoreingSceneProcedureDefine.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { changeProcedure, tableLogic } from '../core/shortcuts.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { frame } from './frames/index.ts';
import { PlacePanel } from './PlacePanel.ts';

const looks = {
  on: { x: 46, knob: 'zaderuve_common_addBtnBg', label: 'zaderuve_common_zaderuve_setting_label_open' },
  off: { x: -56, knob: 'zaderuve_common_btn_grayBg', label: 'zaderuve_common_zaderuve_setting_label_close' },
};

function draw(knob: Sprite, label: Sprite, isOn: boolean) {
  const look = isOn ? looks.on : looks.off;
  knob.node.x = look.x;
  knob.frame = frame(look.knob);
  label.frame = frame(look.label);
}

/** Value of `authenticaState` if players are never asked for their real names. */
const REAL_NAME_OFF = 2;

const audio = () => Ky.KyGameWorld.GetAudioComponent();

/**
 * Switches for music and sound effects. In the phone app, players can also enter their real name and switch accounts.
 */
export class DuDoreingCommonSettingPanelLogic extends PlacePanel {
  static override readonly className: string = 'DuDoreingCommonSettingPanelLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_SETTING;
  override nZOrder = KyUIZOrder.FISHING_LAYER_Z_SETTING;

  // set by the template
  musicChooseBgSpr!: Sprite;
  musicChooseLabelSpr!: Sprite;
  soundChooseBgSpr!: Sprite;
  soundChooseLabelSpr!: Sprite;
  labelVersion!: RichText;
  changeUserBtn!: SceneNode;
  realNameNode!: SceneNode;
  realNameBtn!: SceneNode;
  realNameStatus!: SceneNode;

  /** True if music is on. */
  bMusicVolume = false;
  /** True if sound effects are on. */
  bSoundVolume = false;
  /** True if the panel's switch for music shows "on". */
  bTempMusicVolumn = false;
  /** True if the panel's switch for sound effects shows "on". */
  bTempSoundVolumn = false;

  override onLoad() {
    super.onLoad();
    const isApp = host.kind === 'app';
    const version = isApp ? KyAppDefine.strHotUpdateVersion : TGameData.getInstance().getPkgVersion();
    this.labelVersion.text = `<b>版本号:${version}.${KyAppDefine.appVersionCodeControl}</b>`;
    this.bMusicVolume = audio().GetMusicCanPlay();
    this.bSoundVolume = audio().GetSoundEffectCanPlay();
    this.SetSettingView(this.bMusicVolume, this.bSoundVolume);

    const hasAccounts = isApp && !KyAppDefine.IsHWApk();
    const hasRealName = TPlayerInfo.getInstance().getPlayerVo().real_name !== '';
    this.changeUserBtn.active = hasAccounts;
    this.realNameNode.active = hasAccounts && KyAppDefine.authenticaState !== REAL_NAME_OFF;
    this.realNameBtn.active = !hasRealName;
    this.realNameStatus.active = hasRealName;
  }

  SetSettingView(bMusic: boolean, bSound: boolean) {
    this.bTempMusicVolumn = bMusic;
    this.bTempSoundVolumn = bSound;
    this.RefreshButtonChooseSpr();
  }

  RefreshButtonChooseSpr() {
    draw(this.musicChooseBgSpr, this.musicChooseLabelSpr, this.bTempMusicVolumn);
    draw(this.soundChooseBgSpr, this.soundChooseLabelSpr, this.bTempSoundVolumn);
  }

  OnClickMusicBtn() {
    this.PlayBtnClickEffect();
    this.HandleMusicChange(!this.bTempMusicVolumn);
    this.SetSettingView(!this.bTempMusicVolumn, this.bTempSoundVolumn);
  }

  OnClickSoundBtn() {
    this.PlayBtnClickEffect();
    this.HandleSoundChange(!this.bTempSoundVolumn);
    this.SetSettingView(this.bTempMusicVolumn, !this.bTempSoundVolumn);
  }

  /** Switches the music on or off. The device saves this as a volume of 1 or 0. */
  HandleMusicChange(bPlay: boolean) {
    if (bPlay === this.bMusicVolume) return;
    this.bMusicVolume = bPlay;
    audio().StopMusic();
    audio().SetMusicCanPlay(bPlay);
    if (bPlay) this.#playMusic();
    audio().SetBackgroundMusicVolume(bPlay ? 1 : 0);
  }

  #playMusic() {
    if (Fish.IsInFishingLobby()) audio().PlayMusic(DuDoreingResPath.Music_Lobby);
    else tableLogic().PlayRoomBgMusic();
  }

  HandleSoundChange(bPlay: boolean) {
    if (bPlay === this.bSoundVolume) return;
    this.bSoundVolume = bPlay;
    audio().SetSoundEffectCanPlay(bPlay);
    audio().SetEffectsVolume(bPlay ? 1 : 0);
  }

  ClickShowRealName() {
    const { EVENT_UI_SHOW_VIEW } = KyEventType;
    sendEvent(EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_REALNAME);
    this.close();
  }

  /** Returns to the login, where the player can choose another account. */
  OnClickChangeUser() {
    KyGameUtils.FishLog('Ky', 'the player switches accounts');
    const { PROCEDURE_READYLEAVEFISHING } = DuDoreingSceneProcedureDefine;
    changeProcedure(PROCEDURE_READYLEAVEFISHING);
  }

  OnClickClose() {
    this.PlayBtnClickEffect();
    this.close();
  }
}
