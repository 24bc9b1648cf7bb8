import {
  fadeOut,
  fadeTo,
  forever,
  opacityAtOnce,
  type Point,
  type SceneNode,
  scaleAtOnce,
  scaleTo,
  sequence,
  together,
} from '../../engine/index.ts';
import { picture } from '../widgets/frames/index.ts';

const NAMES = ['freeEff', 'freeEff1'];
/** One ring runs out at once, the other is halfway when the first one starts. */
const first = forever(
  sequence(scaleAtOnce(0.9), opacityAtOnce(255), together(scaleTo(2.5, 1.6), fadeOut(2.5))),
);
const second = sequence(
  scaleAtOnce(1.3),
  opacityAtOnce(127),
  forever(
    sequence(
      together(fadeOut(1.25), scaleTo(1.25, 1.6)),
      scaleAtOnce(0.9),
      opacityAtOnce(255),
      together(fadeTo(1.25, 127), scaleTo(1.25, 1.3)),
    ),
  ),
);

/** Rings of light that run out from a place for as long as something costs nothing. */
export function runFreeEffect(parent: SceneNode, { x, y }: Point, isOn: boolean) {
  const rings = NAMES.map((name) => {
    const known = parent.children.find((child) => child.name === name);
    if (known) return known;
    const { node } = picture(parent, 'zaderuve_room_ui_skill_FreeEff', x, y, { blend: 'add' });
    node.name = name;
    return node;
  });
  for (const [i, ring] of rings.entries()) {
    ring.stopAllActions();
    ring.active = isOn;
    if (isOn) ring.runAction(i === 0 ? first : second);
  }
}
