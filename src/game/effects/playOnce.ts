import type { ClipPlayer, SceneNode } from '../../engine/index.ts';

/** Shows an effect while its clip plays once. Then hides it and calls `over`. */
export function playOnce(effect: SceneNode, player: ClipPlayer, clip: string, over: () => void) {
  effect.active = true;
  player.events.off('finished');
  player.events.once('finished', () => {
    effect.active = false;
    over();
  });
  player.play(clip, { mode: 'once' });
}
