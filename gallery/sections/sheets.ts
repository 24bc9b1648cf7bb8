import {
  type Atlas,
  Component,
  easeInOut,
  forever,
  type Label,
  loader,
  moveTo,
  type SceneNode,
  Sprite,
  sequence,
} from '../../src/engine/index.ts';
import { add, button, picture, text } from '../kit.ts';
import type { Section } from '../Section.ts';

const COLUMNS = 8;
const CELL = 84;
const MOST = 80;

/** Shows the duration of the longest frame. It must stay short while another atlas is loading. */
class LongestFrame extends Component {
  static override readonly className = 'LongestFrame';

  label!: Label;
  #longest = 0;

  reset() {
    this.#longest = 0;
  }

  override update(dt: number) {
    if (dt <= this.#longest) return;
    this.#longest = dt;
    this.label.text = `longest frame: ${Math.round(dt * 1000)} ms`;
  }
}

function showFrames(place: SceneNode, { frames }: Atlas) {
  [...frames.values()].slice(0, MOST).forEach((frame, i) => {
    const node = add(place, (i % COLUMNS) * CELL, -Math.floor(i / COLUMNS) * CELL);
    node.addComponent(new Sprite(frame));
    node.scale = Math.min(1, (CELL - 8) / Math.max(frame.width, frame.height));
  });
}

const section: Section = {
  name: 'sheets',
  title: 'Atlases',
  async build(page) {
    const files = (await loader.load('json', 'files')) as string[];
    const paths = files
      .filter((file) => file.endsWith('.json') && files.includes(file.replace('.json', '.webp')))
      .map((file) => file.slice(0, -'.json'.length));
    const runner = picture(page, 'icon-rage', -300, -60);
    runner.runAction(forever(sequence(moveTo(1, 300, -60, easeInOut), moveTo(1, -300, -60, easeInOut))));
    const name = text(page, '', 0, -130);
    const longest = new LongestFrame();
    longest.label = text(page, '', 0, -170, 'minor');
    page.addComponent(longest);
    let place = add(page, 0, 0);
    let shown = 0;
    const next = async () => {
      const path = paths[shown++ % paths.length];
      longest.reset();
      const atlas = await loader.load('atlas', path);
      place.destroy();
      place = add(page, (-(COLUMNS - 1) / 2) * CELL, -320);
      showFrames(place, atlas);
      name.text = path;
    };
    button(page, 'Next', 0, -230, { click: next });
    await next();
  },
};
export default section;
