import { DuDoreingWorldRankStartPanelLogic } from '../../../src/game/community/DuDoreingWorldRankStartPanelLogic.ts';
import {
  iconButton,
  picture,
  pictureButton,
  shade,
  template,
} from '../../../src/game/widgets/frames/index.ts';

/** A poster with two buttons. Its texts are part of the picture. */
export default template(
  DuDoreingWorldRankStartPanelLogic,
  (panel) => {
    panel.shade = shade(panel.node);
    const poster = picture(panel.node, 'rank-poster').node;
    panel.scaleToShowPopUINode = poster;
    pictureButton(poster, 'rank-go', 0, -350, { click: [panel, 'onClickGoto'] });
    iconButton(poster, 'coral', 'icon-close', 294, 392, { width: 72, click: [panel, 'onClickClose'] });
  },
  { atlases: ['ZbImage/rank_start'] },
);
