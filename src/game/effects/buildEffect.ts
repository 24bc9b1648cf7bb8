import type { Component, ComponentClass } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';

/** Builds an effect from its template. Returns null if the template isn't loaded. */
export const buildEffect = <Effect extends Component>(template: string, Kind: ComponentClass<Effect>) =>
  Ky.KyGameWorld.GetResourceComponent().GetPrefabByName(template)?.build().getComponent(Kind) ?? null;
