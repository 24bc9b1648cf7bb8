import type { PBSysAnnouncementItem } from '../src/network/schema/World.ts';

/** Type of normal announcements. Type 0 announces a maintenance, during which players can't log in. */
const NEWS = 1;

/**
 * Joins the lines of an announcement. The panel shows four lines at a time, with up to 20 Chinese characters in each.
 */
const text = (...lines: string[]) => lines.join('\r\n');

export const announcements: Partial<PBSysAnnouncementItem>[] = [
  {
    id: 1,
    atype: NEWS,
    level: 30,
    title: '欢迎登上战机',
    text: text(
      '亲爱的飞行员，欢迎来到云霄猎影！',
      '一、每天签到领金币，第七天还有狂暴相赠。',
      '二、每日任务奖励请在当天领取，过期不补。',
      '三、金币不足1000时，可在大厅领取救济金。',
      '四、死亡沙漠里有奖券目标，奖券能换奖品。',
      '五、极地冰原需要1000炮倍和15万金币。',
      '祝您满载而归！',
    ),
  },
  {
    id: 2,
    atype: NEWS,
    level: 20,
    title: '邀请好友，双方有礼',
    text: text(
      '把【邀请有礼】里的红包口令发给好友：',
      '一、好友输入口令，立即领取金币和狂暴。',
      '二、好友成为贵族后，您可领取龙币换奖品。',
      '请提醒好友：先输入口令，再充值。',
      '输入口令前达到的贵族等级不计入奖励。',
    ),
  },
];
