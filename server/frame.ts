import { userIdOf } from '../src/network/schema/codec.ts';
import type { UserId } from '../src/network/schema/World.ts';

const HEADER_LENGTH = 16;

/** One WebSocket message: a header of 16 bytes, then the body. */
export interface Frame {
  id: number;
  /** User id that the sender claims to have. Never trust it. */
  uid: UserId;
  body: Uint8Array;
}

export function packFrame({ id, uid, body }: Frame): Uint8Array {
  const bytes = new Uint8Array(HEADER_LENGTH + body.length);
  const view = new DataView(bytes.buffer);
  view.setUint32(0, id);
  view.setUint32(4, 1);
  view.setBigUint64(8, BigInt(uid));
  bytes.set(body, HEADER_LENGTH);
  return bytes;
}

/** Returns undefined if the message is too short for a header. */
export function readFrame(bytes: Uint8Array): Frame | undefined {
  if (bytes.length < HEADER_LENGTH) return undefined;
  const view = new DataView(bytes.buffer, bytes.byteOffset, HEADER_LENGTH);
  return {
    id: view.getUint32(0),
    uid: userIdOf(view.getBigUint64(8).toString()),
    body: bytes.subarray(HEADER_LENGTH),
  };
}
