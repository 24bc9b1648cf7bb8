/** Runs the framework on a page of the gallery, with panels to test it and a connection that can be interrupted. */

import { loadGamePackage } from '../src/app/gamePackage.ts';
import { KyGameApp } from '../src/app/KyGameApp.ts';
import { files, registerTemplates, type SceneNode, type Template, TextBox } from '../src/engine/index.ts';
import { KyModNamS } from '../src/framework/data/KyModNamS.ts';
import { KyUIIDDefine } from '../src/framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../src/framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../src/framework/panels/KyUIViewType.ts';
import { attachPanels } from '../src/game/widgets/attachPanels.ts';
import {
  group,
  pageFrame,
  picture,
  rowFrame,
  template,
  windowFrame,
} from '../src/game/widgets/frames/index.ts';

/** The game's application without launch picture and login. */
export class Framework extends KyGameApp {
  ui!: SceneNode;
  /** Called when panels can be opened. */
  ready!: () => void;
  /** Id of the player. */
  user = 0;

  override async onLoad() {
    this.InitGameApp();
    this.GetDataComponent().RegisterDataModule(KyModNamS.MainPlayerData, { UserID: () => this.user });
    const channel = this.GetNetWorkComponent().GetChannel();
    channel.CloseSocket = () => console.log('The socket is closed.');
    await loadGamePackage();
    registerTemplates(trials);
    attachPanels(this.ui);
    const resources = this.GetResourceComponent();
    resources.InitResourceComponent();
    // panels can be opened when both configuration files are loaded
    const look = () => {
      if (resources.GetPrefabConfigLoadNum() < 2) return;
      this.unschedule(look);
      this.ready();
    };
    this.schedule(look);
  }
}

type ConnectionState = 'open' | 'held' | 'refused';
let state: ConnectionState = 'open';
let waiting: (() => void)[] = [];
const load = files.fetch;

files.fetch = async (address) => {
  if (state === 'refused') return new Response('', { status: 503 });
  if (state === 'held') await new Promise<void>((resolve) => waiting.push(resolve));
  return load(address);
};

/**
 * Simulates a bad connection for all files that the game requests. In the state "held", requests wait until the state
 * is "open" again. In the state "refused", they fail.
 */
export const connection = {
  get state() {
    return state;
  },

  set state(next: ConnectionState) {
    state = next;
    if (next !== 'open') return;
    for (const go of waiting) go();
    waiting = [];
  },
};

const { UI_VIEWTYPE_NORMAL, UI_VIEWTYPE_POPUP } = KyUIViewType;

class TrialPanel extends KyUILogic {
  static override readonly className: string = 'TrialPanel';
}

/** Returns the template of a pop-up window. `move` shifts the window, so that two of them can be seen at once. */
const popup = (UIID: KyUIIDDefine, title: string, move: number) =>
  template(TrialPanel, (panel) => {
    Object.assign(panel, { UIID, nViewType: UI_VIEWTYPE_POPUP, nZOrder: 4 });
    const window = windowFrame(panel, title, 340, {
      width: 460,
      wings: move > 0,
      close: [panel, 'close'],
    });
    window.node.setPosition(move, move);
    picture(window.page, 'field', 0, -130, { width: 360, height: 72 }).node.addComponent(
      new TextBox({ placeholder: 'type something' }),
    );
  });

/** Template of a full-screen panel. Its z-order is very high, to test that pop-ups cover it nevertheless. */
const page = template(
  TrialPanel,
  (panel) => {
    Object.assign(panel, { UIID: KyUIIDDefine.FISHING_UITYPE_COMMON_BAG, nViewType: UI_VIEWTYPE_NORMAL });
    panel.nZOrder = 9999;
    const frame = pageFrame(panel, '仓库', { back: [panel, 'close'] });
    for (let row = 0; row < 8; row++) {
      rowFrame(group(frame.page, 0, -66 - row * 96), 670, 84, row === 2 ? 'card-chosen' : 'card');
    }
  },
  { atlases: ['ZbImage/zaderuve_common_ui'] },
);

/** Test templates. Each replaces the game's template with the same path. */
const trials: Record<string, Template> = {
  'prefab/FishingWorld/TVipNode': popup(KyUIIDDefine.FISHING_UITYPE_VIP_INFO, '甲', 0),
  'prefab/FishingWorld/TStarRankNode': popup(KyUIIDDefine.FISHING_UITYPE_WORLD_START, '乙', 60),
  'prefab/FishingWorld/TBagNode': page,
};
