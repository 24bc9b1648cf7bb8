/*
 * Requests the player's exchange records when the panel loads and lists them when the response
 * arrives. The list is created and the responder registered before the request is sent, so that a
 * response finds both ready. Each response replaces the whole content of the list.
 */
import type { SceneNode, ScrollView } from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { KyUIViewType } from '../../framework/panels/KyUIViewType.ts';
import { KyUIZOrder } from '../../framework/panels/KyUIZOrder.ts';
import { ZbNetCommond } from '../../network/KyNetCommand.ts';
import type { PbCsGameExchangeRecordResMsg } from '../../network/schema/World.ts';
import { KyNetFishingSender } from '../messages/KyNetFishingSender.ts';
import { GridList } from '../widgets/GridList.ts';
import { ExchangeRecordRow, type RecordLine, ROW } from './ExchangeRecordRow.ts';

/**
 * If the response has more records, only the first 30 are shown.
 */
const MOST_ROWS = 30;

/** The player's last exchanges. */
export class TExchanegRecordLogic extends KyUILogic {
  static override readonly className: string = 'TExchanegRecordLogic';

  override UIID = KyUIIDDefine.FISHING_UITYPE_COMMON_EXCHANGE_RECORD;
  override nViewType = KyUIViewType.UI_VIEWTYPE_POPUP;
  override nZOrder = KyUIZOrder.FISHING_WORLDMAINPOP_MAIN_ZORDER;

  // set by the template
  scrollView!: ScrollView;
  emptyNode!: SceneNode;

  #list!: GridList<RecordLine>;

  override onLoad() {
    super.onLoad();
    this.#list = new GridList(this.scrollView, {
      columns: 1,
      ...ROW,
      makeCell: (node) => ExchangeRecordRow.build(node),
    });
    this.hear(ZbNetCommond.CS_MSG_GAME_EXCHANGE_RECORD, this.onRecordResponder);
    KyNetFishingSender.sendGameExchangeRecordReg();
  }

  onRecordResponder(_event: number, { record: records }: PbCsGameExchangeRecordResMsg) {
    // After a response exactly one of the two nodes is active, so the player sees either emptyNode
    // or the list. Until then, both keep the state they have from the template.
    this.emptyNode.active = records.length === 0;
    this.scrollView.node.active = records.length > 0;
    const lines = records.slice(0, MOST_ROWS);
    // Places 0, 2, 4 and so on are striped, so neighbouring rows look different.
    this.#list.show(lines.map((record, place) => ({ record, isStriped: place % 2 === 0 })));
  }

  onCloseHandler() {
    this.PlayBtnClickEffect();
    this.close();
  }
}
