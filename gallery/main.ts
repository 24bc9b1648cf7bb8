/**
 * The developers' gallery, with a page for each group of the engine's features. The address selects the page, as in
 * `/gallery?touch`. The buttons beside the game stop the clock and step it by hand.
 */

import '../src/engine/page/olderBrowsers.ts';
import { fitScreen } from '../src/app/fitScreen.ts';
import {
  Label,
  loadFonts,
  openScreen,
  openTouch,
  pauseLoop,
  runLoop,
  SceneNode,
  screen,
  world,
} from '../src/engine/index.ts';
import type { Section } from './Section.ts';

/**
 * `eager: true` imports the matching modules before this line finishes, so the list is complete
 * when it is read. A new page needs only a module in that folder with a default export.
 */
const modules = import.meta.glob<{ default: Section }>('./sections/*.ts', { eager: true });
const sections = Object.values(modules).map((module) => module.default);
/**
 * The whole query must equal a section's name: `?clips` gives `clips`, while `?clips&x=1` matches
 * nothing and falls back to the first section, as an empty query does.
 */
const chosen = sections.find(({ name }) => location.search.slice(1) === name) ?? sections[0];

function addBar() {
  const bar = document.body.insertBefore(document.createElement('nav'), document.body.firstChild);
  for (const { name, title } of sections) {
    const link = bar.appendChild(document.createElement('a'));
    link.href = `?${name}`;
    link.textContent = title;
    if (name === chosen.name) link.ariaCurrent = 'page';
  }
  const length = bar.appendChild(document.createElement('input'));
  length.value = '0.1';
  length.title = 'seconds per step';
  let running = true;
  const button = (text: string, click: () => void) => {
    const made = bar.appendChild(document.createElement('button'));
    made.textContent = text;
    made.addEventListener('click', click);
  };
  button('pause / continue', () => {
    running = !running;
    if (running) runLoop();
    else pauseLoop();
  });
  button('step', () => {
    if (running) pauseLoop();
    // The flag has to follow the clock here too, or the next click on "pause / continue" would
    // pause a second time instead of continuing.
    running = false;
    // Text that is not a number becomes NaN, and `|| 0` turns that into a step of no time.
    world.step(Number(length.value) || 0);
  });
}

addBar();
await Promise.all([openScreen(0xd5ecff), loadFonts('launch'), loadFonts('game')]);
openTouch();
fitScreen();
world.addScene('Gallery', async () => (scene) => {
  const page = scene.addChild(new SceneNode('page'));
  // The origin is the middle of the page's top edge, so sections place their parts with x around 0
  // and with negative y going down.
  page.setAnchor(0.5, 1);
  page.setSize(screen.width, screen.height - 90);
  page.setPosition(screen.width / 2, screen.height - 90);
  const title = scene.addChild(new SceneNode('title'));
  title.setPosition(screen.width / 2, screen.height - 44);
  title.addComponent(new Label(chosen.title, { style: 'body', size: 34, weight: 800 }));
  // `build` may return nothing or a promise, and both are awaited here. If it rejects, the mark
  // below is not set.
  Promise.resolve(chosen.build(page)).then(() => {
    // tells `npm run look` that the page is complete
    const game = document.getElementById('game') as HTMLElement;
    if (page.children.length > 0) game.dataset.built = '';
  });
});
await world.loadScene('Gallery');
runLoop();
