/** What the phone app, a shell round a web view, hands to the page that it shows. */
export interface PhoneShell {
  /** Calls a static method of the phone's own code. Android wants the descriptor of its types too. */
  call(
    className: string,
    method: string,
    descriptor: string,
    values: readonly (string | null)[],
  ): string | undefined;
}

/** Only in the phone app. */
export const phoneShell = () => (globalThis as { phoneShell?: PhoneShell }).phoneShell;
