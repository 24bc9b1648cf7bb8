import { Button, ClipPlayer, ProgressBar, type SceneNode } from '../../../../src/engine/index.ts';
import { KyNormalAniAppearManager } from '../../../../src/game/effects/KyNormalAniAppearManager.ts';
import { TelephoneBillNodeLogic } from '../../../../src/game/room/TelephoneBillNodeLogic.ts';
import { group, picture, row, template, text } from '../../../../src/game/widgets/frames/index.ts';
import appear from '../../../EffectRes/roomBillLottery/FightPlane_ChargeTip_action/FightPlane_ChargeTip_Chuxian.ts';
import loop from '../../../EffectRes/roomBillLottery/FightPlane_ChargeTip_action/FightPlane_ChargeTip_Loop.ts';

/** Width of the part of the strip that can slide out of the screen. */
const STRIP_WIDTH = 540;
/** Width of the strip's left end, which stays visible when the rest has slid out of the screen. */
const END_WIDTH = 90;
/** Width of the strip while a prize draw is ready. */
const READY_WIDTH = 350;
const HEIGHT = 116;
/** Width of the strip's right end. It is always outside of the screen, so that its round corners aren't visible. */
const HIDDEN_WIDTH = 28;
const BAR = { width: 430, height: 24 };

function addProgress(parent: SceneNode, bill: TelephoneBillNodeLogic) {
  bill.progressLine = group(parent, 0, 0);
  const words = row(bill.progressLine, 0, 30);
  const style = { style: 'light', size: 26 } as const;
  text(words, '当前炮倍还需', 0, 0, style);
  bill.tProgressRichText = text(words, '', 0, 0, { style: 'lightMoney', size: 30 });
  text(words, '发可抽奖', 0, 0, style);
  const track = picture(bill.progressLine, 'track', 0, 1, BAR).node;
  bill.tProgressBar = track.addComponent(new ProgressBar());
  bill.tProgressBar.fill = picture(track, 'fill-gold', 0 - BAR.width / 2, 0, {
    ...BAR,
    anchor: [0, 0.5],
  }).node;
}

/** The strip at the right edge. It shows the progress towards the next draw of the prize wheel. */
export default template(TelephoneBillNodeLogic, (bill) => {
  const { node } = bill;
  const atEdge = { height: HEIGHT, anchor: [1, 0.5] } as const;
  bill.infoBgSpr = picture(node, 'tb_blue_bg', HIDDEN_WIDTH, 0, {
    ...atEdge,
    width: END_WIDTH + STRIP_WIDTH + HIDDEN_WIDTH,
  });
  const strip = bill.infoBgSpr.node;
  strip.name = 'strip';
  const opener = strip.addComponent(new Button());
  opener.isToggle = true;
  opener.addClick(bill, 'onClickHandler');
  const light = { ...atEdge, width: READY_WIDTH + HIDDEN_WIDTH + 44, height: HEIGHT + 44 };
  bill.loopNode = picture(strip, 'bill-light', 22, 0, light).node;
  bill.loopNode.name = 'Loop';
  bill.loopNode.active = false;
  bill.arrow = picture(strip, 'icon-left', 0 - HIDDEN_WIDTH - STRIP_WIDTH - END_WIDTH / 2, -12, {
    width: 56,
    height: 56,
  }).node;

  const page = group(strip, 0 - HIDDEN_WIDTH - STRIP_WIDTH / 2, 0);
  bill.fitStrip = (isReady) => {
    const width = isReady ? READY_WIDTH : STRIP_WIDTH;
    strip.width = width + HIDDEN_WIDTH + (isReady ? 0 : END_WIDTH);
    page.x = 0 - HIDDEN_WIDTH - width / 2;
    bill.arrow.active = !isReady;
  };
  addProgress(page, bill);
  bill.tRoomRichText = text(page, '本房间话费已领完', 0, 16, { style: 'winnings', size: 40 });
  bill.tNextRoomRichText = text(page, '炮倍越高发射子弹数量越少', 0, -34, { style: 'light', size: 23 });

  bill.sprTipsBg = picture(node, 'count', 0 - STRIP_WIDTH, 56, {
    width: 120,
    height: 60,
    anchor: [1, 0.5],
  }).node;
  const words = row(bill.sprTipsBg, 0, 2, 1);
  const follow = () => {
    words.x = 0 - bill.sprTipsBg.width / 2;
  };
  bill.sprTipsBg.on('box', follow);
  follow();
  text(words, '还需', 0, 0, { style: 'light', size: 20 });
  bill.tcountRichText = text(words, '', 0, 0, { style: 'lightMoney', size: 24 });
  text(words, '炮', 0, 0, { style: 'light', size: 20 });

  node.addComponent(new ClipPlayer([appear(), loop()]));
  const effect = node.addComponent(KyNormalAniAppearManager);
  effect.animationAppearName = appear().name;
  effect.animationLoopName = loop().name;
  effect.needHideNode = false;
});
