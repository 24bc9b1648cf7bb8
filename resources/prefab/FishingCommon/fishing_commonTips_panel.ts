import { DuDoreingCommonTipsLogic } from '../../../src/game/widgets/DuDoreingCommonTipsLogic.ts';
import { picture, richText, template } from '../../../src/game/widgets/frames/index.ts';

export default template(DuDoreingCommonTipsLogic, (toast) => {
  toast.node.opacity = 0;
  toast.sprTipsBg = picture(toast.node, 'fishing_com_tips_bg', 0, 0, { width: 550, height: 72 });
  toast.labelTipsWorld = richText(toast.node, '', 0, 0, {
    style: 'light',
    size: 26,
    // the toast has room for two lines
    maxWidth: 640,
    wrap: true,
    lineHeight: 30,
  });
});
