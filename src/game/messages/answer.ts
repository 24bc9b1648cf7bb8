import { DuDoreingNewPBM } from '../../network/DuDoreingNewPBM.ts';
import type { ClassName } from '../../network/schema/codec.ts';
import type { Messages } from '../../network/schema/World.ts';

/** Takes the body of a message. */
export type Answer = (serialized: Uint8Array) => void;

/** Reads a body for a handler. One that can't be read was reported, and nothing happens. */
export function answer<Name extends ClassName>(
  className: Name,
  handle: (message: Messages[Name]) => void,
): Answer {
  return (serialized) => {
    const message = DuDoreingNewPBM.get_json('ProtoMsg', className, serialized);
    if (message) handle(message);
  };
}
