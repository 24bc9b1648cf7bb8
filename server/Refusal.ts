/**
 * Thrown by handlers to refuse a request. The player sees the text for `code` in `KyMsgCode`, if there is one. If the
 * request was a login or the entry to a room, the player sees `message` instead.
 */
export class Refusal extends Error {
  readonly code: number;

  constructor(code: number, message = '') {
    super(message);
    this.code = code;
  }
}
