import { Blocker, type SceneNode, type Touch } from '../../src/engine/index.ts';
import { add, button, caption, picture, text } from '../kit.ts';
import type { Section } from '../Section.ts';

const EVENTS = ['touchstart', 'touchmove', 'touchend', 'touchcancel'];

const touch: Section = {
  name: 'touch',
  title: 'Touch',
  build(page) {
    const log = addLog(page, -900);
    addPair(page, -90, log);
    addLeaver(page, -330);
    addCard(page, -520, log);
    addBlocked(page, -700);
  },
};
export default touch;

/** Shows the last events. An event that is repeated appears only once. */
function addLog(page: SceneNode, y: number) {
  picture(page, 'well', 0, y, 690, 240);
  const lines: string[] = [];
  const label = text(page, '', 0, y, 'light');
  return (line: string) => {
    if (lines.at(-1) !== line) lines.push(line);
    label.text = lines.slice(-6).join('\n');
  };
}

function addPair(page: SceneNode, y: number, log: (line: string) => void) {
  for (const [name, x] of [
    ['A', -175],
    ['B', 175],
  ] as const) {
    let clicks = 0;
    const made = button(page, name, x, y, {
      tone: 'gold',
      size: 'large',
      width: 300,
      click: () => {
        counter.text = `${++clicks}`;
      },
    });
    const counter = text(page, '0', x, y - 90, 'strong');
    for (const event of EVENTS) made.node.on(event, ({ id }: Touch) => log(`${name}  ${event}  #${id}`));
  }
  caption(page, 'Two fingers: the second does nothing until the first is lifted', 0, y - 130);
}

function addLeaver(page: SceneNode, y: number) {
  const leaver = button(page, 'Hold me', 0, y, { tone: 'coral', size: 'medium', width: 280 });
  leaver.node.on('touchstart', () => {
    leaver.scheduleOnce(() => {
      leaver.node.active = false;
    }, 1);
    leaver.scheduleOnce(back, 3);
  });
  const back = () => {
    leaver.node.active = true;
  };
  caption(page, 'Disappears after 1 s. Then the other buttons work at once', 0, y - 70);
}

function addCard(page: SceneNode, y: number, log: (line: string) => void) {
  const card = picture(page, 'card', 0, y, 690, 110);
  for (const event of ['touchstart', 'touchend']) card.on(event, () => log(`card  ${event}`));
  button(card, 'Copy', 230, 4);
  text(card, 'Touches reach the card here ...', -120, 16, 'strong').node.on('touchend', () =>
    log('text  touchend'),
  );
  caption(card, '... but not on its button', -120, -20);
}

function addBlocked(page: SceneNode, y: number) {
  const below = button(page, 'Below', -240, y, { tone: 'mint' });
  below.pressScale = 0.9;
  const shield = add(page, -240, y, 200, 100).addComponent(new Blocker());
  shield.enabled = false;
  button(page, 'Block', 0, y, {
    click: () => {
      shield.enabled = !shield.enabled;
      state.text = shield.enabled ? 'blocked' : 'free';
    },
  });
  const state = text(page, 'free', 220, y, 'strong');
}
