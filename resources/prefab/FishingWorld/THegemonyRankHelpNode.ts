import { THegemonyRankHelpLogic } from '../../../src/game/community/THegemonyRankHelpLogic.ts';
import { boxFrame, button, template, text } from '../../../src/game/widgets/frames/index.ts';

const RULES = [
  '1.在任意房间击落目标所得的金币会计入积分，导弹所得除外。',
  '2.贵族击落目标时享有积分加成，等级越高，加成越多。',
  '3.日榜每天零点、周榜每周一零点、月榜每月一日零点重新开始。',
  '4.榜单结束后，前20名的奖励通过邮件发放，请在【邮件】中领取。',
].join('\n');

export default template(THegemonyRankHelpLogic, (panel) => {
  const { page, foot, pageHeight } = boxFrame(panel, '规则说明', 600);
  text(page, RULES, 0, 0 - (pageHeight - 110) / 2, {
    style: 'body',
    size: 27,
    maxWidth: 464,
    wrap: true,
    align: 'left',
    anchor: [0.5, 0.5],
  });
  button(foot, 'gold', 'small', '确定', 0, 60, { width: 220, click: [panel, 'OnClickClose'] });
});
