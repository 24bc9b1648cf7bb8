import type { Component, ComponentClass } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';

/** Every room loads the templates of its effects before it opens. */
export const buildEffect = <Effect extends Component>(template: string, Kind: ComponentClass<Effect>) =>
  Ky.KyGameWorld.GetResourceComponent().GetPrefabByName(template)?.build().getComponent(Kind) as Effect;
