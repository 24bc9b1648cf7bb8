/** All pictures that the build draws. */

import type { PictureKind } from '../tools/content/picture-table.ts';
import { alarmRing, alarmSign, alarmStrip, alarmTitle, frameLight } from './effects/alarm.ts';
import { blastFlash, blastRays, blastWave, chunk, glitter } from './effects/blast.ts';
import { engineFlame, reflection, shots } from './effects/bullets.ts';
import { coin } from './effects/coin.ts';
import { diamond } from './effects/diamond.ts';
import { explosion } from './effects/explosion.ts';
import { flash } from './effects/flash.ts';
import { iceCrystal, iceSheet, spark } from './effects/frost.ts';
import { plates } from './effects/plates.ts';
import { rewardBand, rewardRays, rewardRaysQuarter } from './effects/rewards.ts';
import { skillNames } from './effects/skillNames.ts';
import { skillEffects, skillLights } from './effects/skills.ts';
import { nebula, swirl } from './effects/stars.ts';
import { times } from './kit/math.ts';
import { type Picture, part, resized } from './kit/picture.ts';
import { fishBook } from './planes/fishBook.ts';
import { bosses, fleet } from './planes/fleet.ts';
import { aircraft, planes } from './planes/index.ts';
import { appIcon } from './scenery/appIcon.ts';
import { battle } from './scenery/battle.ts';
import { clouds, dustClouds, gasClouds, snowClouds, starClouds } from './scenery/clouds.ts';
import { desert } from './scenery/desert.ts';
import { hallSky } from './scenery/hall.ts';
import { ice } from './scenery/ice.ts';
import { scenery } from './scenery/index.ts';
import { launchSky } from './scenery/launch.ts';
import { sea } from './scenery/sea.ts';
import { shareCards } from './scenery/shareCards.ts';
import { meteors, starSea, stones } from './scenery/space.ts';
import { vistas } from './scenery/vistas.ts';
import { autoFire } from './ui/autoFire.ts';
import { startLight } from './ui/buttons.ts';
import { crest } from './ui/crests.ts';
import { skillParts } from './ui/guide.ts';
import { ui } from './ui/index.ts';
import { items } from './ui/items.ts';
import { giftTitle, logo } from './ui/logo.ts';
import { mailMarks } from './ui/mailParts.ts';
import { missionParts } from './ui/missionParts.ts';
import { veil } from './ui/panels.ts';
import { portraits } from './ui/portraits.ts';
import { rankMedals, rankPoster } from './ui/rankings.ts';
import { prizeStripParts, prizeWheelParts, unlockParts } from './ui/roomRewards.ts';
import { giftMarks, shopParts, vipParts } from './ui/shopParts.ts';
import { starParts } from './ui/starParts.ts';
import { switchFrames } from './ui/switch.ts';
import { treasures } from './ui/treasures.ts';
import { wheel } from './ui/wheel.ts';

type Pictures = Record<string, Picture>;

/** Returns the eight frames of an animation. Their names are `name` followed by 0 to 7. */
const clip = (name: string, draw: (frame: number) => Picture): Pictures =>
  Object.fromEntries(times(8, (frame) => [name + frame, draw(frame)]));

/** Parts of the interface for the login, message boxes and connection errors. Loaded before the first panel opens. */
const FIRST_PARTS: readonly string[] = (
  [
    ['button-large-gold', 'button-large-down-gold', 'button-large-off'],
    ['button-large-mint', 'button-large-down-mint'],
    ['button-medium-gold', 'button-medium-down-gold', 'button-medium-off'],
    ['button-small-gold', 'button-small-down-gold', 'button-small-off'],
    ['button-small-sky', 'button-small-down-sky'],
    ['round-sky', 'round-down-sky', 'round-coral', 'round-down-coral', 'round-off'],
    ['title', 'wing-left', 'wing-right', 'portrait'],
    ['icon-headset', 'icon-close', 'icon-down', 'icon-receiver', 'icon-mail'],
    ['icon-chat', 'icon-check'],
  ] satisfies (keyof typeof ui)[][]
).flat();
/**
 * Parts of the interface that are stretched over whole windows and cards. They are compressed almost without loss,
 * because stretching makes every flaw visible.
 */
const SURFACES: readonly (keyof typeof ui)[] = [
  ...(['window', 'page', 'page-dark', 'plate', 'shelf', 'glass', 'toast', 'well', 'field'] as const),
  ...(['card', 'card-chosen', 'card-done', 'card-special'] as const),
];
const uiParts = (areWanted: (name: string) => boolean): Pictures =>
  Object.fromEntries(Object.entries(ui).filter(([name]) => areWanted(name)));
const isSurface = (name: string) => SURFACES.some((surface) => surface === name);
const isFirst = (name: string) => FIRST_PARTS.includes(name);

const sizedForRoom = (plane: Picture) => resized(plane, 0.94);

/**
 * Atlases by their path below the resource folder. A picture's name may occur only once in all of them. If several
 * screens need a picture, put it into an atlas that all of them load.
 */
