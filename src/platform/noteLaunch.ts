import { Ky } from '../framework/Ky.ts';
import { type LaunchInformation, wechat } from '../framework/wechat.ts';

/** Where the host shows the mini-game at the top of its own list. */
const FROM_TOP = [1104, 1089];

function sourceOf({ query, referrerInfo }: LaunchInformation): [type: 1 | 2 | 3 | null, id: string | null] {
  if (query?.weixinadinfo !== undefined) return [1, query.weixinadinfo.split('.')[0]];
  if (query?.weixinInvite !== undefined) return [3, String(query.weixinInvite)];
  return referrerInfo ? [2, referrerInfo.appId ?? null] : [null, null];
}

/** Notes how the player came, each time that the mini-game is shown. Picture and inviter stay until others come. */
export function noteLaunch(launch: LaunchInformation) {
  const { query, scene = 0 } = launch;
  [Ky.nWechatSourceType, Ky.strWechatSourceID] = sourceOf(launch);
  if (query?.filename !== undefined) Ky.strClickSharePic = query.filename;
  Ky.bReceiveEnterGameFromTop = FROM_TOP.includes(scene);
  if (query?.sharetype === 'invite') Ky.nReceiveInviteIDInfo = query.inviteUID ?? null;
}

// The first show comes before there is an adapter.
wechat()?.onShow(noteLaunch);
