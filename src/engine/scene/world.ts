import { actions } from '../actions/actions.ts';
import { life } from './life.ts';
import { SceneNode } from './SceneNode.ts';
import { timers } from './timers.ts';

/** The root of all nodes. Its origin is the lower left corner of the screen. */
const root = new SceneNode('world');
root.setAnchor(0, 0);
root.isRunning = true;

/** Creates the nodes of a scene. `scene` is as large as the screen, with its origin at the lower left corner. */
type SceneMaker = (scene: SceneNode) => void;

const scenes = new Map<string, () => Promise<SceneMaker>>();
let scene: SceneNode | undefined;

/** Functions that `step` calls in each frame. */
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

  /** Adds a scene. `load` loads its files and returns the function that creates its nodes. */
  addScene(name: string, load: () => Promise<SceneMaker>) {
    scenes.set(name, load);
  },

  /** Loads the files of a scene, then calls `answer`. If loading has failed, `answer` receives the error. */
  preloadScene(name: string, answer: (error?: unknown) => void) {
    const load = scenes.get(name);
    if (!load) throw new Error(`There is no scene "${name}".`);
    load().then(() => answer(), answer);
  },

  /** Replaces the current scene. Nodes passed to `keepAcrossScenes` stay. */
  async loadScene(name: string) {
    const make = await scenes.get(name)?.();
    if (!make) throw new Error(`There is no scene "${name}".`);
    scene?.destroy();
    scene = new SceneNode(name);
    scene.setAnchor(0, 0);
    scene.setSize(root.width, root.height);
    // builds the whole tree before its components load
    make(scene);
    root.addChild(scene);
  },

  /** Moves a node out of its scene. The node and its components, actions and timers survive a change of scenes. */
  keepAcrossScenes(node: SceneNode) {
    const { parent } = node;
    if (!parent || parent === root) return;
    parent.children.splice(parent.children.indexOf(node), 1);
    node.parent = root;
    root.children.push(node);
    root.container.addChild(node.container);
  },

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