export const atlases: Record<string, Pictures> = {
  // loaded before the first panel and never released
  interface: {
    ...uiParts(isFirst),
    wheel,
    zaderuve_world_loading_progress: ui['fill-gold'],
    'loading-plane': resized(aircraft.player({ heading: 90 }), 0.42),
    'cloud-middle': scenery['cloud-middle'],
    'cloud-small': scenery['cloud-small'],
    halo: scenery.halo,
  },
  surfaces: {
    ...uiParts(isSurface),
    fishing_com_tips_bg: ui.toast,
    zaderuve_world_loading_progress_bg: ui.well,
    zaderuve_common_tabBtnSelect: ui.plate,
    zaderuve_common_tabBtnNormal: ui.well,
  },
  // loaded in the background during the login, and never released
  splash: { default_sprite_splash: { ...battle, density: 1.25 } },

  // loaded by the hall and by all rooms
  'ZbImage/zaderuve_common_ui': {
    ...uiParts((name) => !isFirst(name) && !isSurface(name)),
    zaderuve_lobby_hall_topBg: part(80, 164, veil, [16, 8, 16, 8]),
    zaderuve_common_ticketIcon: ui['icon-ticket'],
    zaderuve_common_diamondsIcon: ui['icon-gem'],
    zaderuve_common_huafeiIcon: ui['icon-phone'],
    zaderuve_common_dragonCoinIcon: ui['icon-dragon'],
    zaderuve_common_CoinBg: ui['icon-coin'],
    zaderuve_common_jifen: ui['icon-points'],
    zaderuve_common_default_avatar: ui['pilot-cat'],
    ...switchFrames,
  },
  'ZbImage/zaderuve_item_icon': items,
  'EffectRes/FightPlane/UI/FightPlane_ChargeIcon/FightPlane_ChargeIconUI/firstChargeAtlas': {
    'charge-rays': { ...resized(rewardRays, 0.3), density: 1 },
  },
  'EffectRes/FightPlane_Reward/common_reward_ani_atlas': {
    'reward-rays': rewardRaysQuarter,
    'reward-band': rewardBand,
  },
  'ZbImage/zaderuve_vip_mark': Object.fromEntries(times(11, (level) => [`vip${level}`, crest(level)])),

  'ZbImage/zaderuve_drop_effect': {
    // starts with the face of the coin, because frame 0 is also used as a still picture
    ...clip('fishing_drop_icon_1_', (frame) => coin((frame + 4) % 8)),
    ...clip('fishing_drop_icon_2_', diamond),
  },
  'ZbImage/zaderuve_shot_boom': {
    ...clip('zaderuve_shot_boom_1_', (frame) => ({ ...flash(frame), density: 1 })),
    ...clip('zaderuve_shot_boom_5_', (frame) => ({ ...flash(frame, '#00D0FF'), density: 1 })),
    ...shots,
  },
  'ZbImage/zaderuve_self_zaderuve': {
    zaderuve_room_self_zaderuve_0_C: sizedForRoom(planes.player),
    zaderuve_room_self_zaderuve_0_L: sizedForRoom(planes['player-left']),
    zaderuve_room_self_zaderuve_0_R: sizedForRoom(planes['player-right']),
  },

  'EffectRes/Boss_Explosion/bossExplosionAtlas': Object.fromEntries(
    times(10, (frame) => [`explosion-${frame}`, { ...resized(explosion(frame), 1.5), density: 1 }]),
  ),
  'EffectRes/FightPlane_Boss_Bomb/bossBombAtlas': {
    ...Object.fromEntries(times(4, (kind) => [`boss-chunk-${kind}`, chunk(kind)])),
    'boss-wave': blastWave,
    'boss-rays': blastRays,
    'boss-flash': blastFlash,
    'boss-glitter': glitter,
  },
  'EffectRes/roomBillLottery/lottery_bill': prizeStripParts,
  'EffectRes/FightPlane_plane/Plane/zaderuve_normal_gun_eff': {
    'plane-tail': engineFlame(),
    'plane-reflection': reflection,
  },

  'ZbImage/zaderuve_lobby_ui': {
    hall_bg: hallSky,
    'start-light': part(260, 172, startLight, [78, 78, 78, 78]),
    'star-nebula': nebula,
    'star-swirl': swirl,
  },

  'ZbImage/zaderuve_common_plane': fleet,
  'ZbImage/zaderuve_boss_401': bosses[401],
  'ZbImage/zaderuve_boss_402': bosses[402],
  'ZbImage/zaderuve_boss_403': bosses[403],
  'ZbImage/zaderuve_boss_404': bosses[404],
  'ZbImage/zaderuve_boss_comming': {
    'alarm-ring': alarmRing,
    'alarm-strip': alarmStrip,
    'alarm-sign': alarmSign,
    'alarm-title': alarmTitle,
  },
  'ZbImage/zaderuve_bullet_skill_eff': {
    'ice-sheet': iceSheet,
    'ice-crystal': iceCrystal,
    ...Object.fromEntries(times(4, (frame) => [`ice-spark-${frame}`, spark(frame)])),
    ...skillEffects,
  },
  'ZbImage/zaderuve_room_dish': plates,
  'ZbImage/zaderuve_room_ui': {
    fishing_room_bg_stone_4: stones,
    'frame-light': frameLight,
    ...skillNames,
    ...skillParts,
    ...skillLights,
    ...autoFire,
    ...unlockParts,
    ...Object.fromEntries(
      times(5, (frame) => [`fishing_gold_icon1_1_${frame}`, coin((frame * 1.6 + 4) % 8)]),
    ),
  },
  'ZbImage/fishing_room_bg_1': { fishing_room_bg_1: sea, fishing_room_bg_cloud_1: clouds },
  'ZbImage/fishing_room_bg_2': { fishing_room_bg_2: desert, fishing_room_bg_cloud_2: dustClouds },
  'ZbImage/fishing_room_bg_3': { fishing_room_bg_3: ice, fishing_room_bg_cloud_3: snowClouds },
  'ZbImage/fishing_room_bg_4': { fishing_room_bg_4: meteors, fishing_room_bg_cloud_4: gasClouds },
  'ZbImage/fishing_room_bg_1000': { fishing_room_bg_1000: starSea, fishing_room_bg_cloud_1000: starClouds },
  'ZbImage/zaderuve_world_choose_room': vistas,
  'ZbImage/zaderuve_tc_ui': prizeWheelParts,
  'ZbImage/fishing_room_fish_book': fishBook,
  'ZbImage/zaderuve_world_airRank': rankMedals,
  'ZbImage/rank_start': rankPoster,
  'ZbImage/zaderuve_xjdb_check': { 'treasure-map': resized(ui['icon-starmap'], 2) },
  'ZbImage/zaderuve_begin_gift': { zaderuve_begin_gift_title: giftTitle },

  'ZbImage/TShop': { ...shopParts, ...treasures },
  'ZbImage/zaderuve_preferential': { ...giftMarks, 'large-gift': resized(ui['icon-event'], 2.25) },
  // loaded by the VIP panels, the announcements, and the panels that unlock higher bets
  'ZbImage/TVip': vipParts,
  'ZbImage/zaderuve_mail': {
    zaderuve_mail_btn_bg_yellow: ui['button-small-gold'],
    zaderuve_mail_btn_bg_blue: ui['button-small-sky'],
    zaderuve_mail_btn_bg_gray: ui['button-small-off'],
    ...mailMarks,
  },

  'ZbImage/zaderuve_mission': missionParts,
  'ZbImage/TStar': starParts,
  'ZbImage/zaderuve_invite_ui': { zaderuve_invite_rewardscrollcell_bg: ui.card },

  // These atlases are empty, but `KyPrefabConfig.json` names them. Without them, panels would fail to load.
  'ZbImage/zaderuve_common_reward_light': {},
  'ZbImage/zaderuve_first_charge': {},
  'ZbImage/zaderuve_room_bankrupt': {},
  'EffectRes/FightPlane_Missile/bulletSkillMissileAtlas': {},
};

