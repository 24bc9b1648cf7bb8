import type { PBSysAnnouncementItem } from '../src/network/schema/World.ts';

/** Anything but 0, which closes the game while it holds. */
const NEWS = 1;

/** What a server has to say when it starts. Lines are parted by "\r\n". */
export const announcements: Partial<PBSysAnnouncementItem>[] = [
  {
    id: 1,
    atype: NEWS,
    level: 30,
    title: '欢迎登上战机',
    text: '亲爱的飞行员：\r\n欢迎来到云霄猎影！四个房间都在等您。\r\n\r\n一、每天签到领金币，第七天还有狂暴相赠。\r\n二、金币不足1000时，可在大厅领取救济金。\r\n三、从死亡沙漠起，击落奖券目标，凭奖券就能兑换奖品。\r\n\r\n祝您满载而归！',
  },
  {
    id: 2,
    atype: NEWS,
    level: 20,
    title: '邀请好友一起飞',
    text: '亲爱的飞行员：\r\n和好友一起飞，收获更多！\r\n\r\n把您的红包口令告诉好友，他填写后就能领到见面礼。好友成为贵族后，您还能得到龙币，用来兑换奖品。\r\n\r\n口令就在大厅的【邀请有礼】里。',
  },
];
