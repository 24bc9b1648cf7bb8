/*
 * Checks the light over a hit target, first without loaded effects and then with them. `shine`
 * builds a picture, starts its light, and returns a function that advances the world and reads the
 * light's state. The order matters, because a picture chooses its effect when it is constructed.
 */
import { afterEach, expect, it, vi } from 'vitest';
import highLight from '../../../resources/effect/HighLight.json' with { type: 'json' };
import { loader, Sprite, world } from '../../engine/index.ts';
import { ShaderHelper } from '../widgets/ShaderHelper.ts';
import { FishPicture } from './FishPicture.ts';

const error = vi.spyOn(console, 'error').mockImplementation(() => {});

afterEach(() => {
  world.root.destroyAllChildren();
  world.step(0);
  // The effects are static, so without this reset they would also change the pictures of later
  // tests.
  ShaderHelper.effectAssets = undefined;
});

function shine() {
  const picture = world.root.addChild(new FishPicture('target'));
  const light = picture.find('light');
  const sprite = light?.getComponent(Sprite) as Sprite;
  const after = (seconds: number) => {
    world.step(seconds);
    return [sprite.filled, light?.opacity];
  };
  picture.SetShining(true);
  return { picture, sprite, after };
}

it('flashes after each hit; in the phone app, a band of light crosses the picture instead', async () => {
  const flash = shine();
  expect([flash.sprite.kind, flash.after(0.1)]).toEqual(['simple', [1, 172.5]]);
  new FishPicture('').addComponent(new ShaderHelper()).SetProgramByName('HighLight');
  expect(error.mock.lastCall?.[0]).toContain('SetProgramByName with wrong Name : HighLight');

  vi.spyOn(loader, 'loadFolder').mockResolvedValue({ HighLight: highLight });
  await ShaderHelper.LoadEffects();
  const band = shine();
  const half = highLight.seconds / 2;
  expect([band.sprite.kind, band.after(half), band.after(1)]).toEqual(['glint', [0.5, 255], [1, 255]]);
  // The band has already reached its end at 1. A new hit must start it again, so half its time
  // gives 0.5 once more.
  band.picture.SetShining(true);
  expect(band.after(half)).toEqual([0.5, 255]);
});
