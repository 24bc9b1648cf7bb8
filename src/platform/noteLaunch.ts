import { Ky } from '../framework/Ky.ts';
import { type LaunchInformation, wechat } from '../framework/wechat.ts';

/** Values of `scene` if the player opened the game from the top of the host's list of mini-games. */
const FROM_TOP = [1104, 1089];

function sourceOf({ query, referrerInfo }: LaunchInformation): [type: 1 | 2 | 3 | null, id: string | null] {
  if (query?.weixinadinfo !== undefined) return [1, query.weixinadinfo.split('.')[0]];
  if (query?.weixinInvite !== undefined) return [3, String(query.weixinInvite)];
  return referrerInfo ? [2, referrerInfo.appId ?? null] : [null, null];
}

/** Called each time the mini-game is shown. Stores how the player opened it, for example from an advert. */
export function noteLaunch(launch: LaunchInformation) {
  const { query, scene = 0 } = launch;
  [Ky.nWechatSourceType, Ky.strWechatSourceID] = sourceOf(launch);
  if (query?.filename !== undefined) Ky.strClickSharePic = query.filename;
  Ky.bReceiveEnterGameFromTop = FROM_TOP.includes(scene);
  if (query?.sharetype === 'invite') Ky.nReceiveInviteIDInfo = query.inviteUID ?? null;
}

// Registers here, not in `KyPlatformWechat`: the host reports the first launch before that object is created.
wechat()?.onShow(noteLaunch);
