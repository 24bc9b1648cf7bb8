/** The one way to whoever hosts the game. */
export const KyPlatformUtils = {
  InitPlatfrom() {},

  /** Makes sure that the mini-game's resource pack is on the device, then starts the game scene. */
  PrepareWXRes() {},

  /** Tells the player why the mini-game can't go on, then leaves it. */
  LeaveAfter(_title: string, _content: string) {},

  SetClipboard(text: string) {
    navigator.clipboard?.writeText(text).catch((error) => console.warn('The text was not copied:', error));
  },
};
