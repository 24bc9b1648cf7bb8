import { Ky } from '../framework/Ky.ts';
import { KyBasePlatform } from './KyBasePlatform.ts';

/** The phone app. Most of its functions are called through `TsBridgeLogic` instead. */
export class KyLocalPlatform extends KyBasePlatform {
  override Login() {
    Ky.KyGameWorld.GetGameComponent().GetLoginManager().GuestAccountLogin();
  }

  override Share() {}
  override Buy() {}

  override GetTDString() {
    return '';
  }

  override IsInvitationShow = () => true;
  override IsShareBtnShow = () => false;
  override HasInviteGift = () => false;
}
