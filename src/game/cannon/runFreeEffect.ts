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
/** Actions of two rings that grow and fade. The second ring is half a cycle ahead of the first. */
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

/** Shows or hides growing rings of light, which mark a skill that is free. */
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
