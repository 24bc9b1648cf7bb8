import { expect, test } from 'vitest';
import { atlases } from '../../art/atlases.ts';
import groups from './KyPlistConfig.json' with { type: 'json' };
import templates from './KyPrefabConfig.json' with { type: 'json' };

/** Atlases that belong only to templates that are never opened. */
const UNUSED = [
  'LocalRes/LocalImage/fishing_world_ui_security_center',
  'image/world/worldLoginDailyReward/Fishing_world_ui_welfare',
];
interface Template {
  prefabPath: string;
  plistArr?: string[];
  animationClipArr?: string[];
}

test('the configuration names all templates and groups, and every atlas it names is built', () => {
  const entries = Object.values<Template>(templates);
  expect(entries).toHaveLength(135);
  expect(new Set(entries.map(({ prefabPath }) => prefabPath)).size).toBe(135);
  expect(entries.filter((entry) => entry.plistArr || entry.animationClipArr)).toHaveLength(48);

  expect(Object.keys(groups)).toEqual([
    'fishing_world_ui_plist',
    'room1',
    'room2',
    'room3',
    'room4',
    'room1000',
  ]);
  for (const { pathArr } of Object.values(groups)) {
    // on purpose: loading a group takes two references, releasing it gives both back
    expect(pathArr.filter((path) => path === 'ZbImage/zaderuve_item_icon')).toHaveLength(2);
  }
  const named = [...entries, ...Object.values(groups)].flatMap((entry) =>
    'pathArr' in entry ? entry.pathArr : (entry.plistArr ?? []),
  );
  expect([...new Set(named)].filter((path) => !(path in atlases)).sort()).toEqual(UNUSED);
});
