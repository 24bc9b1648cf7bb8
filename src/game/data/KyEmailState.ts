/** Messages use the same numbers. */
export enum KyEmailState {
  STATE_NEW,
  STATE_READ,
  /** What came with it is claimed. */
  STATE_ATTACHED,
}
