/** Everything that is loaded while the game runs comes through here, in tests and in the gallery from elsewhere. */
export const files = {
  fetch: (address: string): Promise<Response> => fetch(address),
};

/** `total` is only known when the server tells it. */
export type Progress = (done: number, total: number) => void;

/** Reports while the file comes in, so that a slow line can be told from a dead one. */
export async function readFile(address: string, progress?: Progress): Promise<Blob> {
  const answer = await files.fetch(address);
  if (!answer.ok) throw new Error(`${address}: ${answer.status}`);
  if (!answer.body || !progress) return answer.blob();
  const reader = answer.body.getReader();
  const total = Number(answer.headers.get('content-length'));
  const parts: Uint8Array<ArrayBuffer>[] = [];
  let done = 0;
  for (let part = await reader.read(); !part.done; part = await reader.read()) {
    parts.push(part.value);
    done += part.value.length;
    progress(done, Math.max(done, total));
  }
  return new Blob(parts, { type: answer.headers.get('content-type') ?? '' });
}
