import { Reader, Writer } from 'protobufjs/minimal.js';
import { classes, type Messages, type UserId } from './World.ts';

export type ClassName = keyof Messages;

/** A message to be sent, or a part of it. Each field can be missing or null. */
export type Draft<T> = T extends Uint8Array | string | number | boolean
  ? T
  : T extends (infer Entry)[]
    ? Draft<Entry>[]
    : { [Key in keyof T]?: Draft<NonNullable<T[Key]>> | null };

/** Called with a line for the log if a value can't be written or a body can't be read. */
type Report = (line: string) => void;

interface Field {
  number: number;
  /** Type of the field, as described at `classes` in World.ts. */
  kind: string;
  name: string;
  list: boolean;
  optional: boolean;
}

type Fields = Record<string, unknown>;

const parsedFields = new Map<string, Field[]>();

function fieldsOf(className: string): Field[] | undefined {
  const fields = parsedFields.get(className);
  if (fields || !Object.hasOwn(classes, className)) return fields;
  const text = classes[className as ClassName];
  const parsed = text
    ? text.split(',').map((entry) => {
        const [number, kind, name] = entry.split(' ');
        const [, plain, mark] = /^(\w+)(\W?)$/.exec(kind) as RegExpExecArray;
        return { number: Number(number), kind: plain, name, list: mark === '*', optional: mark === '?' };
      })
    : [];
  parsedFields.set(className, parsed);
  return parsed;
}

export const hasClass = (className: string): className is ClassName => fieldsOf(className) !== undefined;

/**
 * Returns a user id as a number, or as text if a number would lose digits. Equal ids always have the same type, so
 * `===` can compare them.
 */
export function userIdOf(digits: string): UserId {
  const number = Number(digits);
  return Number.isSafeInteger(number) ? number : digits;
}

function isWhole(value: unknown, lowest: bigint, highest: bigint) {
  if (typeof value === 'string' ? !/^-?\d+$/.test(value) : !Number.isInteger(value)) return false;
  const exact = BigInt(value as string | number);
  return exact >= lowest && exact <= highest;
}

const fits: Record<string, (value: unknown) => boolean> = {
  n: (value) => isWhole(value, -(2n ** 63n), 2n ** 63n - 1n),
  // user ids from 2^53 on must be texts, because a number can't hold all their digits
  u: (value) => isWhole(value, 0n, typeof value === 'number' ? 2n ** 53n - 1n : 2n ** 64n - 1n),
  t: (value) => typeof value === 'string',
  f: (value) => typeof value === 'boolean',
  y: (value) => value instanceof Uint8Array,
};

function writeValue(writer: Writer, { kind, number }: Field, value: unknown, report: Report) {
  if (kind === 'n') writer.uint32(number << 3).int64(value as number);
  else if (kind === 'u') writer.uint32(number << 3).uint64(value as number);
  else if (kind === 'f') writer.uint32(number << 3).bool(value as boolean);
  else {
    writer.uint32((number << 3) | 2);
    if (kind === 't') writer.string(value as string);
    else if (kind === 'y') writer.bytes(value as Uint8Array);
    else {
      writer.fork();
      writeRecord(writer, kind, value as Fields, report);
      writer.ldelim();
    }
  }
}

function writeRecord(writer: Writer, className: string, record: Fields, report: Report) {
  for (const field of fieldsOf(className) as Field[]) {
    const value = record[field.name];
    if (value === undefined || value === null) continue;
    if (field.list && !Array.isArray(value)) {
      report(`${className}.${field.name}: left out, because it is not a list`);
      continue;
    }
    const fitting = fits[field.kind] ?? ((entry) => typeof entry === 'object' && entry !== null);
    for (const entry of field.list ? (value as unknown[]) : [value]) {
      if (fitting(entry)) writeValue(writer, field, entry, report);
      else report(`${className}.${field.name}: left out a value of the wrong type`);
    }
  }
}

function readValue(reader: Reader, kind: string): unknown {
  if (kind === 'n') {
    const { high, low } = reader.int64();
    return high * 2 ** 32 + (low >>> 0);
  }
  if (kind === 'u') return userIdOf(reader.uint64().toString());
  if (kind === 'f') return reader.bool();
  if (kind === 't') return reader.string();
  // copied, because the view that `reader.bytes()` returns would keep the whole message in memory
  if (kind === 'y') return new Uint8Array(reader.bytes());
  return readRecord(new Reader(reader.bytes()), kind);
}

const emptyValues: Record<string, unknown> = { n: 0, u: 0, t: '', f: false };

function emptyValue({ kind, list, optional }: Field) {
  if (list) return [];
  if (kind === 'y') return new Uint8Array();
  return optional ? null : (emptyValues[kind] ?? null);
}

function readRecord(reader: Reader, className: string): Fields {
  const fields = fieldsOf(className) as Field[];
  const record: Fields = {};
  for (const field of fields) record[field.name] = emptyValue(field);
  while (reader.pos < reader.len) {
    const tag = reader.uint32();
    const field = fields.find((entry) => entry.number === tag >>> 3);
    const isNumber = field !== undefined && 'nuf'.includes(field.kind);
    if (field?.list && isNumber && (tag & 7) === 2) {
      const packed = new Reader(reader.bytes());
      while (packed.pos < packed.len) (record[field.name] as unknown[]).push(readValue(packed, field.kind));
    } else if (!field || (tag & 7) !== (isNumber ? 0 : 2)) {
      reader.skipType(tag & 7);
    } else if (field.list) {
      (record[field.name] as unknown[]).push(readValue(reader, field.kind));
    } else {
      record[field.name] = readValue(reader, field.kind);
    }
  }
  return record;
}

/**
 * Returns the body of a message, or null if the class is unknown. Values of the wrong type are reported and left out.
 */
export function encodeMessage<Name extends ClassName>(
  className: Name,
  record: Draft<Messages[Name]>,
  report: Report = console.error,
): Uint8Array | null {
  if (!hasClass(className)) return null;
  const writer = new Writer();
  writeRecord(writer, className, record as Fields, report);
  return writer.finish();
}

/**
 * Reads a message. Fields that are missing in the body get empty values. Returns null if the class is unknown or the
 * body can't be read.
 */
export function decodeMessage<Name extends ClassName>(
  className: Name,
  bytes: Uint8Array,
  report: Report = console.error,
): Messages[Name] | null {
  if (!hasClass(className)) return null;
  try {
    return readRecord(new Reader(bytes), className) as Messages[Name];
  } catch (error) {
    report(`${className}: the body can't be read (${(error as Error).message})`);
    return null;
  }
}
