import { Ky } from '../framework/Ky.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';
import { KyBasePlatform } from './KyBasePlatform.ts';

/** False inside a portal, which offers these functions itself. */
const withoutPortal = () => !KyAppDefine.bH5PlatFrom;

/** The game as a web page. */
export class KyPlatformWeb extends KyBasePlatform {
  override Login() {
    const manager = Ky.KyGameWorld.GetGameComponent().GetLoginManager();
    manager.SetScheme(this.GetQueryString('urlScheme'));
    manager.GuestAccountLogin();
  }

  /** Uses the old copy command, because browsers allow `navigator.clipboard` only on HTTPS pages. */
  override SetClipboard(text: string) {
    const give = (event: ClipboardEvent) => {
      event.clipboardData?.setData('text/plain', text);
      event.preventDefault();
    };
    // iOS before 18.4 copies without selected text only if the page cancels the event `beforecopy`
    const allow = (event: Event) => event.preventDefault();
    document.addEventListener('beforecopy', allow);
    document.addEventListener('copy', give);
    const isCopied = document.execCommand('copy');
    document.removeEventListener('copy', give);
    document.removeEventListener('beforecopy', allow);
    // other hosts show their own message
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
