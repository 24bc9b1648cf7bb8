/** Thrown by handlers to refuse a request. If `KyMsgCode` has a text for the code, the player sees this text. */
export class Refusal extends Error {
  readonly code: number;

  constructor(code: number, message = '') {
    super(message);
    this.code = code;
  }
}
