/*
 * Keeps one root node with three layers and moves it between scenes. `AttachUIAnchor` creates the
 * nodes on first use and hangs them under the given game root, and `DetachUIAnchor` takes them out
 * again but keeps them for the next attach. `GetAnchor` finds a layer only between the first
 * attach and `ReleaseUIAnchor`, and returns null otherwise.
 */
import { SceneNode } from '../../engine/index.ts';
import { KyGameUtils } from '../log/KyGameUtils.ts';
import { KyUIAnchor } from './KyUIAnchor.ts';

/** Z-order of the node that contains all panels. */
const UI_ROOT_ZORDER = 99;

/**
 * `GetAnchor` uses the enum value as an index into the array built from this list, so the order
 * here must match the enum's numeric values.
 */
const LAYERS = [KyUIAnchor.UI_ANCHOR_NORMAL, KyUIAnchor.UI_ANCHOR_FIXED, KyUIAnchor.UI_ANCHOR_POPUP];

/** The node that contains all panels, in three layers. */
export const KyUIRoot = {
  nodeRoot: null as SceneNode | null,
  anchorArr: [] as SceneNode[],

  /** Adds the layers to `gameRoot`. All panels open at the center of `gameRoot`. */
  AttachUIAnchor(gameRoot: SceneNode) {
    if (!KyUIRoot.nodeRoot) {
      const root = new SceneNode('KyUIRoot');
      KyUIRoot.nodeRoot = root;
      KyUIRoot.anchorArr = LAYERS.map((layer) => root.addChild(new SceneNode(KyUIAnchor[layer]), layer + 1));
      for (const layer of KyUIRoot.anchorArr) layer.isLayer = true;
    }
    const { nodeRoot, anchorArr } = KyUIRoot;
    const { parent } = nodeRoot;
    if (parent) {
      KyGameUtils.FishError(
        'Ky',
        `KyUIRoot AttachUIAnchor Error! child already added! parent:${parent.name}`,
      );
    }
    // Panels left in a layer are only reported; they stay there and move along to the new game
    // root.
    for (const layer of anchorArr) {
      if (layer.children.length === 0) continue;
      KyGameUtils.FishError(
        'Ky',
        `KyUIRoot AttachUIAnchor Error! the ui root's children is not null!:${layer.name}`,
      );
    }
    KyGameUtils.FishLog('Ky', `KyUIRoot AttachUIAnchor! GameRoot:${gameRoot.name}`);
    gameRoot.addChild(nodeRoot, UI_ROOT_ZORDER);
    nodeRoot.setPosition(0, 0);
  },

  DetachUIAnchor() {
    const { nodeRoot } = KyUIRoot;
    if (!nodeRoot?.parent) return;
    KyGameUtils.FishLog('Ky', `KyUIroot DetachUIAnchor ! From parent:${nodeRoot.parent.name}`);
    nodeRoot.detach();
  },

  GetAnchor: (anchor: KyUIAnchor): SceneNode | null => KyUIRoot.anchorArr[anchor] ?? null,

  /** Removes the layers. */
  ReleaseUIAnchor() {
    // Must come before the fields are cleared, because detaching reads `nodeRoot`.
    KyUIRoot.DetachUIAnchor();
    KyUIRoot.nodeRoot = null;
    KyUIRoot.anchorArr = [];
  },
};
