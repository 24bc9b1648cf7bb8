import { KyComponent } from '../KyComponent.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';
import type { DataModules } from './KyModNamS.ts';

/** Returns "class" for a name like "node<class>". Other names are returned unchanged. */
function classNameIn(strModuleName: string) {
  if (!strModuleName.includes('>')) return strModuleName;
  return strModuleName.slice(strModuleName.lastIndexOf('<') + 1, strModuleName.lastIndexOf('>'));
}

/** The registry in which data modules are found by name. */
export class KyDataComponent extends KyComponent {
  static override readonly className: string = 'KyDataComponent';

  readonly mapDataModule = new Map<string, object>();

  InitDataComponent() {}

  /** Registers a module. Does nothing and returns false if another module already has this name. */
  RegisterDataModule(strModuleName: string, dataModule: object) {
    const name = classNameIn(strModuleName);
    if (this.mapDataModule.has(name)) {
      KyGameUtils.FishLog('Ky', `${name} 已注入component`);
      return false;
    }
    this.mapDataModule.set(name, dataModule);
    return true;
  }

  RemoveDataModule(strModuleName: string) {
    const name = classNameIn(strModuleName);
    if (this.mapDataModule.delete(name)) KyGameUtils.FishLog('Ky', `remove dataModule ${name}`);
    else KyGameUtils.FishError('Ky', `remove Error ${name}`);
  }

  GetDataModule<Name extends keyof DataModules>(strModuleName: Name): DataModules[Name];
  GetDataModule(strModuleName: string): object | null;
  GetDataModule(strModuleName: string) {
    const dataModule = this.mapDataModule.get(strModuleName);
    if (!dataModule) KyGameUtils.FishError('Ky', `${strModuleName}未注入`);
    return dataModule ?? null;
  }

  override onDestroy() {
    KyGameUtils.FishError('Ky', '数据component销毁');
  }
}
