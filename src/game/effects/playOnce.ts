import type { ClipPlayer, SceneNode } from '../../engine/index.ts';

/** Shows an effect for as long as a clip takes. */
export function playOnce(effect: SceneNode, player: ClipPlayer, clip: string, over: () => void) {
  effect.active = true;
  player.events.off('finished');
  player.events.once('finished', () => {
    effect.active = false;
    over();
  });
  player.play(clip, { mode: 'once' });
}
