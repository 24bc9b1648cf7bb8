/** The framework alive on a page of the gallery, with panels to try it on and a line that can be cut. */

import { loadGamePackage } from '../src/app/gamePackage.ts';
import { KyGameApp } from '../src/app/KyGameApp.ts';
import { files, registerTemplates, type SceneNode, type Template, TextBox } from '../src/engine/index.ts';
import { KyUIIDDefine } from '../src/framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../src/framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../src/framework/panels/KyUIViewType.ts';
import { attachPanels } from '../src/game/core/attachPanels.ts';
import { picture, template, text, windowFrame } from '../src/game/widgets/frames/index.ts';

/** The application on a scene of its own, without launch picture and login. */
export class Framework extends KyGameApp {
  ui!: SceneNode;
  /** Settled when panels can open. */
  ready!: () => void;

  override async onLoad() {
    this.InitGameApp();
    const channel = this.GetNetWorkComponent().GetChannel();
    channel.CloseSocket = () => console.log('The socket is closed.');
    await loadGamePackage();
    registerTemplates(trials);
    attachPanels(this.ui);
    this.GetResourceComponent().InitResourceComponent();
    this.ready();
  }
}

type Line = 'open' | 'held' | 'refused';
let state: Line = 'open';
let waiting: (() => void)[] = [];
const load = files.fetch;

files.fetch = async (address) => {
  if (state === 'refused') return new Response('', { status: 503 });
  if (state === 'held') await new Promise<void>((resolve) => waiting.push(resolve));
  return load(address);
};

/** What becomes of files that are asked for. Held ones come when the line is open again. */
export const line = {
  get state() {
    return state;
  },

  set state(next: Line) {
    state = next;
    if (next !== 'open') return;
    for (const go of waiting) go();
    waiting = [];
  },
};

/** A window with a text box. It needs pictures that can be held back where the configuration names some. */
function trial(
  id: KyUIIDDefine,
  title: string,
  nViewType: KyUIViewType,
  nZOrder: number,
  x: number,
): Template {
  class TrialPanel extends KyUILogic {
    static override readonly className: string = 'TrialPanel';
    override UIID = id;
    override nViewType = nViewType;
    override nZOrder = nZOrder;

    close() {
      this.DelayHideView(() => this.sendRemove());
    }
  }
  return template(TrialPanel, (panel) => {
    const window = windowFrame(panel, title, 340, { width: 460, close: [panel, 'close'] });
    window.node.setPosition(x, x);
    text(window.page, `${KyUIViewType[nViewType].slice(12)}, z ${nZOrder}`, 0, -50, 'minor');
    picture(window.page, 'field', 0, -130, { width: 360, height: 72 }).node.addComponent(
      new TextBox({ placeholder: 'type something' }),
    );
  });
}

const { UI_VIEWTYPE_NORMAL, UI_VIEWTYPE_POPUP } = KyUIViewType;

/** Under names of the configuration, whatever the game itself has there. */
const trials: Record<string, Template> = {
  'prefab/FishingWorld/TVipNode': trial(KyUIIDDefine.FISHING_UITYPE_VIP_INFO, '甲', UI_VIEWTYPE_POPUP, 4, 0),
  'prefab/FishingWorld/TStarRankNode': trial(
    KyUIIDDefine.FISHING_UITYPE_WORLD_START,
    '乙',
    UI_VIEWTYPE_POPUP,
    4,
    60,
  ),
  'prefab/FishingWorld/TBagNode': trial(
    KyUIIDDefine.FISHING_UITYPE_COMMON_BAG,
    '丙',
    UI_VIEWTYPE_NORMAL,
    9999,
    -60,
  ),
};
