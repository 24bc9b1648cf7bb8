import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky, type ShowMessageBox } from '../../framework/Ky.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { sendEvent } from '../core/sendEvent.ts';
import type { MessageBoxData } from './DuDoreingCommonBoxLogic.ts';
import { KyCommonMessageBoxInfo } from './KyCommonMessageBoxInfo.ts';

const KyUIWorldShowCommonPopBox: ShowMessageBox = (
  content,
  okCallback,
  btnNum,
  nDelayTime,
  okBtnLabel,
  cancelBtnLabel,
) => {
  const cancelCallback = typeof btnNum === 'function' ? btnNum : null;
  const kind =
    cancelCallback || btnNum === 2
      ? KyCommonMessageBoxInfo.TYPE_SURE_CANCEL
      : KyCommonMessageBoxInfo.TYPE_SURE;
  const data: MessageBoxData = [
    content,
    kind,
    nDelayTime,
    okCallback,
    cancelCallback,
    okBtnLabel,
    cancelBtnLabel,
  ];
  sendEvent(KyEventType.EVENT_UI_SHOW_VIEW, KyUIIDDefine.FISHING_UITYPE_COMMON_COMMONBOX, data);
};

/** Opens the message box. Other files call it as `Ky.KyUIWorldShowCommonPopBox`. */
export const DuDoreingCommonBox = { KyUIWorldShowCommonPopBox };

Ky.KyUIWorldShowCommonPopBox = KyUIWorldShowCommonPopBox;
