/*
 * Runs the engine's actions without end so that their motion can be compared: a row for each
 * easing, two paths, and a row of combined actions. Nothing here reacts to input. `forever` starts
 * an action again from wherever it left the node, so the moves with a fixed start first jump back
 * to it, and the mark drawings stay still behind the moving icons.
 */
import {
  backOut,
  bezierTo,
  cubicOut,
  Drawing,
  delay,
  type Easing,
  easeIn,
  easeInOut,
  easeOut,
  fadeIn,
  fadeOut,
  forever,
  linear,
  moveTo,
  positionAtOnce,
  quadraticOut,
  quinticOut,
  rotateBy,
  rotateTo,
  type SceneNode,
  scaleTo,
  sequence,
  splineThrough,
  together,
} from '../../src/engine/index.ts';
import { add, caption, picture } from '../kit.ts';
import type { Section } from '../Section.ts';

const section: Section = {
  name: 'easings',
  title: 'Actions and easings',
  build(page) {
    const easings = {
      linear,
      easeOut,
      easeIn,
      easeInOut,
      quadraticOut,
      cubicOut,
      quinticOut,
      backOut,
    };
    // The shorthand keys above double as captions, so a row is named after its function. The
    // eighth row is at -40 - 7 * 72 = -544, still above the paths.
    Object.entries(easings).forEach(([name, ease], i) => {
      addEasing(page, name, ease, -40 - i * 72);
    });
    addPaths(page);
    addChanges(page);
  },
};
export default section;

const [LEFT, RIGHT] = [-140, 240];
/** Space at the right for easings such as `backOut`, which move past the end and then return to it. */
const BEYOND = 44;

/** Shows an easing. The small marks are its positions at equal intervals of time. */
function addEasing(page: SceneNode, name: string, ease: Easing, y: number) {
  const label = caption(page, name, -330, y);
  label.node.setAnchor(0, 0.5);
  // The well is centred at (-140 + 240 + 44) / 2 = 72 and is 474 wide. It reaches from -165 to
  // 309, which leaves 25 free before the start and after the space for overshooting.
  picture(page, 'well', (LEFT + RIGHT + BEYOND) / 2, y, RIGHT - LEFT + BEYOND + 50, 48);
  const marks = add(page, 0, y).addComponent(new Drawing());
  // Eleven marks, both ends included. `linear` puts the middle one at x = 50; where marks lie
  // close together, the motion is slow.
  for (let t = 0; t <= 10; t++) {
    marks.circle({ x: LEFT + (RIGHT - LEFT) * ease(t / 10), y: 0 }, 3, 0x7fa5f0);
  }
  const dot = picture(page, 'knob', LEFT, y);
  dot.scale = 0.8;
  // Without the jump to the left, the second round would start at the right end and `moveTo` would
  // have no distance to cover. The two delays let the eye rest at each end.
  dot.runAction(
    forever(sequence(positionAtOnce(LEFT, y), delay(0.4), moveTo(1.2, RIGHT, y, ease), delay(0.4))),
  );
}

/** Moves icons along paths. The marks show the points of the paths. */
function addPaths(page: SceneNode) {
  const top = -700;
  const corners = [
    { x: 40, y: top - 120 },
    { x: 110, y: top - 10 },
    { x: 180, y: top - 120 },
    { x: 250, y: top - 10 },
    { x: 320, y: top - 120 },
  ];
  const marks = add(page, 0, 0).addComponent(new Drawing());
  for (const corner of corners) marks.circle(corner, 6, 0x5a699c);
  const bird = picture(page, 'icon-coin', 0, 0);
  bird.scale = 0.6;
  bird.runAction(forever(splineThrough(3, corners)));
  caption(page, 'splineThrough', 180, top - 170);

  const [start, first, second, end] = [
    { x: -320, y: top - 120 },
    { x: -300, y: top + 60 },
    { x: -60, y: top + 60 },
    { x: -40, y: top - 120 },
  ];
  // The two middle points are control points: the curve bends towards them without touching them.
  // Its highest point is at y = -685, while they are at -640.
  for (const point of [start, first, second, end]) marks.circle(point, 6, 0x5a699c);
  const gem = picture(page, 'icon-gem', start.x, start.y);
  gem.scale = 0.6;
  // `bezierTo` takes only the control points and the end, and begins where the node is, so each
  // round must first return to the start. `splineThrough` above has its first point in the list.
  gem.runAction(
    forever(sequence(positionAtOnce(start.x, start.y), bezierTo(2, first, second, end), delay(0.5))),
  );
  caption(page, 'bezierTo', -180, top - 170);
}

function addChanges(page: SceneNode) {
  const y = -980;
  // `rotateBy` makes two full turns and so ends at the angle where it began. `scaleTo` takes x and
  // y separately: -1 mirrors the icon, which passes through zero width on the way, and a single 1
  // restores both.
  const actions = {
    rotateTo: sequence(rotateTo(0.8, 90), delay(0.3), rotateTo(0.8, 350), delay(0.3)),
    rotateBy: sequence(rotateBy(1.5, 720, easeInOut), delay(0.5)),
    scaleTo: sequence(scaleTo(0.6, 1.3, 0.7), scaleTo(0.6, -1, 1), scaleTo(0.6, 1)),
    fadeTo: sequence(fadeOut(0.7), fadeIn(0.7)),
    together: together(sequence(moveTo(0.5, 280, y + 30), moveTo(0.5, 280, y)), rotateBy(1, 360)),
  };
  Object.entries(actions).forEach(([name, action], i) => {
    // The fifth icon is at -280 + 4 * 140 = 280, the x written into `together`. Since `moveTo`
    // uses absolute positions, moving that entry or changing the spacing means changing that
    // number too.
    const x = -280 + i * 140;
    picture(page, 'icon-rage', x, y).runAction(forever(action));
    caption(page, name, x, y - 80);
  });
}
