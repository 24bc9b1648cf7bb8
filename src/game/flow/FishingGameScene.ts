import { fitScreen, hasScreenShapeChanged } from '../../app/fitScreen.ts';
import { addLaunchPicture } from '../../app/launchPicture.ts';
import { isAtLogin } from '../../app/login/enterLoadingView.ts';
import { Component, Pin, type SceneNode } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { addDriftingClouds, hover } from '../hall/skyMotion.ts';
import { edge } from '../widgets/frames/index.ts';
import { ScreenLayer } from '../widgets/frames/ScreenLayer.ts';
import { hasSplash, splash } from '../widgets/splash.ts';
import { DuDoreingRootLogic } from './DuDoreingRootLogic.ts';

/** The hall, the rooms and their loading screens. Each covers the whole screen. */
const FULL_SCREEN_PANELS = [
  KyUIIDDefine.FISHING_UITYPE_WORLDLOADING,
  KyUIIDDefine.FISHING_UITYPE_WORLD_BG,
  KyUIIDDefine.FISHING_UITYPE_ROOM_LOADING,
  KyUIIDDefine.FISHING_UITYPE_ROOM_ROOTNODE,
];

/** Shows a picture while no full-screen panel is open, for example during the login. */
class Backdrop extends Component {
  static override readonly className: string = 'Backdrop';

  #loadingPicture: SceneNode | null = null;

  constructor(readonly launch: SceneNode) {
    super();
  }

  override update() {
    const panels = Ky.KyGameWorld.GetUIComponent().mapUILogic;
    const isCovered = FULL_SCREEN_PANELS.some((cover) => panels.has(cover));
    if (isCovered && !this.#loadingPicture && hasSplash()) {
      this.#loadingPicture = edge(this.node, 0, 0, 'between');
      splash(this.#loadingPicture);
    }
    const isBetween = this.#loadingPicture !== null && !isAtLogin();
    this.launch.drawn = !isCovered && !isBetween;
    if (this.#loadingPicture) this.#loadingPicture.drawn = !isCovered && isBetween;
  }
}

/** Adapts the game when the proportions of the screen change. Waits until all panels that can't adapt are closed. */
class ScreenWatch extends Component {
  static override readonly className: string = 'ScreenWatch';

  override update() {
    if (!hasScreenShapeChanged()) return;
    const panels = [...Ky.KyGameWorld.GetUIComponent().mapUILogic.values()];
    if (panels.every((panel) => panel.getComponent(ScreenLayer)?.isFluid)) fitScreen();
  }
}

/** Creates the scene that contains the whole game, from the login on. */
export const loadFishingGameScene = async () => (scene: SceneNode) => {
  fitScreen();
  scene.addComponent(new Pin({ left: 0, right: 0, top: 0, bottom: 0 }));
  scene.addComponent(ScreenWatch);
  const canvas = edge(scene, 0, 0, 'Canvas');
  // the launch picture stays visible, and its clouds and plane begin to move
  const { sky, plane } = addLaunchPicture(canvas);
  addDriftingClouds(sky);
  hover(plane);
  edge(scene, 0, 0, 'backdrop').addComponent(new Backdrop(canvas));

  const root = edge(scene, 0, 0, 'FishingRoot');
  const logic = new DuDoreingRootLogic();
  logic.layout_ui = edge(root, 0, 0, 'layout_ui');
  root.addComponent(logic);
};
