import type { Component, Template } from '../../../engine/index.ts';
import { SceneNode } from '../../../engine/index.ts';

/**
 * Makes the template of a panel, a cell or an effect: a node with one component. `fill` adds the contents and sets the
 * fields that the component marks as "set by the template".
 */
export function template<Logic extends Component>(
  Kind: (new () => Logic) & { readonly className: string },
  fill: (logic: Logic) => void,
  options: Omit<Template, 'build'> = {},
): Template {
  return {
    ...options,
    build() {
      const node = new SceneNode(Kind.className);
      fill(node.addComponent(Kind));
      return node;
    },
  };
}
