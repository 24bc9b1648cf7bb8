import { existsSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { atlases } from '../../art/atlases.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import { panelTemplates } from '../../src/framework/panels/panelTemplates.ts';
import { SHOP_TYPE } from '../../src/game/data/TDicShopVo.ts';
import { listFiles } from '../../tools/content/listFiles.ts';
import rooms from './dicJson/room.json' with { type: 'json' };
import shop from './dicJson/shop.json' with { type: 'json' };
import groups from './KyPlistConfig.json' with { type: 'json' };
import templates from './KyPrefabConfig.json' with { type: 'json' };

/** Atlases that the configuration lists but the build doesn't make. They belong to templates that are never opened. */
const UNUSED = [
  'LocalRes/LocalImage/fishing_world_ui_security_center',
  'image/world/worldLoginDailyReward/Fishing_world_ui_welfare',
];
interface Template {
  prefabPath: string;
  plistArr?: string[];
  animationClipArr?: string[];
}

test('the configuration lists each template once, a group of atlases for each room, and only existing atlases', () => {
  const entries = Object.values<Template>(templates);
  const paths = entries.map(({ prefabPath }) => prefabPath);
  expect(paths.filter((path, place) => paths.indexOf(path) !== place)).toEqual([]);
  const hall = 'fishing_world_ui_plist';
  expect(Object.keys(groups)).toEqual([hall, ...rooms.ROOMCONFIG.map(({ ROOM_TYPE }) => `room${ROOM_TYPE}`)]);
  for (const { pathArr } of Object.values(groups)) {
    // each group lists this atlas twice, so the game loads and releases it twice
    expect(pathArr.filter((path) => path === 'ZbImage/zaderuve_item_icon')).toHaveLength(2);
  }
  const named = [...entries, ...Object.values(groups)].flatMap((entry) =>
    'pathArr' in entry ? entry.pathArr : (entry.plistArr ?? []),
  );
  expect([...new Set(named)].filter((path) => !(path in atlases)).sort()).toEqual(UNUSED);
});

test('the data of each panel has a type in GamePanels.ts', () => {
  const known = readFileSync('src/game/core/GamePanels.ts', 'utf8');
  const unknown = listFiles('src/game').filter((file) => {
    const text = readFileSync(`src/game/${file}`, 'utf8');
    const [, id] = /^ {2}override UIID = KyUIIDDefine\.(\w+)/m.exec(text) ?? [];
    return id && /^ {2}override InitUIData\([^)]/m.test(text) && !known.includes(`[Panel.${id}]`);
  });
  expect(unknown).toEqual([]);
});

test('every panel has a template at the configured path', () => {
  const files = listFiles('src').filter((file) => /(?<!\.test)\.ts$/.test(file));
  const ids = files.flatMap((file) =>
    Array.from(
      readFileSync(`src/${file}`, 'utf8').matchAll(/^ {2}override UIID = KyUIIDDefine\.(\w+)/gm),
      ([, id]) => id as keyof typeof KyUIIDDefine,
    ),
  );
  expect(ids.length).toBeGreaterThan(0);
  const lost = ids.filter((id) => {
    const { prefabPath } =
      (templates as Record<string, Template>)[panelTemplates[KyUIIDDefine[id]] ?? ''] ?? {};
    return !existsSync(`resources/${prefabPath}.ts`);
  });
  expect(lost).toEqual([]);
});

test('the shop shows every pack in shop.json, and each has a picture', () => {
  const packs = (type: SHOP_TYPE) =>
    shop.products
      .filter(({ stype }) => stype === type)
      .sort((one, other) => (one.order ?? 0) - (other.order ?? 0));
  const [coins, diamonds] = [packs(SHOP_TYPE.COIN), packs(SHOP_TYPE.DIAMONDS)];
  // The shop shows six diamond packs. Pack 20 isn't among them: only players who lack diamonds for a purchase see it.
  expect(diamonds.splice(6).map(({ id }) => id)).toEqual([20]);
  // the gift window has room for four packs
  expect(packs(SHOP_TYPE.PREFERENTIAL).length).toBeLessThanOrEqual(4);
  const pictures = [
    ...coins.map(({ index }) => `shop_coin_${index}`),
    ...diamonds.map(({ index }) => `shop_diamonds_${index}`),
  ];
  expect(Object.keys(atlases['ZbImage/TShop'])).toEqual(expect.arrayContaining(pictures));
});
