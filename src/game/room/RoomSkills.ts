import { Component, type SceneNode } from '../../engine/index.ts';
import type { Hear } from '../../framework/events/EventValues.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PBCsRoomPlayerUseItemBroadMsg } from '../../network/schema/World.ts';
import { TGameData } from '../../platform/TGameData.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { DuDoreingRoomType } from '../core/DuDoreingRoomType.ts';
import { Fish } from '../core/Fish.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { currentRoom, playSound, tableLogic } from '../core/shortcuts.ts';
import { emGameGuideType } from '../data/emGameGuideType.ts';
import { ITEM_ID } from '../data/ITEM_ID.ts';
import { SKILL_TYPE } from '../data/SKILL_TYPE.ts';
import { TDicDatdaManager } from '../data/TDicDatdaManager.ts';
import { TPlayerInfo } from '../data/TPlayerInfo.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { frame } from '../widgets/frames/index.ts';
import { hasSeenGuide, markGuideSeen, teachesSkills } from './guides.ts';
import type { KyRoomSkillName } from './KyRoomSkillName.ts';
import { shotLimits } from './ShotCount.ts';
import type { SkillButton } from './SkillButton.ts';

const { VIOLENT_NEW_SKLL, VIOLENT_SKLL, FROZEN_SKILL } = ITEM_ID;
const { SKILL_VIOLENT, SKILL_MAGNETISM } = SKILL_TYPE;
const { guideTypeSkillViolent, guideTypeSkillFrozen } = emGameGuideType;

const RESPONSE_TIMEOUT = 5;
const FREE_PAUSE = 1;
const BANNER_Z = 100;
const LAST_RAGE_ICON = 6;

const countOf = (item: number) => Math.max(TPlayerInfo.getInstance().getCacheItemById(item)?.count ?? 0, 0);
const timers = () => Fish.GetCurrentGameRoot().skillManager;
const isRage = (item: number) => item === VIOLENT_SKLL || item === VIOLENT_NEW_SKLL;

/** Returns the price and effect that an item's skill has at the player's VIP level. */
function entryOf(item: number) {
  const skill = TDicDatdaManager.getInstance().getSkillOfItem(item);
  return skill?.getCurrentSkilInfo(TPlayerInfo.getInstance().getPlayerVo().vip_level, true);
}

/** The buttons for rage and storm. A tap spends an item or diamonds, and the server starts the skill. */
export class RoomSkills extends Component {
  static override readonly className: string = 'RoomSkills';

  /** True once the player has agreed to pay diamonds for a skill. The game then doesn't ask again until it restarts. */
  static isUseDiamond = false;

  // set by the template
  rage!: SkillButton;
  storm!: SkillButton;

  skillName: KyRoomSkillName | undefined;
  violentSkillId = 0;
  /** True once the name of the skill "rage" was shown. Free rage starts repeatedly, but shows its name only once. */
  bShowedSKillName = false;

  override onLoad() {
    const banner = Ky.KyGameWorld.GetResourceComponent().GetPrefabByName('room_skillName_node')?.build();
    this.skillName = banner?.getComponent<KyRoomSkillName>('KyRoomSkillName') ?? undefined;
    this.onCheckSkillHandler();
    const table = tableLogic();
    const isOpen = (guide: emGameGuideType, shots: number) =>
      !teachesSkills(table.GetCurrentRoomType()) ||
      hasSeenGuide(guide) ||
      // also shows the button if the player fired enough shots, but left the room before the guide opened
      table.shotCount.nMainPlayerShotCount >= shots;
    const { rage, storm } = shotLimits();
    this.rage.node.active = isOpen(guideTypeSkillViolent, rage);
    this.storm.node.active = isOpen(guideTypeSkillFrozen, storm);
  }

  override onDestroy() {
    // `skillName` is added to the scene when a skill is used. If no skill was used, it must be destroyed here.
    if (!this.skillName?.node.parent) this.skillName?.node.destroy();
  }

  // costs and icons

