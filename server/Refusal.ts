/**
 * Thrown by handlers to refuse a request. When logging in or entering a room, the player sees `message`; otherwise, the
 * text for `code` in `KyMsgCode`, if there is one.
 */
export class Refusal extends Error {
  readonly code: number;

  constructor(code: number, message = '') {
    super(message);
    this.code = code;
  }
}
