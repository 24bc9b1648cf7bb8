import { actions } from '../actions/actions.ts';
import { life } from './life.ts';
import { SceneNode } from './SceneNode.ts';
import { timers } from './timers.ts';

/** Above everything; its origin is the screen's bottom-left corner. */
const root = new SceneNode('world');
root.setAnchor(0, 0);
root.isRunning = true;

/** Makes the nodes of a scene. The scene's node is the screen's size, its origin the bottom-left corner. */
type SceneMaker = (scene: SceneNode) => void;

const scenes = new Map<string, () => Promise<SceneMaker>>();
let scene: SceneNode | undefined;

/** What else has a share of the frame, before destruction (clips) and before drawing (layouts). */
const clips: ((dt: number) => void)[] = [];
const beforeDrawing: (() => void)[] = [];
let draw: () => void = () => {};

export const world = {
  root,

  get scene() {
    return scene;
  },

  onClips: (step: (dt: number) => void) => clips.push(step),
  onBeforeDrawing: (step: () => void) => beforeDrawing.push(step),

  set draw(drawing: () => void) {
    draw = drawing;
  },

  /** `load` brings what the scene needs; it is asked again each time until the scene is shown. */
  addScene(name: string, load: () => Promise<SceneMaker>) {
    scenes.set(name, load);
  },

  /** Answers once, with the error if there was one. */
  preloadScene(name: string, answer: (error?: unknown) => void) {
    const load = scenes.get(name);
    if (!load) throw new Error(`There is no scene "${name}".`);
    load().then(() => answer(), answer);
  },

  /** Replaces the present scene. What `keep` was told of goes on undisturbed. */
  async loadScene(name: string) {
    const make = await scenes.get(name)?.();
    if (!make) throw new Error(`There is no scene "${name}".`);
    scene?.destroy();
    scene = new SceneNode(name);
    scene.setAnchor(0, 0);
    scene.setSize(root.width, root.height);
    // the tree is complete before its components load
    make(scene);
    root.addChild(scene);
  },

  /** Takes a node out of its scene, so that it outlives it with its components, actions and timers. */
  keepAcrossScenes(node: SceneNode) {
    const { parent } = node;
    if (!parent || parent === root) return;
    parent.children.splice(parent.children.indexOf(node), 1);
    node.parent = root;
    root.children.push(node);
    root.container.addChild(node.container);
  },

  /** One whole frame. */
  step(dt: number) {
    life.start();
    life.update(dt);
    timers.step(dt);
    actions.step(dt);
    for (const step of clips) step(dt);
    life.destroy();
    for (const step of beforeDrawing) step();
    draw();
  },
};
