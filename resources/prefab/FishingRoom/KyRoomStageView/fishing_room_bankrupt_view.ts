import { KyUIRoomBankruptLogic } from '../../../../src/game/room/KyUIRoomBankruptLogic.ts';
import { boxFrame, button, picture, richText, template } from '../../../../src/game/widgets/frames/index.ts';

export default template(KyUIRoomBankruptLogic, (panel) => {
  const frame = boxFrame(panel, '救济金', 500, { wings: true, dark: true });
  const { page, foot } = frame;
  panel.buttomLight = picture(page, 'burst', 0, -146, { width: 300, height: 300 }).node;
  panel.goldIcon = picture(page, 'icon-coins', 0, -146, { width: 150, height: 150 }).node;
  panel.reliefTimesLabel = richText(page, '', 0, -266, { style: 'light', size: 28 });
  button(foot, 'gold', 'medium', '领取', 0, 72, { width: 280, click: [panel, 'OnClickGetChief'] });
  frame.addClose([panel, 'OnClose']);
});
