/**
 * Thrown by a handler that refuses a request. The core answers with the code, which needs a text in `KyMsgCode`:
 * otherwise the player sees nothing.
 */
export class Refusal extends Error {
  readonly code: number;

  constructor(code: number, message = '') {
    super(message);
    this.code = code;
  }
}
