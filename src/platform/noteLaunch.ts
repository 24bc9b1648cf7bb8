import { Ky } from '../framework/Ky.ts';
import { type LaunchInformation, wechat } from '../framework/wechat.ts';

/** The host's scene numbers for a start from the top of its list of mini-games. */
const FROM_TOP = [1104, 1089];

function sourceOf({ query, referrerInfo }: LaunchInformation): [type: 1 | 2 | 3 | null, id: string | null] {
  if (query?.weixinadinfo !== undefined) return [1, query.weixinadinfo.split('.')[0]];
  if (query?.weixinInvite !== undefined) return [3, String(query.weixinInvite)];
  return referrerInfo ? [2, referrerInfo.appId ?? null] : [null, null];
}

/**
 * Stores how the player came to the mini-game, each time it is shown. The share picture and the inviter stay until
 * another link replaces them.
 */
export function noteLaunch(launch: LaunchInformation) {
  const { query, scene = 0 } = launch;
  [Ky.nWechatSourceType, Ky.strWechatSourceID] = sourceOf(launch);
  if (query?.filename !== undefined) Ky.strClickSharePic = query.filename;
  Ky.bReceiveEnterGameFromTop = FROM_TOP.includes(scene);
  if (query?.sharetype === 'invite') Ky.nReceiveInviteIDInfo = query.inviteUID ?? null;
}

// registered here, because the host calls it for the first time before the adapter exists
wechat()?.onShow(noteLaunch);
