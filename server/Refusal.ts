/**
 * Thrown by handlers to refuse a request. The client shows the text that `KyMsgCode` has for the code, or nothing if
 * there is none.
 */
export class Refusal extends Error {
  readonly code: number;

  constructor(code: number, message = '') {
    super(message);
    this.code = code;
  }
}
