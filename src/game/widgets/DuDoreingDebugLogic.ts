import {
  Component,
  Label,
  phoneShell,
  SceneNode,
  type ScrollView,
  type Template,
} from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { EnumGameSys, KyAppDefine } from '../../framework/KyAppDefine.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyTableViewUtils } from './KyTableViewUtils.ts';

const GAP = 8;
const CONTENT = { width: 1440, height: 3010 };

/** Log viewer for developers, in test builds of the phone app. Tapping a line shows it in full. */
export class DuDoreingDebugLogic extends Component {
  static override readonly className: string = 'DuDoreingDebugLogic';

  // set by the template
  prefabItem!: Template;
  bgView!: SceneNode;
  detailNode!: SceneNode;
  scrollView!: ScrollView;
  labelDetail!: Label;

  readonly tableViewUtils = new KyTableViewUtils();

  override start() {
    this.node.active = KyAppDefine.GameSys === EnumGameSys.Native && !KyAppDefine.bGameModelRelease;
    if (!this.node.active) return;
    this.tableViewUtils.Init([], this.scrollView, this.prefabItem, GAP);
    this.scrollView.content.setSize(CONTENT.width, CONTENT.height);
    Ky.notification.on('clickDetail', this.SetDetailLabel, this);
  }

  override onDestroy() {
    Ky.notification.off('clickDetail', this.SetDetailLabel, this);
  }

  SetDetailLabel(text: string) {
    this.labelDetail.text = text;
  }

  OnClickDebug() {
    this.node.active = false;
  }

  OnClickLog() {
    for (const part of [this.bgView, this.detailNode, this.scrollView.node]) part.active = !part.active;
    this.ResetScrollViewShow();
    this.scrollView.scrollToEnd();
  }

  ResetScrollViewShow() {
    const lines = phoneShell()?.logLines?.();
    if (lines) this.tableViewUtils.ResetItemData([...lines]);
    else KyGameUtils.FishError('Ky', 'this phone app keeps no log');
  }

  /** No code calls this yet. */
  GetOneLabelNode() {
    const node = new SceneNode('line');
    node.setAnchor(0, 1);
    node.addComponent(new Label('', { size: 20 }));
    return node;
  }
}