/** Pictures that aren't packed into an atlas, by the path of their file below the resource folder. */
export const singles: Record<string, Picture> = {
  'launch/sky': launchSky,
  'launch/plane': resized(planes.player, 2.8),
  'launch/title': logo,
  'launch/icon': appIcon,
  'image/TCommon/NetWorkWaitloading': wheel,
  ...Object.fromEntries(
    Object.entries(shareCards).map(([name, picture]) => [`image/share/${name}`, picture]),
  ),
  ...Object.fromEntries(
    Object.entries(portraits).map(([name, picture]) => [`image/portraits/${name}`, picture]),
  ),
};

const kindOf = (kind: PictureKind, paths: readonly string[]) =>
  Object.fromEntries(paths.map((path) => [path, kind]));

/**
 * Atlases and pictures that are compressed more than the others. Don't add backgrounds of rooms: compression would
 * cause visible bands of color in their mist.
 */
const SCENES = [
  ...['launch/sky', 'launch/plane', 'splash'],
  ...['lobby_ui', 'world_choose_room'].map((name) => `ZbImage/zaderuve_${name}`),
  ...['common_plane', 'boss_401', 'boss_402', 'boss_403', 'boss_404'].map(
    (name) => `ZbImage/zaderuve_${name}`,
  ),
  ...['self_zaderuve', 'shot_boom', 'bullet_skill_eff', 'room_dish', 'room_ui', 'boss_comming'].map(
    (name) => `ZbImage/zaderuve_${name}`,
  ),
  'EffectRes/Boss_Explosion/bossExplosionAtlas',
  'EffectRes/FightPlane_Boss_Bomb/bossBombAtlas',
];
export const kinds: Record<string, PictureKind> = {
  ...kindOf('scene', SCENES),
  ...kindOf('stretched', ['surfaces', 'ZbImage/zaderuve_invite_ui', 'ZbImage/TVip']),
};
