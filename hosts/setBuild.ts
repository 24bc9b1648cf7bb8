/**
 * Changes the game's build settings to the values in an address, as in "?GameChannel=GuanWang&bDebugChooseNet=true".
 * Call this before the game's first script.
 */
export function setBuild(search: string, scope: object = globalThis) {
  Object.defineProperty(scope, 'KyAppDefine', {
    configurable: true,
    set(settings: Record<string, unknown>) {
      Object.defineProperty(scope, 'KyAppDefine', { value: settings, writable: true });
      for (const [name, text] of new URLSearchParams(search)) {
        if (name in settings) settings[name] = likeBefore(settings[name], text);
      }
    },
  });
}

function likeBefore(value: unknown, text: string) {
  if (typeof value === 'boolean') return text === 'true';
  return typeof value === 'number' ? Number(text) : text;
}
