import { KyModNamS } from '../framework/data/KyModNamS.ts';
import { Ky } from '../framework/Ky.ts';
import { KyGameUtils } from '../framework/log/KyGameUtils.ts';
import { type ClassName, type Draft, decodeMessage, encodeMessage, hasClass } from './schema/codec.ts';
import type { Messages } from './schema/World.ts';

/** Size of a frame's header in bytes: message id (4), sequence number (4) and user id (8). The body follows. */
export const HEADER_SIZE = 16;

export type Frame = Uint8Array<ArrayBuffer>;

const report = (line: string) => KyGameUtils.FishError('PBM', line);

/** Packs requests into frames, and reads the bodies of received messages. */
export const DuDoreingNewPBM = {
  /** Returns a frame that can be sent, or null if there is no message class with this name. */
  get_packet_buff<Name extends ClassName>(
    modulename: string,
    classname: Name,
    command: number,
    json: Draft<Messages[Name]>,
  ): Frame | null {
    if (!DuDoreingNewPBM.findClass(modulename, classname)) return null;
    const body = encodeMessage(classname, json, report);
    return body && DuDoreingNewPBM.packMsg(command, body);
  },

  /** Reads the body of a message. Returns null if there is no such message class, or if the body can't be read. */
  get_json<Name extends ClassName>(
    modulename: string,
    classname: Name,
    m_Serialized: Uint8Array,
  ): Messages[Name] | null {
    if (!DuDoreingNewPBM.findClass(modulename, classname)) return null;
    return decodeMessage(classname, m_Serialized, report);
  },

  /** Returns a factory for empty messages of this class. No code calls this yet. */
  getPbClass<Name extends ClassName>(modulename: string, classname: Name) {
    if (!DuDoreingNewPBM.findClass(modulename, classname)) return null;
    return { create: () => decodeMessage(classname, new Uint8Array()) as Messages[Name] };
  },

  packMsg(command: number, m_Serialized: Uint8Array): Frame {
    const player = Ky.KyGameWorld.GetDataComponent().GetDataModule(KyModNamS.MainPlayerData);
    const frame = new Uint8Array(HEADER_SIZE + m_Serialized.length);
    const header = new DataView(frame.buffer);
    header.setUint32(0, command);
    header.setUint32(4, 1);
    header.setBigUint64(8, BigInt(player?.UserID() || 0));
    frame.set(m_Serialized, HEADER_SIZE);
    return frame;
  },

  findClass(modulename: string, classname: string) {
    const isThere = modulename === 'ProtoMsg' && hasClass(classname);
    if (modulename !== 'ProtoMsg') report(`PBM Error: not find modulename:${modulename} ${classname}`);
    else if (!isThere) report(`PBM Error: not find class:${modulename} ${classname}`);
    return isThere;
  },
};
