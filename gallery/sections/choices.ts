/*
 * Shows a picture that counts while it is held, a row of three buttons of which one stays chosen,
 * and a picture resized by its component. The row keeps no variable for the choice: a click
 * disables the chosen button and enables the others, and the name shown is read back from the data
 * on the chosen button's node.
 */
import { Sprite } from '../../src/engine/index.ts';
import { KyAtlasCached } from '../../src/framework/resources/KyAtlasCached.ts';
import { DuDoreingCommonButtonLogic } from '../../src/game/shelf/DuDoreingCommonButtonLogic.ts';
import { KyGameStartSpriteLogic } from '../../src/game/shelf/KyGameStartSpriteLogic.ts';
import { KyNodeData } from '../../src/game/shelf/KyNodeData.ts';
import { LongTouchComponent } from '../../src/game/shelf/LongTouchComponent.ts';
import { add, caption, frame, picture, text } from '../kit.ts';
import type { Section } from '../Section.ts';

const choices: Section = {
  name: 'choices',
  title: 'Choices',
  build(page) {
    const held = picture(page, 'round-mint', 0, -120).addComponent(new LongTouchComponent());
    // An interval of 0.2 seconds gives the five counts per second that the caption promises, so
    // change both together.
    held.touchInterval = 0.2;
    const count = text(page, '0', 0, -200, 'strong');
    held.longTouchEvents.push((times) => {
      count.text = String(times);
    });
    caption(page, 'Counts at once, after half a second, and then five times per second', 0, -240);

    const looks = ['button-small-sky', 'button-small-gold', 'icon-music', 'icon-sound'];
    for (const name of looks) {
      const look = frame(name);
      // `ResetCommonButton` below receives names instead of frames, so the frames are registered
      // under these names first.
      if (look) KyAtlasCached.mapSpriteFrames.set(name, look);
    }
    const [normal, selected, title, selectedTitle] = looks;
    const chosen = text(page, '', 0, -440, 'strong');
    const group = [0, 1, 2].map((place) => {
      const bg = add(page, -310 + place * 220, -350);
      // With the anchor at the left edge, x is where a button begins: -310, -90 and 130. Each is
      // 180 wide, so the gaps are 40 and the last ends at 310, which centres the row.
      bg.setAnchor(0, 0.5);
      const choice = bg.addComponent(new DuDoreingCommonButtonLogic());
      choice.sprBtnBg = bg.addComponent(new Sprite(frame(normal), { kind: 'sliced' }));
      bg.setSize(180, 72);
      bg.addComponent(new KyNodeData()).setData(['left', 'middle', 'right'][place]);
      const icon = add(bg, 0, 0, 56, 56);
      choice.sprBtnTitle = icon.addComponent(new Sprite());
      icon.setAnchor(0, 0.5);
      choice.SetFixCenter();
      // The callback uses `group`, which has no value until `map` has returned. It may therefore
      // run only on a later click, not during this call.
      choice.ResetCommonButton(normal, selected, title, selectedTitle, place, (index) => {
        chosen.text = String(group[index].node.getComponent(KyNodeData)?.getData());
        group.forEach((other, i) => {
          // Choosing index 1 disables button 1 and enables 0 and 2, so the chosen one cannot be
          // clicked again until another is chosen.
          other.SetButtonEnable(i !== index);
        });
      });
      return choice;
    });
    caption(page, 'One of them stays chosen. Its name is stored on its node', 0, -480);

    picture(page, 'icon-coin', 0, -680).addComponent(new KyGameStartSpriteLogic());
    caption(page, 'Stretched to the proportions of the screen', 0, -880);
  },
};
export default choices;
