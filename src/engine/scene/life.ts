/** The life cycle of components: they are loaded, enabled, started, updated and destroyed here. */

import { attempt } from '../attempt.ts';
import { Component } from './Component.ts';
import type { SceneNode } from './SceneNode.ts';

/** Components with an `update`, in the order in which they became active. */
const updated = new Set<Component>();
let frame = 0;
let starting: Component[] = [];
let discarded: (SceneNode | Component)[] = [];

/** Called with every node that is deactivated, detached or destroyed. */
const deactivationListeners: ((node: SceneNode) => void)[] = [];
export const onNodeDeactivated = (listener: (node: SceneNode) => void) =>
  deactivationListeners.push(listener);

const hasUpdate = (component: Component) => component.update !== Component.prototype.update;

/**
 * Activates the components of a node and its active descendants, or just `only`. Calls every `onLoad` first, parents
 * before children, and then every `onEnable`.
 */
export function activate(node: SceneNode, only?: Component) {
  if (!node.active || !(node.parent?.isRunning || node.isRunning)) return;
  const components: Component[] = only ? [only] : [];
  if (!only) collect(node, components);
  for (const component of components) {
    if (component.life.loaded || !component.node.isRunning || !component.isValid) continue;
    component.life.loaded = true;
    component.onLoad();
  }
  for (const component of components) {
    const { life } = component;
    if (life.shown || !component.enabled || !component.node.isRunning || !component.isValid) continue;
    life.shown = true;
    if (!life.started) starting.push(component);
    if (hasUpdate(component)) updated.add(component);
    component.onEnable();
  }
}

function collect(node: SceneNode, components: Component[]) {
  node.isRunning = true;
  components.push(...node.components);
  for (const child of node.children) if (child.active) collect(child, components);
}

/** Deactivates a node and its descendants, or only one of its components. */
export function deactivate(node: SceneNode, only?: Component) {
  if (!node.isRunning) return;
  if (!only) {
    node.isRunning = false;
    for (const listener of deactivationListeners) listener(node);
  }
  for (const component of only ? [only] : [...node.components]) {
    if (!component.life.shown) continue;
    component.life.shown = false;
    updated.delete(component);
    attempt(component, component.onDisable);
  }
  if (!only) for (const child of [...node.children]) deactivate(child);
}

export function discard(thing: SceneNode | Component) {
  discarded.push(thing);
}

export const life = {
  /** Starts new components. If this creates further components, they start in the next frame. */
  start() {
    const due = starting;
    starting = [];
    for (const component of due) {
      // skips components that were deactivated before they could start
      if (!component.life.shown || component.life.started || !component.isValid) continue;
      component.life.started = true;
      attempt(component, component.start);
    }
  },

  update(dt: number) {
    frame++;
    for (const component of updated) {
      const { life } = component;
      // updates each component only once, even if it was deactivated and activated again during this loop
      if (!life.started || life.frame === frame) continue;
      life.frame = frame;
      attempt(component, component.update, dt);
    }
  },

  /** Calls `onDestroy` of all destroyed components. */
  destroy() {
    while (discarded.length > 0) {
      const gone = discarded;
      discarded = [];
      for (const thing of gone) callOnDestroy(thing);
    }
  },

  get count() {
    return updated.size;
  },
};

/** Calls `onDestroy` of a component, or of all components in a node and its descendants. */
function callOnDestroy(thing: SceneNode | Component) {
  if (thing instanceof Component) {
    if (thing.life.loaded) attempt(thing, thing.onDestroy);
    return;
  }
  thing.forEach((node) => {
    for (const component of node.components) {
      if (component.life.loaded) attempt(component, component.onDestroy);
    }
    node.freeLayer();
  });
}
