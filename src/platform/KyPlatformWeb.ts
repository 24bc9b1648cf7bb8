import { Ky } from '../framework/Ky.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';
import { KyBasePlatform } from './KyBasePlatform.ts';

/** A portal around the page brings these things itself. */
const withoutPortal = () => !KyAppDefine.bH5PlatFrom;

/** A page in the browser. */
export class KyPlatformWeb extends KyBasePlatform {
  override Login() {
    const manager = Ky.KyGameWorld.GetGameComponent().GetLoginManager();
    manager.SetScheme(this.GetQueryString('urlScheme'));
    manager.GuestAccountLogin();
  }

  /** By the copy command, which also works on a page without encryption, where the browser hides its clipboard. */
  override SetClipboard(text: string) {
    const give = (event: ClipboardEvent) => {
      event.clipboardData?.setData('text/plain', text);
      event.preventDefault();
    };
    // Nothing is selected: iPhones before iOS 18.4 then copy only for a page that answers their question before.
    const allow = (event: Event) => event.preventDefault();
    document.addEventListener('beforecopy', allow);
    document.addEventListener('copy', give);
    const isCopied = document.execCommand('copy');
    document.removeEventListener('copy', give);
    document.removeEventListener('beforecopy', allow);
    // other hosts say so themselves
    if (isCopied) Ky.KyUIWorldShowCommonTips('复制成功');
  }

  override GetTDString() {
    return `qv-h5${KyAppDefine.nH5GameDefine}`;
  }

  override IsADRewardShow = withoutPortal;
  override IsInvitationShow = withoutPortal;
  override IsTKPShow = withoutPortal;
  override IsConnectServiceShow = withoutPortal;
  override IsWelfareMoneyBtnShow = withoutPortal;
  override IsShareBtnShow = withoutPortal;
  override IsShowIndulgeTips = withoutPortal;
  override HasInviteGift = withoutPortal;
}
