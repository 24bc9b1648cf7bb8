/*
 * Draws a still scene of a background, a plane and shots, and plays explosions over it when a
 * button is pressed. The atlases are loaded first and put into the shared map
 * `KyAtlasCached.mapSpriteFrames`, because the sprites look up their frames by name at the moment
 * they are made. Each click builds fresh nodes from a template, and a node is destroyed when its
 * clip finishes, so clicks may overlap without sharing state.
 */
import bossShine from '../../resources/EffectRes/FightPlane_Boss_Bomb/FightPlane_Boss_Bomb.ts';
import bossBomb from '../../resources/EffectRes/FightPlane_Boss_Bomb/FightPlane_Boss_Bomb_Plane.ts';
import plane from '../../resources/EffectRes/FightPlane_plane/Plane/room_gun_normal.ts';
import explosion from '../../resources/prefab/AnimationNode/Boss_Explosion.ts';
import { ClipPlayer, loader, type SceneNode, Sprite, type Template } from '../../src/engine/index.ts';
import { KyAtlasCached } from '../../src/framework/resources/KyAtlasCached.ts';
import { add, button } from '../kit.ts';
import type { Section } from '../Section.ts';

const ATLASES = [
  'ZbImage/fishing_room_bg_1',
  'ZbImage/zaderuve_self_zaderuve',
  'ZbImage/zaderuve_shot_boom',
  ...[401, 402, 403, 404].map((boss) => `ZbImage/zaderuve_boss_${boss}`),
  'EffectRes/Boss_Explosion/bossExplosionAtlas',
  'EffectRes/FightPlane_Boss_Bomb/bossBombAtlas',
  'EffectRes/FightPlane_plane/Plane/zaderuve_normal_gun_eff',
];
const SHOTS = ['1_1', '1_2', '1_3', '5_1', '6_1'];

const section: Section = {
  name: 'battle',
  title: 'Plane, shots and explosions',
  async build(page) {
    const frames = KyAtlasCached.mapSpriteFrames;
    // The atlases load in parallel but are registered in the order of `ATLASES`, so when two
    // contain the same frame name, the later one wins.
    for (const atlas of await Promise.all(ATLASES.map((path) => loader.load('atlas', path)))) {
      for (const [name, frame] of atlas.frames) frames.set(name, frame);
    }
    // light effects look right only in front of a room's background
    add(page, 0, -740).addComponent(new Sprite(frames.get('fishing_room_bg_1')));
    page.addChild(plane.build()).setPosition(0, -960);
    SHOTS.forEach((shot, i) => {
      const node = add(page, (i - 2) * 130, -800);
      // The first digit decides the size: `5_1` is drawn at 0.7, and `1_3` at full size.
      node.scale = Number(shot[0]) > 1 ? 0.7 : 1;
      node.addComponent(new Sprite(frames.get(`zaderuve_shot_${shot}`)));
    });
    button(page, 'Target', -270, -1130, { click: () => play(page, explosion, 'BossExplosion1') });
    [401, 402, 403, 404].forEach((type, i) => {
      // The centres are at -110, 10, 130 and 250, so buttons 110 wide keep a gap of 10.
      button(page, `${type}`, -110 + i * 120, -1130, { width: 110, click: () => blowUp(page, type) });
    });
  },
};
export default section;

function blowUp(page: SceneNode, type: number) {
  const bomb = play(page, bossBomb, 'FightPlane_Boss_Bomb_Plane');
  // The bomb template is shared by the four bosses, so the picture inside its `hull` is replaced
  // on each new copy: type 402 shows `fishing_fish_402_0`. If the node is not found, the clip
  // still plays with the template's own picture.
  const picture = bomb.find('hull')?.children[0];
  const sprite = picture?.getComponent(Sprite);
  if (picture) picture.angle = 180;
  if (sprite) sprite.frame = KyAtlasCached.GetSpriteFrame(`fishing_fish_${type}_0`);
  play(page, bossShine, 'FightPlane_Boss_Bomb1');
}

/** Plays a clip once, then removes its node. */
function play(page: SceneNode, template: Template, clip: string) {
  const node = page.addChild(template.build());
  node.setPosition(0, -430);
  const player = node.getComponent(ClipPlayer) ?? node.children[0].getComponent(ClipPlayer);
  // The listener is added before the clip starts, so the end cannot be missed.
  player?.events.on('finished', () => node.destroy());
  player?.play(clip);
  return node;
}
