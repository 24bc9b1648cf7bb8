import { expect, test, vi } from 'vitest';
import { atlases } from '../../art/atlases.ts';
import { Button, type Clip, loader, type Template } from '../engine/index.ts';
import { blankFrame } from '../engine/pictures/testBench.ts';
import { KyAtlasCached } from '../framework/resources/KyAtlasCached.ts';
import { openPanelGame } from './widgets/testBench.ts';

const files = import.meta.glob<Template | (() => Clip)>('/resources/{prefab,LocalRes}/**/*.ts', {
  eager: true,
  import: 'default',
});

/** Smallest size at which a thumb still hits a button, in design units. */
const SMALLEST = { width: 72, height: 78 };

/** Registers empty pictures with the sizes of the real ones. */
function layOutPictures() {
  for (const [name, { width, height, bleed }] of Object.values(atlases).flatMap(Object.entries)) {
    KyAtlasCached.mapSpriteFrames.set(name, blankFrame(name, width, height, bleed));
  }
}

test('every button of every panel is large enough for a thumb', () => {
  openPanelGame();
  layOutPictures();
  vi.spyOn(loader, 'load').mockReturnValue(new Promise(() => {}));
  const slim: string[] = [];
  let buttons = 0;
  for (const [file, template] of Object.entries(files)) {
    if (typeof template === 'function') continue;
    template.build().forEach(({ name, width, height, components }) => {
      // skips buttons whose template sets no size: they cover the whole screen
      if (!width || !components.some((component) => component instanceof Button)) return;
      buttons++;
      if (width < SMALLEST.width || height < SMALLEST.height)
        slim.push(`${file}: ${name} ${width} x ${height}`);
    });
  }
  vi.restoreAllMocks();
  KyAtlasCached.mapSpriteFrames.clear();
  expect(slim).toEqual([]);
  expect(buttons).toBeGreaterThan(100);
});
