/** States of a mail. The server's messages use the same numbers. */
export enum KyEmailState {
  STATE_NEW,
  STATE_READ,
  /** The player has claimed the attachments. */
  STATE_ATTACHED,
}
