import type { Component, Template } from '../../../engine/index.ts';
import { SceneNode } from '../../../engine/index.ts';

/**
 * The template of a panel, cell or effect: a node with one component, to which `fill` adds the rest. It binds the
 * component's fields too.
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
