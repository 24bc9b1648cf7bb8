/** The protocol uses the same numbers. */
export enum KyEmailState {
  STATE_NEW,
  STATE_READ,
  /** The attachments are claimed. */
  STATE_ATTACHED,
}
