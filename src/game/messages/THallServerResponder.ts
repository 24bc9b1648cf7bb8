/** Brings the player's goods up to date after purchases, gifts and exchanges. It hears of none yet. */
export class THallServerResponder {
  removeListeners() {}
}
