import { Ky } from '../framework/Ky.ts';
import { KyAppDefine } from '../framework/KyAppDefine.ts';
import { KyBasePlatform } from './KyBasePlatform.ts';

/** False if the page is embedded in a game portal. Portals have their own adverts, invitations and customer service. */
const withoutPortal = () => !KyAppDefine.bH5PlatFrom;

/** Adapter for the web page. */
export class KyPlatformWeb extends KyBasePlatform {
  override Login() {
    const manager = Ky.KyGameWorld.GetGameComponent().GetLoginManager();
    manager.SetScheme(this.GetQueryString('urlScheme'));
    manager.GuestAccountLogin();
  }

  /** Copies a text. Uses the old copy command, because browsers allow `navigator.clipboard` only on HTTPS pages. */
  override SetClipboard(text: string) {
    const give = (event: ClipboardEvent) => {
      event.clipboardData?.setData('text/plain', text);
      event.preventDefault();
    };
    // before iOS 18.4, copying without selected text works only if the page cancels the event `beforecopy`
    const allow = (event: Event) => event.preventDefault();
    document.addEventListener('beforecopy', allow);
    document.addEventListener('copy', give);
    const isCopied = document.execCommand('copy');
    document.removeEventListener('copy', give);
    document.removeEventListener('beforecopy', allow);
    // only the web page needs this message, because other hosts show their own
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