  initSkillCount() {
    const price = (item: number) => entryOf(item)?.need_diamond ?? 0;
    this.rage.showCost(countOf(VIOLENT_NEW_SKLL) + countOf(VIOLENT_SKLL), price(VIOLENT_SKLL));
    this.storm.showCost(countOf(FROZEN_SKILL), price(FROZEN_SKILL));
  }

  /** Shows the costs of rage and storm. Also updates the icon of rage, which depends on the VIP level. */
  onCheckSkillHandler() {
    this.initSkillCount();
    const shootType = entryOf(VIOLENT_SKLL)?.shoot_type;
    if (!shootType || this.violentSkillId === LAST_RAGE_ICON || shootType === this.violentSkillId) return;
    this.rage.icon.frame = frame(`zaderuve_room_ui_skill_${shootType}`);
    this.violentSkillId = shootType;
  }

  // taps

  onClickSpeedUpSkill() {
    if (this.rage.isLocked) return;
    if (entryOf(VIOLENT_SKLL)?.need_diamond === 0) {
      this.UserFreeViolentSkill();
      return;
    }
    const item = [VIOLENT_NEW_SKLL, VIOLENT_SKLL].find((id) => countOf(id) > 0);
    if (item) this.#use(this.rage, item);
    else this.#pay(this.rage, VIOLENT_SKLL, '狂暴', '您当前没有狂暴技能道具，钻石不足无法使用！');
  }

  /** Uses the storm. It stops the targets that are visible at the time of the tap. */
  onClickUseFrozenSkill() {
    if (this.storm.isLocked) return;
    const fishIDs = Fish.GetCurrentGameRoot().GetFishManager().GetLivingFishsID();
    const isFree = entryOf(FROZEN_SKILL)?.need_diamond === 0;
    if (isFree || countOf(FROZEN_SKILL) > 0) this.#use(this.storm, FROZEN_SKILL, fishIDs);
    else {
      const shortage = '您当前没有电磁风暴技能道具，\n钻石不足无法使用！';
      this.#pay(this.storm, FROZEN_SKILL, '电磁风暴', shortage, fishIDs);
    }
  }

