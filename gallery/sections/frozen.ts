/*
 * Shows target pictures under ice and plays the ice clips together, once when the page opens and
 * again at each click. The rows of `shells` drive everything: each makes a place with a body and,
 * where a template exists, a shell whose player is collected. A row without a template or player
 * still shows its body and adds nothing to the list.
 */
import { ClipPlayer, loader, Sprite, type Template } from '../../src/engine/index.ts';
import { KyAtlasCached } from '../../src/framework/resources/KyAtlasCached.ts';
import { BOSS_SCALE } from '../../src/game/targets/SingleFishInfo.ts';
import { add, button } from '../kit.ts';
import type { Section } from '../Section.ts';

const folder = '/resources/prefab/FishingRoom/KyRoomFrozenEff';
/**
 * `import.meta.glob` accepts only literal strings, so the path of `folder` is repeated here. The
 * two must stay equal: the keys are full paths, and a wrong one finds no template and leaves the
 * target without ice, with no error.
 */
const templates = import.meta.glob<Template>('/resources/prefab/FishingRoom/KyRoomFrozenEff/*.ts', {
  eager: true,
  import: 'default',
});

/**
 * Frozen targets. `type` selects the picture of the target. `name` selects the template of the ice:
 * `Fishing_fish_NAME_ele`.
 */
const shells: [name: string, type: string, x: number, y: number, scale: number, bossScale?: number][] = [
  ['107_1', '101', -290, -110, 0.8],
  ['107_1', '105', -170, -110, 0.8],
  ['207_1', '205', 20, -120, 0.7],
  ['ottery', 'lottery', 240, -110, 0.8],
  ['303_1', '303', -230, -320, 0.7],
  ['304', '304', 70, -320, 0.7],
  ['401', '401', 0, -560, 0.74, BOSS_SCALE],
  ['402', '402', -190, -800, 0.5, BOSS_SCALE],
  ['403', '403', 180, -800, 0.5, BOSS_SCALE],
  ['404', '404', 0, -1090, 0.5, BOSS_SCALE],
];

const section: Section = {
  name: 'frozen',
  title: 'Frozen targets',
  async build(page) {
    const paths = ['common_plane', 'boss_401', 'boss_402', 'boss_403', 'boss_404', 'bullet_skill_eff'];
    const atlases = await Promise.all(paths.map((path) => loader.load('atlas', `ZbImage/zaderuve_${path}`)));
    const frames = KyAtlasCached.mapSpriteFrames;
    // Spreading a map gives pairs of name and frame, so the atlases become one flat list.
    for (const [name, frame] of atlases.flatMap((atlas) => [...atlas.frames])) frames.set(name, frame);
    const players = shells.flatMap(([name, type, x, y, scale, bossScale = 1]) => {
      const place = add(page, x, y);
      place.scale = scale;
      const body = add(place, 0, 0);
      body.angle = 180;
      // `bossScale` and the half turn apply to the body alone, while the scale of `place` also
      // reaches the ice. For 401 the ice is drawn at 0.74 and the body at 0.74 times `BOSS_SCALE`.
      body.scale = bossScale;
      body.addComponent(new Sprite(frames.get(`fishing_fish_${type}_0`)));
      const full = `Fishing_fish_${name}_ele`;
      // Built anew for each row, so the two rows with `107_1` have separate shells and players.
      const shell = templates[`${folder}/${full}.ts`]?.build();
      const player = shell && place.addChild(shell).getComponent(ClipPlayer);
      // An empty list disappears in `flatMap`, so `players` holds only functions that can be
      // called. The clip has the same name as its template.
      return player ? [() => player.play(full)] : [];
    });
    const freeze = () => {
      for (const play of players) play();
    };
    button(page, 'Freeze', 250, -1090, { width: 170, click: freeze });
    freeze();
  },
};
export default section;
