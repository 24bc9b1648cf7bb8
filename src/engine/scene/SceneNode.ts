import { Container } from 'pixi.js';
import type { Action, RunningAction } from '../actions/Action.ts';
import { actions } from '../actions/actions.ts';
import { Emitter } from '../emitter.ts';
import type { Component, ComponentClass } from './Component.ts';
import { activate, deactivate, discard } from './life.ts';
import { type Box, type Point, toInner, toOuter } from './space.ts';

/** Distance that moves a node off the screen, at any scale. */
const FAR = 1e7;

/**
 * A node of the scene. Lengths are in design units, and y points up. Positions are measured from the parent's anchor
 * point. Angles are in degrees, clockwise.
 */
export class SceneNode {
  static readonly className: string = 'SceneNode';

  container = new Container();
  name: string;
  /** False as soon as the node is destroyed. */
  isValid = true;
  parent: SceneNode | null = null;
  readonly children: SceneNode[] = [];
  readonly components: Component[] = [];
  /** True while the node and all its ancestors are active and in the running scene. */
  isRunning = false;
  /** Returns true if the node's `Mask` hides a point, given in the node's coordinates. Null without a mask. */
  cutsOff: ((point: Point) => boolean) | null = null;

  #angle = 0;
  #opacity = 255;
  #color = 0xffffff;
  #active = true;
  #hidesByOpacity = false;
  #hidden = false;
  #isTransparent = false;
  #zIndex = 0;
  #width = 0;
  #height = 0;
  #anchorX = 0.5;
  #anchorY = 0.5;
  #events: Emitter | undefined;
  /** The renderer's objects that draw the node itself. The node's children are drawn over them. */
  readonly #views: Container[] = [];

  constructor(name = '') {
    this.name = name;
  }

  // position

  get x() {
    return this.container.x;
  }

  set x(x: number) {
    this.container.x = x;
  }

  get y() {
    return 0 - this.container.y;
  }

  set y(y: number) {
    this.container.y = 0 - y;
  }

  setPosition(x: number, y: number) {
    this.container.position.set(x, 0 - y);
  }

  get position(): Point {
    return { x: this.x, y: this.y };
  }

  get scaleX() {
    return this.container.scale.x;
  }

  set scaleX(scale: number) {
    this.container.scale.x = scale;
  }

  get scaleY() {
    return this.container.scale.y;
  }

  set scaleY(scale: number) {
    this.container.scale.y = scale;
  }

  /** Sets the scale of both axes. When read, returns only the horizontal scale. */
  get scale() {
    return this.scaleX;
  }

  set scale(scale: number) {
    this.container.scale.set(scale);
  }

  get angle() {
    return this.#angle;
  }

  set angle(angle: number) {
    this.#angle = angle;
    this.container.rotation = (angle * Math.PI) / 180;
  }

  /** From 0 to 255. Also applies to all descendants. */
  get opacity() {
    return this.#opacity;
  }

  set opacity(opacity: number) {
    this.#opacity = opacity;
    this.#updateVisibility();
  }

  get color() {
    return this.#color;
  }

