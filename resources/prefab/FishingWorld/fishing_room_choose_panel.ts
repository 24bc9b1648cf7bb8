import { addPicture } from '../../../src/app/launchPicture.ts';
import { Button, type SceneNode } from '../../../src/engine/index.ts';
import { KyUIFishingWorldChooseRoomLogic } from '../../../src/game/hall/KyUIFishingWorldChooseRoomLogic.ts';
import {
  backButton,
  group,
  layerFrame,
  picture,
  plaque,
  template,
  text,
  topBarEnd,
} from '../../../src/game/widgets/frames/index.ts';

const CARD = { width: 704, height: 232 };
const HEAD = 92;
const MARGIN = 20;
/** Largest distance between the centers of neighboring cards. On small screens, they are closer together. */
const MAX_CARD_DISTANCE = 330;

/** Adds a condition that players must meet to enter the room. */
function addTerm(card: SceneNode, icon: string, y: number) {
  const glass = picture(card, 'glass', -316, y, { width: 290, height: 44, anchor: [0, 0.5] }).node;
  picture(glass, icon, 28, 0, { width: 34, height: 34 });
  return text(glass, '', 54, 0, { style: 'light', align: 'left' });
}

export default template(
  KyUIFishingWorldChooseRoomLogic,
  (panel) => {
    const screen = layerFrame(panel, { blocks: true });
    const { width, height } = screen;
    panel.viewBg = group(screen, 0, 0, width, height);
    addPicture(panel.viewBg, 'launch/sky', 0);
    panel.fullScreenBackground = panel.viewBg;

    const top = height / 2 - Math.max(topBarEnd(), MARGIN);
    const head = group(screen, 0, top - HEAD / 2);
    plaque(head, '选择房间');
    backButton(head, [panel, 'OnClickBack']).node.name = 'backBtn';

    const first = top - HEAD - MARGIN - CARD.height / 2;
    const last = MARGIN + CARD.height / 2 - height / 2;
    const cardDistance = Math.min((first - last) / 3, MAX_CARD_DISTANCE);
    // Each node is as wide as the screen. `onEnable` moves it aside by its width, then lets it slide in.
    panel.roomNodeArr = [0, 1, 2, 3].map((i) =>
      group(screen, 0, first - i * cardDistance, width, CARD.height),
    );
    const cards = panel.roomNodeArr.map((node, i) => {
      const card = picture(node, `room-${i + 1}`).node;
      card.name = `room${i + 1}`;
      const button = card.addComponent(new Button());
      button.pressScale = 0.97;
      button.addClick(panel, 'OnClickEnterRoom', String(i + 1));
      return card;
    });
    panel.nameLabels = cards.map((card) => text(card, '', -314, 62, { style: 'title', align: 'left' }));
    panel.goldLimited = cards.map((card) => addTerm(card, 'icon-coin', -14));
    panel.betLimited = cards.map((card) => addTerm(card, 'icon-auto', -68));
  },
  { atlases: ['ZbImage/zaderuve_world_choose_room'] },
);
