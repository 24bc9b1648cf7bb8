import { userIdOf } from './schema/codec.ts';

/** "a=1&b=2", every value encoded. */
export function queryOf(values: Record<string, string | number>) {
  return Object.entries(values)
    .map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
    .join('&');
}

/** The JSON object in a reply, or null. A plain JSON reader would round a long user id. */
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
