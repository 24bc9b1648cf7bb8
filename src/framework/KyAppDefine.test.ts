/*
 * Checks how the settings object takes over the operator's switch file and version file. All tests
 * change the one shared `KyAppDefine`, so its fields are copied when the module loads and written
 * back after each test, which keeps the tests independent of their order.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { setHost } from '../engine/index.ts';
import { EnumGameSys, KyAppDefine } from './KyAppDefine.ts';

/**
 * The copy is shallow. That is enough as long as tests assign new arrays and objects instead of
 * changing the existing ones.
 */
const untouched = { ...KyAppDefine };

// By default the three release addresses are equal, so distinct names are needed to see which one
// was chosen.
beforeEach(() => {
  KyAppDefine.gameInfoReleasehttpSvrArr = ['first', 'second', 'third'];
  KyAppDefine.gameInfohttpSvr = 'test';
});

afterEach(() => {
  Object.assign(KyAppDefine, untouched);
  setHost();
});

describe('the switch file', () => {
  it.each([null, {}, { switchParameter: { single: {} } }])(
    'changes nothing if its entry is missing: %j',
    (file) => {
      const before = { ...KyAppDefine };
      expect(KyAppDefine.initGameVerifyReleaseInfo(file)).toBe(false);
      expect({ ...KyAppDefine }).toEqual(before);
    },
  );

  it('applies the entry for this version, and keeps settings that the entry does not contain', () => {
    const file = {
      switchParameter: {
        single: { rank_show_num: 1 },
        double: { rank_show_num: 2, newplayer_guide_firecount: [30, 60, 90] as [number, number, number] },
      },
    };
    // The default `appVersionCodeControl` is 4, which is even, so `double` applies. The file has
    // no `rank_update_space`, so `nRankUpdateTime` keeps its default of 20.
    expect(KyAppDefine.initGameVerifyReleaseInfo(file)).toBe(true);
    expect(KyAppDefine).toMatchObject({
      nHegemonyRankListCount: 2,
      nLimitGuideSkill1Num: 30,
      nLimitGuideSkill2Num: 60,
      nLimitGuideGunShotNum: 90,
      nRankUpdateTime: 20,
      gameInfohttpSvr: 'test',
    });
    KyAppDefine.appVersionCodeControl = 5;
    KyAppDefine.initGameVerifyReleaseInfo(file);
    expect(KyAppDefine.nHegemonyRankListCount).toBe(1);
  });

  it("replaces the share cards, and finds the title by the card's index in the file", () => {
    const closed = { isOpen: false, shareId: 'a', URL: '' };
    const open = { isOpen: true, shareId: 'b', URL: '' };
    const file = { switchParameter: { double: {} }, shareCard: [closed, open] };
    // Applying the file twice shows that the cards are replaced and not appended. The closed card
    // at index 0 is dropped, but the open one still gets the title at index 1.
    KyAppDefine.initGameVerifyReleaseInfo(file);
    KyAppDefine.initGameVerifyReleaseInfo(file);
    expect(KyAppDefine.shareCardsArr).toEqual([open]);
    expect(KyAppDefine.shareCardTitlesArr).toEqual([
      '超火爆的战机游戏，最高10万倍炮，爆金翻倍，一炮成王者！',
    ]);
  });

  const { H5, Native } = EnumGameSys;
  it.each([
    { kind: 'web', sys: H5, entry: {}, server: 'test', review: true },
    { kind: 'wechat', sys: H5, entry: {}, server: 'third', review: true },
    { kind: 'wechat', sys: H5, entry: { serverIndex: 0 }, server: 'test', review: true },
    { kind: 'app', sys: Native, entry: { serverIndex_huawei: 1 }, server: 'third', review: false },
    { kind: 'app', sys: Native, entry: { serverIndex_huawei: 0 }, server: 'test', review: true },
  ] as const)('connects $kind with $entry to the $server server', ({ kind, sys, entry, server, review }) => {
    // With 0.8, the index is Math.round(2 * 0.8) = 2, hence 'third'. A missing `serverIndex` also
    // selects a release server, because only 0 keeps the current one.
    setHost({ kind, random: () => 0.8 });
    KyAppDefine.GameSys = sys;
    KyAppDefine.initGameVerifyReleaseInfo({
      switchParameter: { double: { ...entry, gameVerifyRelease: true } },
    });
    expect([KyAppDefine.gameInfohttpSvr, KyAppDefine.gameVerifyRelease]).toEqual([server, review]);
  });
});

it('uses the version of the shop that distributes the app', () => {
  const file = { app_version_main: 'main', app_version_huawei: 'huawei' };
  const version = (channel: string) => {
    KyAppDefine.GameChannel = channel;
    KyAppDefine.initGameVersionInfo(file);
    return KyAppDefine.app_version;
  };
  // The order matters: 'other' has no version in the file, so it keeps 'huawei' from the call
  // before.
  expect(['HW', 'other', 'GuanWang'].map(version)).toEqual(['huawei', 'huawei', 'main']);
});
