/*
 * Checks how data modules register themselves and how the local storage module combines its memory
 * with the device's storage. Each test gets a new registry and event bus through a stub of
 * `Ky.KyGameWorld`, which the modules read on every call. The device's storage isn't cleared
 * between tests, so they use different keys.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { SceneNode, storage } from '../../engine/index.ts';
import { KyEventComponent } from '../events/KyEventComponent.ts';
import { Ky } from '../Ky.ts';
import { KyDataBasicModule } from './KyDataBasicModule.ts';
import { KyDataComponent } from './KyDataComponent.ts';
import { KyLocalStorageDataModule } from './KyLocalStorageDataModule.ts';
import { KyModNamS } from './KyModNamS.ts';

const error = vi.spyOn(console, 'error').mockImplementation(() => {});

let registry: KyDataComponent;

class Mail extends KyDataBasicModule {
  static override readonly className = 'KyMailSystemDataModule';
}

beforeEach(() => {
  registry = new KyDataComponent();
  const events = new KyEventComponent();
  // The stub has just the two getters that the base class calls, hence the cast.
  Ky.KyGameWorld = {
    GetDataComponent: () => registry,
    GetEventComponent: () => events,
  } as unknown as typeof Ky.KyGameWorld;
  error.mockClear();
});

describe('data modules', () => {
  it('are found by class name or by a name of their own, and the first module keeps the name', () => {
    // The registry reduces a name like "node<class>" to the class, so this module and the one
    // without a node compete for one name.
    const first = new SceneNode('node').addComponent(Mail);
    first.onLoad();
    const second = new Mail();
    second.onLoad();
    expect(registry.GetDataModule(KyModNamS.MailSystemData)).toBe(first);
    // Only registering and removing shorten a name. A lookup takes it as it is, so the long form
    // finds nothing.
    expect(registry.GetDataModule('node<KyMailSystemDataModule>')).toBeNull();
    // destroying the second module also removes the first one, because both have the same name
    second.onDestroy();
    expect(registry.GetDataModule(KyModNamS.MailSystemData)).toBeNull();

    const named = new Mail();
    // Must come before `onLoad`, which registers the module under the name it has at that moment.
    named.SetName('TActivityDataModule');
    named.onLoad();
    expect(registry.GetDataModule(KyModNamS.ActivityData)).toBe(named);
  });
});

describe('KyLocalStorageDataModule', () => {
  /** Simulates a restart: the memory is empty, but the device still has its saved values. */
  const restart = () => new KyLocalStorageDataModule();

  it('keeps values in memory, and saves settings on the device as strings', () => {
    const data = restart();
    data.SetLocalData('mark', 5);
    data.SetLocalData('setting', false, true);
    expect([data.GetLocalData('mark'), data.GetGlobalLocalData('setting')]).toEqual([5, false]);
    expect(storage.get('Ky_Global_setting')).toBe('false');

    const later = restart();
    // The first read finds nothing on the device and returns null, but remembers "". The second
    // read gets that "" from memory.
    expect([later.GetLocalData('mark', true), later.GetLocalData('mark', true)]).toEqual([null, '']);
    // A read that doesn't ask the device returns null without remembering anything, so the next
    // one can still fetch the saved text.
    expect([later.GetLocalData('setting'), later.GetLocalData('setting', true)]).toEqual([null, 'false']);
    // Changes the memory only. The device still holds "false", but a value in memory wins even
    // when fetching is allowed.
    later.SetLocalData('setting', 7);
    expect(later.GetLocalData('setting', true)).toBe(7);
    // Saving null deletes the key from the device instead of writing the text "null".
    later.SetLocalData('setting', null, true);
    expect(restart().GetLocalData('setting', true)).toBeNull();
  });

  it('keeps the values of different players apart', () => {
    const data = restart();
    // No player module is registered yet, so the user id falls back to 0 and the key ends in
    // `sign0`.
    data.SetLocalData('sign', 'nobody', true, true);
    registry.RegisterDataModule(KyModNamS.MainPlayerData, { UserID: () => 10086 });
    // The key now ends in 10086, so the value stored under 0 isn't found, neither in memory nor on
    // the device.
    expect(data.GetLocalData('sign', true, true)).toBeNull();
    data.SetLocalData('sign', 'somebody', true, true);
    expect([storage.get('Ky_Global_sign0'), storage.get('Ky_Global_sign10086')]).toEqual([
      'nobody',
      'somebody',
    ]);
  });
});
