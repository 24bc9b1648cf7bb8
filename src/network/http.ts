import { userIdOf } from './schema/codec.ts';

/** Returns a query such as "a=1&b=2", with encoded values. */
export function queryOf(values: Record<string, string | number>) {
  return Object.entries(values)
    .map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
    .join('&');
}

/** Returns the JSON object in a response, or null. `JSON.parse` alone would round long user ids. */
export function readReply<Reply extends object>(text: string): Partial<Reply> | null {
  const exact = text.replace(/("uid"\s*:\s*)(\d+)/g, '$1"$2"');
  try {
    const reply = JSON.parse(exact, (key, value) =>
      key === 'uid' && typeof value === 'string' ? userIdOf(value) : value,
    );
    return typeof reply === 'object' ? reply : null;
  } catch {
    return null;
  }
}
