import type { Component, ComponentClass } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';

/** Nothing when its template is not loaded. */
export const buildEffect = <Effect extends Component>(template: string, Kind: ComponentClass<Effect>) =>
  Ky.KyGameWorld.GetResourceComponent().GetPrefabByName(template)?.build().getComponent(Kind) ?? null;
