import { afterEach, expect, it, vi } from 'vitest';
import { type Frame, Label, SceneNode, world } from '../../engine/index.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { KyLabelAtlasSplitWithPoint } from '../shelf/KyLabelAtlasSplitWithPoint.ts';
import { LabelChangeWithAction } from '../shelf/LabelChangeWithAction.ts';
import { DuDoreingUISpriteNum } from './DuDoreingUISpriteNum.ts';
import { KySpriteNumAlignType } from './KySpriteNumAlignType.ts';

afterEach(() => {
  world.root.destroyAllChildren();
  world.step(0);
});

function label(text: string) {
  const node = world.root.addChild(new SceneNode());
  return node.addComponent(new Label(text));
}

/** Returns the texts that a label shows within three seconds, one after the other. */
function roll(shown: Label) {
  const texts = [shown.text];
  for (let i = 0; i < 30; i++) {
    world.step(0.1001);
    if (shown.text !== texts.at(-1)) texts.push(shown.text);
  }
  return texts;
}

it.each([
  ['0', 1000, false, '0 91 182 273 364 455 546 637 728 819 1000'],
  ['1000', 0, true, '1000 910 820 730 640 550 460 370 280 190 100 0'],
  ['1000', 0, false, '0'],
  ['5', 0, true, '5 4 3 2 1 0'],
  ['0', 5, false, '0 1 2 3 4 5'],
  ['7', 7, true, '7'],
  ['?', 7, true, '?'],
  ['7', '?', true, '?'],
])('counts from %s to %s', (from, to, down, texts) => {
  const shown = label(from);
  const rolling = shown.node.addComponent(new LabelChangeWithAction());
  rolling.label = shown;
  rolling.Init('', 11, 0.1, down);
  rolling.SetChangeString(to);
  expect(roll(shown)).toEqual(texts.split(' '));
  expect(rolling.isChanggingAction).toBe(false);
});

it('groups digits in threes, even while counting', () => {
  const shown = label('');
  const grouped = shown.node.addComponent(new KyLabelAtlasSplitWithPoint());
  const groupsOf = (text: string) => {
    grouped.SetString(text);
    return shown.text;
  };
  expect(groupsOf('1234')).toBe('1234');
  grouped.Init(',', 0.1, 2);
  expect(['123', '1234', '123456', '1234567'].map(groupsOf)).toEqual([
    '123',
    '1,234',
    '123,456',
    '1,234,567',
  ]);
  expect(grouped.GetString()).toBe('1234567');
  grouped.SetString(0);
  grouped.SetChangeString(3000);
  expect(roll(shown)).toEqual(['0', '1,500', '3,000']);
  grouped.SetChangeString(20);
  expect(shown.text).toBe('20');
});

it('draws a number with one picture for each digit', () => {
  const asked = vi.spyOn(KyAtlasCached, 'GetSpriteFrame').mockReturnValue(null as never as Frame);
  const number = new DuDoreingUISpriteNum('num');
  const places = () => number.spriteNumCellArr.filter(({ strNum }) => strNum).map(({ pos }) => pos.x);
  expect(places()).toEqual([0]);
  number.SetShowNum(123);
  expect([places(), asked.mock.lastCall]).toEqual([[-16, 0, 16], ['num_3']]);
  number.SetShowAlign(KySpriteNumAlignType.ALIGN_RIGHT);
  number.SetShowNum(12);
  expect(places()).toEqual([-24, -8]);
  number.SetShowAlign(KySpriteNumAlignType.AlIGN_LEFT);
  number.SetScale(2);
  number.SetShowNum(123456789012);
  expect([places().length, places()[0], number.scaleX, number.scaleY]).toEqual([11, 8, 320 / 176, 2]);
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  number.SetShowNum(Number.NaN);
  expect(number.strContentNum).toBe('123456789012');
  number.SetShowNum(-4);
  expect([number.strContentNum, number.scaleX, error.mock.calls.length]).toEqual(['0', 2, 2]);
});