  #use(skill: SkillButton, item: number, fishIDs?: string[]) {
    if (!skill.isValid || skill.isLocked) return;
    skill.awaitResponse(RESPONSE_TIMEOUT);
    KyNetFishingSender.SendRoomUseItemReq(item, 1, fishIDs);
  }

  #pay(skill: SkillButton, item: number, name: string, shortage: string, fishIDs?: string[]) {
    const price = entryOf(item)?.need_diamond ?? 0;
    if (TPlayerInfo.getInstance().getPlayerVo().diamond < price) this.#offerDiamonds(shortage);
    else if (RoomSkills.isUseDiamond) this.#use(skill, item, fishIDs);
    else {
      const agree = () => {
        RoomSkills.isUseDiamond = true;
        this.#use(skill, item, fishIDs);
      };
      Ky.KyUIWorldShowCommonPopBox(`您是否确认消耗钻石使用${name}技能？`, agree, 2);
    }
  }

  #offerDiamonds(shortage: string) {
    const canBuy = !TGameData.getInstance().isIos();
    const openShop = () =>
      sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_SHOP, true);
    Ky.KyUIWorldShowCommonPopBox(shortage, canBuy ? openShop : null, 2, 0, canBuy ? '充值' : '确定', '取消');
  }

  /** Starts or stops the free rage skill, which players get at high VIP levels. */
  UserFreeViolentSkill() {
    const isOn = !timers().autoSkillViolentFlag;
    if (isOn) KyNetFishingSender.SendRoomUseItemReq(VIOLENT_SKLL, 1);
    else if (this.rage.running) this.rage.running.cdTimes = this.rage.running.dicSkillInfo.cd_msec;
    this.#setFree(isOn);
    this.rage.awaitResponse(FREE_PAUSE);
  }

  #setFree(isOn: boolean) {
    timers().autoSkillViolentFlag = isOn;
    this.rage.isFree = isOn;
    if (!isOn) this.bShowedSKillName = false;
    const { cooldown } = this.rage;
    timers().runViolentSkillFreeEff(cooldown.node.parent as SceneNode, cooldown.node.position, isOn);
  }

  // messages from the server

  HandleShowSkillNameNode(_event: number, itemId: number) {
    const skill = isRage(itemId) ? this.rage : this.storm;
    skill.begin();
    if (isRage(itemId)) {
      if (this.rage.isFree && this.bShowedSKillName) return;
      this.bShowedSKillName = true;
    }
    if (!this.skillName) return;
    this.skillName.InitSkillNameNode(isRage(itemId) ? 1 : 2);
    sendEvent(DuDoreingEvent.EVENT_UI_DROP_ADD_ONE_DROP_TO_SCENE, this.skillName.node, BANNER_Z);
    playSound(DuDoreingResPath.Sound_zaderuve_SkillName);
  }

  onUseSkillResponder(_event: number, { item_info }: PBCsRoomPlayerUseItemBroadMsg) {
    if (!item_info) return;
    if (isRage(item_info.item_id)) this.rage.run(timers().getUseSkillInfoVo(SKILL_VIOLENT));
    else this.storm.run(timers().getUseSkillInfoVo(SKILL_MAGNETISM));
    this.initSkillCount();
  }

  HandleRefusal(_event: number, { item_id }: { item_id: number }) {
    if (item_id === FROZEN_SKILL) this.storm.endWait();
    if (!isRage(item_id)) return;
    this.rage.endWait();
    if (this.rage.isFree && !timers().getUseSkillInfoVo(SKILL_VIOLENT)) this.#setFree(false);
  }

  // guides

  HandleGuideUseSkill(_event: number, itemId: number) {
    if (itemId === VIOLENT_SKLL) this.onClickSpeedUpSkill();
    if (itemId === FROZEN_SKILL) this.onClickUseFrozenSkill();
  }

  HandleStartSkillGuide(_event: number, guide: emGameGuideType) {
    const room = currentRoom();
    if (room !== DuDoreingRoomType.ROOM_1 || hasSeenGuide(guide)) return;
    const skill = guide === guideTypeSkillViolent ? this.rage : this.storm;
    sendEvent(DuDoreingEvent.EVENT_GUIDE_CANCELTOUCHSHOOT_GUIDE, false);
    sendEvent(DuDoreingEvent.EVENT_GUIDE_SETAUTOSHOT_GUIDE, false);
    skill.node.active = true;
    const place = skill.node.toWorld({ x: 0, y: 0 });
    sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_NEWGUIDE, [guide, place]);
    markGuideSeen(guide);
  }

  HandleSkipSkillGuide() {
    this.rage.node.active = true;
    this.storm.node.active = true;
    markGuideSeen(guideTypeSkillViolent);
    markGuideSeen(guideTypeSkillFrozen);
  }

  /** Registers the event handlers with the panel's function `hear`. */
  listen(hear: Hear) {
    hear(DuDoreingEvent.EVENT_ROOM_SHOWSKILLNAME_BEFOREFFCT, this.HandleShowSkillNameNode);
    hear(ZbNetCommond.CS_MSG_ROOM_BROAD_USE_ITEM, this.onUseSkillResponder);
    hear(ZbNetCommond.CS_MSG_ROOM_USE_ITEM, this.HandleRefusal);
    hear(KyEventType.EVENT_SHOP_PURCHASE_MESSAGE, this.onCheckSkillHandler);
    hear(DuDoreingEvent.EVENT_GUIDE_ROOMMAIN_USESKILL, this.HandleGuideUseSkill);
    hear(DuDoreingEvent.EVENT_GUIDE_STARTSKILL_GUIDE, this.HandleStartSkillGuide);
    hear(DuDoreingEvent.EVENT_GUIDE_SKIPSKILL_GUIDE, this.HandleSkipSkillGuide);
  }
}
