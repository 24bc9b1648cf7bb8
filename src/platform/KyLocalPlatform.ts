import { Ky } from '../framework/Ky.ts';
import { KyBasePlatform } from './KyBasePlatform.ts';

/** Adapter for the phone app. The game calls most functions of the phone through `TsBridgeLogic` instead. */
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
