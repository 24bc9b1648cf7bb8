/** Thrown by handlers to refuse a request. The player sees the code's text in `KyMsgCode`, if it has one. */
export class Refusal extends Error {
  readonly code: number;

  constructor(code: number, message = '') {
    super(message);
    this.code = code;
  }
}