  set color(color: number) {
    this.#color = color;
    for (const view of this.#views) view.tint = color;
  }

  // size

  get width() {
    return this.#width;
  }

  set width(width: number) {
    this.setSize(width, this.#height);
  }

  get height() {
    return this.#height;
  }

  set height(height: number) {
    this.setSize(this.#width, height);
  }

  setSize(width: number, height: number) {
    if (width === this.#width && height === this.#height) return;
    this.#width = width;
    this.#height = height;
    this.#boxChanged();
  }

  get anchorX() {
    return this.#anchorX;
  }

  get anchorY() {
    return this.#anchorY;
  }

  /** Sets which point of the node lies at its position: (0, 0) is the lower left corner, (1, 1) the upper right. */
  setAnchor(x: number, y: number) {
    if (x === this.#anchorX && y === this.#anchorY) return;
    this.#anchorX = x;
    this.#anchorY = y;
    this.#boxChanged();
  }

  #boxChanged() {
    for (const component of this.components) component.onBox();
    this.emit('box');
    this.parent?.emit('child-box', this);
  }

  /** The node's rectangle in its own coordinates. */
  get box(): Box {
    return {
      x: 0 - this.#anchorX * this.#width,
      y: 0 - this.#anchorY * this.#height,
      width: this.#width,
      height: this.#height,
    };
  }

  // converting points

  /** Converts a point to world coordinates, whose origin is the lower left corner of the screen. */
  toWorld(point: Point): Point {
    let result = point;
    for (let node: SceneNode | null = this; node; node = node.parent) result = toOuter(node, result);
    return result;
  }

  toLocal(point: Point): Point {
    return toInner(this, this.parent ? this.parent.toLocal(point) : point);
  }

  /** The smallest upright rectangle around the node, in world coordinates. */
  get worldBox(): Box {
    const { x, y, width, height } = this.box;
    const corners = [
      this.toWorld({ x, y }),
      this.toWorld({ x: x + width, y }),
      this.toWorld({ x, y: y + height }),
      this.toWorld({ x: x + width, y: y + height }),
    ];
    const left = Math.min(...corners.map((corner) => corner.x));
    const bottom = Math.min(...corners.map((corner) => corner.y));
    return {
      x: left,
      y: bottom,
      width: Math.max(...corners.map((corner) => corner.x)) - left,
      height: Math.max(...corners.map((corner) => corner.y)) - bottom,
    };
  }

  // tree

  get active() {
    return this.#active;
  }

  set active(active: boolean) {
    if (active === this.#active || !this.isValid) return;
    this.#active = active;
    this.#updateVisibility();
    if (active) activate(this);
    else deactivate(this);
    this.parent?.emit('child-box', this);
  }

  /** Set this for nodes that often appear and disappear, such as bullets. It saves time. */
  get hidesByOpacity() {
    return this.#hidesByOpacity;
  }

  set hidesByOpacity(hidesByOpacity: boolean) {
    this.#hidesByOpacity = hidesByOpacity;
    this.#updateVisibility();
  }

  /** True to make the node invisible without pausing its actions. */
  get hidden() {
    return this.#hidden;
  }

  set hidden(hidden: boolean) {
    this.#hidden = hidden;
    this.#updateVisibility();
  }

  #updateVisibility() {
    this.container.visible = this.#active || this.#hidesByOpacity;
    const isSeen = this.#active && !this.#hidden;
    const alpha = isSeen ? Math.min(Math.max(this.#opacity, 0), 255) / 255 : 0;
    this.container.alpha = alpha;
    if (this.#isTransparent === (alpha === 0)) return;
    this.#isTransparent = alpha === 0;
    // moves transparent nodes off the screen, so that the graphics card doesn't draw them
    this.container.pivot.x = this.#isTransparent ? FAR : 0;
  }

  /** True to make the node a PixiJS render group. This is faster for many children, or if they move together. */
  get isLayer() {
    return this.container.isRenderGroup;
  }

  set isLayer(isLayer: boolean) {
    this.container.isRenderGroup = isLayer;
  }

  /** Called when the node is destroyed. If it is a layer, frees the memory that the renderer uses for it. */
  freeLayer() {
    const { container } = this;
    if (!container.isRenderGroup) return;
    this.container = new Container({ children: [...container.children] });
    container.destroy();
  }

  /** False for nodes that are out of sight. They aren't drawn, but remain active. */
  get drawn() {
    return !this.container.culled;
  }

  set drawn(drawn: boolean) {
    if (drawn === this.drawn) return;
    this.container.culled = !drawn;
    this.forEach((node) => {
      for (const component of node.components) component.onDrawn(drawn);
    });
  }

  /** True while other nodes hide this one completely. It isn't drawn then. */
  get covered() {
    return !this.container.renderable;
  }

  set covered(covered: boolean) {
    if (covered !== this.covered) this.container.renderable = !covered;
  }

  /** Order among siblings. Nodes with higher values are on top. With equal values, the last added is on top. */
  get zIndex() {
    return this.#zIndex;
  }

  set zIndex(zIndex: number) {
    if (zIndex === this.#zIndex) return;
    this.#zIndex = zIndex;
    if (!this.parent) return;
    const { parent } = this;
    parent.children.splice(parent.children.indexOf(this), 1);
    parent.container.removeChild(this.container);
    parent.#insert(this);
  }

  #insert(child: SceneNode) {
    let index = this.children.length;
    while (index > 0 && this.children[index - 1].#zIndex > child.#zIndex) index--;
    this.children.splice(index, 0, child);
    this.container.addChildAt(child.container, this.#views.length + index);
  }

  /** Adds a child. Logs an error instead if the child already has a parent or was destroyed. */
  addChild<Child extends SceneNode>(child: Child, zIndex = child.zIndex): Child {
    if (child.parent || !child.isValid) {
      console.error(`The node "${child.name}" ${child.parent ? 'already has a parent' : 'was destroyed'}.`);
      return child;
    }
    child.#zIndex = zIndex;
    child.parent = this;
    this.#insert(child);
    activate(child);
    this.emit('child-box', child);
    return child;
  }

  /** Removes the node from its parent and stops its actions and timers. It can be added again. */
  detach() {
    const { parent } = this;
    if (!parent) return;
    deactivate(this);
    this.forEach((node) => {
      node.stopAllActions();
      for (const component of node.components) component.unscheduleAll();
    });
    const index = parent.children.indexOf(this);
    if (index >= 0) parent.children.splice(index, 1);
    parent.container.removeChild(this.container);
    this.parent = null;
    parent.emit('child-box', this);
  }

  destroyAllChildren() {
    for (const child of [...this.children]) child.destroy();
  }

  /** Removes the node at once. `onDestroy` is called at the end of the frame. */
  destroy() {
    if (!this.isValid) return;
    this.forEach((node) => {
      node.isValid = false;
      for (const component of node.components) component.isValid = false;
    });
    this.detach();
    discard(this);
  }

  /** Calls `visit` for the node and all its descendants, parents before children. */
  forEach(visit: (node: SceneNode) => void) {
    visit(this);
    for (const child of [...this.children]) child.forEach(visit);
  }

  /** Returns a child by its name, or a descendant by its path, for example "Background/Label". */
  find(path: string): SceneNode | null {
    let node: SceneNode | undefined = this;
    for (const name of path.split('/')) node = node?.children.find((child) => child.name === name);
    return node ?? null;
  }

  // components

  addComponent<Kind extends Component>(component: Kind | (new () => Kind)): Kind {
    const added = typeof component === 'function' ? new component() : component;
    added.node = this;
    this.components.push(added);
    added.onAdded();
    added.onSwitched();
    if (this.isRunning) activate(this, added);
    return added;
  }

  getComponent<Kind extends Component>(kind: ComponentClass<Kind> | string): Kind | null {
    const found = this.components.find((component) =>
      typeof kind === 'string' ? component.className === kind : component instanceof kind,
    );
    return (found as Kind | undefined) ?? null;
  }

  removeComponent(component: Component) {
    const index = this.components.indexOf(component);
    if (index < 0 || !component.isValid) return;
    component.enabled = false;
    component.unscheduleAll();
    component.isValid = false;
    this.components.splice(index, 1);
    discard(component);
  }

  componentSwitched(component: Component) {
    component.onSwitched();
    if (!this.isRunning) return;
    if (component.enabled) activate(this, component);
    else deactivate(this, component);
  }

  // the renderer's objects

  addView(view: Container) {
    if (this.#views.includes(view)) return;
    view.tint = this.#color;
    this.container.addChildAt(view, this.#views.length);
    this.#views.push(view);
  }

  removeView(view: Container) {
    const index = this.#views.indexOf(view);
    if (index < 0) return;
    this.#views.splice(index, 1);
    this.container.removeChild(view);
  }

  // actions

  runAction(action: Action): RunningAction {
    return actions.run(this, action);
  }

  stopAction(action: RunningAction) {
    action.stopped = true;
  }

  stopAllActions() {
    actions.stopAll(this);
  }

  // events: touches, "box" (size or anchor changed), "child-box" (a child was added, removed, resized, shown or hidden)

  get events() {
    this.#events ??= new Emitter();
    return this.#events;
  }

  on(name: string, handler: (...values: never[]) => void, owner?: unknown) {
    this.events.on(name, handler, owner);
  }

  off(name: string, handler?: (...values: never[]) => void, owner?: unknown) {
    this.#events?.off(name, handler, owner);
  }

  emit(name: string, ...values: unknown[]) {
    this.#events?.emit(name, ...values);
  }

  hasListener(name: string) {
    return this.#events?.has(name) ?? false;
  }
}
