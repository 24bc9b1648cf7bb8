/*
 * Builds looping clips from the numbered pictures of two atlases and shows them in a grid, then
 * adds playback buttons for the first clip and a clip that animates two nodes through tracks. The
 * grid's height depends on how many clips are found, so the parts below it are placed from the
 * computed end of the grid instead of at fixed positions.
 */
import {
  type Atlas,
  type Clip,
  ClipPlayer,
  easeInOut,
  type Frame,
  loader,
  type SceneNode,
  Sprite,
} from '../../src/engine/index.ts';
import { add, button, caption, picture, text } from '../kit.ts';
import type { Section } from '../Section.ts';

const section: Section = {
  name: 'clips',
  title: 'Clips',
  async build(page) {
    const names = ['zaderuve_drop_effect', 'zaderuve_shot_boom'];
    const atlases = await Promise.all(names.map((name) => loader.load('atlas', `ZbImage/${name}`)));
    const clips = atlases.flatMap(clipsOf);
    clips.forEach((clip, i) => {
      // Four clips fit in a row. The sixth, with i = 5, goes to column 1 of row 1: x = -260 + 174
      // = -86 and y = -80 - 200 = -280.
      addClip(page, clip, -260 + (i % 4) * 174, -80 - Math.floor(i / 4) * 200);
    });
    // Nine clips fill three rows, which gives -110 - 600 = -710.
    const end = -110 - Math.ceil(clips.length / 4) * 200;
    // The controls need a clip, so the atlases must contain at least one usable series.
    addControls(page, clips[0], end);
    addTracks(page, end - 280);
  },
};
export default section;

/** Makes a clip from each series of pictures whose names differ only in their number. */
function clipsOf({ frames }: Atlas): Clip[] {
  const found = new Map<string, Frame[]>();
  for (const [name, frame] of frames) {
    // `boom_a_12` splits into `boom_a` and `12`, because the greedy first group leaves only the
    // last number. A name without a number at its end gives no `start` and is skipped.
    const [, start, index] = /^(.*)_(\d+)$/.exec(name) ?? [];
    if (!start) continue;
    const list = found.get(start) ?? [];
    // The number is the position in the list, so the order of the atlas does not matter, and 10
    // comes after 9 rather than after 1.
    list[Number(index)] = frame;
    found.set(start, list);
  }
  const clips = Array.from(found, ([name, frames]): Clip => ({ name, frames, mode: 'loop' }));
  // A single picture is no animation, and a series that does not begin at 0 has an empty first
  // place; both are dropped.
  return clips.filter(({ frames = [] }) => frames.length > 1 && frames[0]);
}

function addClip(page: SceneNode, clip: Clip, x: number, y: number) {
  picture(page, 'well', x, y, 160, 130);
  const node = add(page, x, y);
  node.addComponent(new Sprite());
  node.addComponent(new ClipPlayer([clip], clip.name));
  // The first lowercase word and its underscore are cut to keep the caption short:
  // `zaderuve_shot_boom` becomes `shot_boom`.
  const name = caption(page, clip.name.replace(/^[a-z]+_/, ''), x, y - 84);
  name.set({ size: 18 });
}

function addControls(page: SceneNode, clip: Clip, y: number) {
  picture(page, 'well', -250, y, 160, 130);
  const node = add(page, -250, y);
  // No clip name is passed to this player, unlike in `addClip`, so the sprite gets the first frame
  // itself and is visible before a button is pressed.
  node.addComponent(new Sprite(clip.frames?.[0]));
  const player = node.addComponent(new ClipPlayer([clip]));
  let finished = 0;
  const state = text(page, 'finished: 0', -250, y - 90, 'minor');
  player.events.on('finished', () => {
    state.text = `finished: ${++finished}`;
  });
  // The mode is given per call, so these three buttons share one clip, although `clipsOf` marked
  // it as a loop.
  button(page, 'Once', -60, y + 44, { width: 150, click: () => player.play(clip.name, { mode: 'once' }) });
  button(page, 'Loop', 110, y + 44, { width: 150, click: () => player.play(clip.name, { mode: 'loop' }) });
  button(page, 'Back', 280, y + 44, {
    width: 150,
    click: () => player.play(clip.name, { mode: 'backwards' }),
  });
  button(page, 'Stop', -60, y - 44, { width: 150, click: () => player.stop() });
  // Returns a click handler. The factors multiply, so two clicks on "Faster" give four times the
  // speed and one on "Slower" halves it again. Without a current clip it does nothing.
  const faster = (factor: number) => () => {
    if (player.current) player.current.speed *= factor;
  };
  button(page, 'Faster', 110, y - 44, { width: 150, click: faster(2) });
  button(page, 'Slower', 280, y - 44, { width: 150, click: faster(0.5) });
}

/** Adds a clip that moves several nodes. */
function addTracks(page: SceneNode, y: number) {
  const prize = picture(page, 'card-special', 0, y, 330, 190);
  const rays = picture(prize, 'burst', 0, 0);
  rays.name = 'Rays';
  const icon = picture(prize, 'icon-coins', 0, 0);
  icon.name = 'Prize';
  // The keys of `tracks` must equal the names given to the children above. Each entry is a time, a
  // value and an optional easing. Opacity and scale end at 3 seconds with the values they began
  // with, so they do not jump when the loop restarts.
  const clip: Clip = {
    name: 'prize',
    mode: 'loop',
    tracks: {
      Rays: {
        angle: [
          [0, 0],
          [3, 45],
        ],
        opacity: [
          [0, 80],
          [1.5, 230, easeInOut],
          [3, 80, easeInOut],
        ],
      },
      Prize: {
        scale: [
          [0, 1],
          [0.3, 1.3, easeInOut],
          [0.6, 1, easeInOut],
          [3, 1],
        ],
      },
    },
  };
  prize.addComponent(new ClipPlayer([clip], clip.name));
  caption(page, 'Tracks for two children', 0, y - 130);
}
