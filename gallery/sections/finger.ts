/*
 * Shows a tapping finger, a skill with its count and two thrown coins outside a real room. The
 * page does by hand what these parts need: it creates the nodes the finger refers to, registers
 * the frames, and calls the coins' `update` on a schedule. Throwing happens once when the page
 * opens and again at each click, always through `fly`.
 */
import { loader, Sprite } from '../../src/engine/index.ts';
import { KyAtlasCached } from '../../src/framework/resources/KyAtlasCached.ts';
import { CoinNode, CoinNodeNew } from '../../src/game/shelf/CoinNode.ts';
import { KyUIFingerNode } from '../../src/game/shelf/KyUIFingerNode.ts';
import { KyUIFishingSkillNode } from '../../src/game/shelf/KyUIFishingSkillNode.ts';
import { add, button, caption, frame, picture, text } from '../kit.ts';
import type { Section } from '../Section.ts';

/**
 * Seconds per frame at 60 frames per second.
 */
const FRAME = 1 / 60;

const section: Section = {
  name: 'finger',
  title: 'Finger, thrown coins and skill',
  async build(page) {
    const { frames } = await loader.load('atlas', 'ZbImage/zaderuve_drop_effect');
    // Registered before the coin nodes are made, so that their pictures can be found by name.
    for (const [name, coin] of frames) KyAtlasCached.mapSpriteFrames.set(name, coin);

    const place = add(page, -180, -260);
    const finger = new KyUIFingerNode();
    finger.guidePlaceNode = place;
    finger.circleNode = add(place, 0, 0);
    const ripple = (size: number) => {
      const node = add(place, 0, 0, size, size);
      node.addComponent(new Sprite(frame('halo'), { blend: 'add' }));
      return node;
    };
    finger.touchLight2 = ripple(90);
    finger.touchLight2_1 = ripple(150);
    finger.touchLight2_2 = ripple(340);
    finger.touchLight2_3 = ripple(480);
    finger.sprFinger = picture(place, 'icon-left', 130, -125);
    finger.sprFinger.setAnchor(0, 0.5);
    finger.nodeBlockInput = add(place, 0, 0);
    // Added only after its fields are filled, so the component never runs without its nodes.
    // `NormalAction` comes last because it starts the tapping.
    place.addComponent(finger);
    finger.NormalAction();
    caption(page, 'taps again and again', -180, -480);

    const skill = picture(page, 'skill-missile', 180, -260);
    const count = skill.addComponent(new KyUIFishingSkillNode());
    count.countLabel = text(skill, '', 0, 0, 'caption');
    // The label is created empty and assigned first, since this call has to have a place to write
    // the 12.
    count.SetShowCount(12);
    caption(page, 'an item with its count', 180, -480);

    const [slow, thrown] = [page.addChild(new CoinNodeNew()), page.addChild(new CoinNode())];
    // The sprite has no frame; it is there for its `schedule`. The coins are told `FRAME`, the
    // interval itself, and not a measured time.
    page.addComponent(new Sprite()).schedule(() => {
      slow.update(FRAME);
      thrown.update(FRAME);
    }, FRAME);
    const start = { x: -300, y: -900 };
    const fly = () => {
      // `fly` is given no starting point, so the node is put back before each flight. `throw` gets
      // its start inside `path`.
      slow.setPosition(start.x, start.y + 200);
      slow.fly({ life: 2, speedX: 320, speedY: 300, gravity: 400, rotationSpeed: 200, fadeShare: 0.4 });
      const path = { start, speedX: 300, speedY: 620, gravity: 700, life: 2, fadeOutStart: 1.4 };
      // The coin is reset when its flight is over, ready for the next throw.
      thrown.throw(path, () => thrown.Reset());
    };
    button(page, 'Throw', 0, -1060, { click: fly });
    fly();
  },
};
export default section;
