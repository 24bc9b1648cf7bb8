import { readFileSync, writeFileSync } from 'node:fs';
import protobuf from 'protobufjs';

const source = 'src/network/schema/World.proto';
const target = 'src/network/schema/World.ts';

/** Types of values in World.proto, with their letter in the codec's table and their TypeScript type. */
const kinds: Record<string, { letter: string; type: string }> = {
  int64: { letter: 'n', type: 'number' },
  uint64: { letter: 'u', type: 'UserId' },
  string: { letter: 't', type: 'string' },
  bool: { letter: 'f', type: 'boolean' },
  bytes: { letter: 'y', type: 'Uint8Array' },
};

/** Generates World.ts from World.proto: types for the compiler, and a table of all fields for the codec. */
export function schemaModule(): string {
  const { root } = protobuf.parse(readFileSync(source, 'utf8'), {
    keepCase: true,
    alternateCommentMode: true,
  });
  const entries = root.lookup('ProtoMsg') as protobuf.Namespace;
  const classes = entries.nestedArray.filter((entry) => entry instanceof protobuf.Type);
  const enumerations = entries.nestedArray.filter((entry) => entry instanceof protobuf.Enum);
  const names = new Set(classes.map((entry) => entry.name));

  const types: string[] = [];
  const table: string[] = [];
  for (const { name, comment, fieldsArray } of classes) {
    const members: string[] = [];
    const fields: string[] = [];
    for (const field of fieldsArray) {
      const kind = kinds[field.type];
      if (!kind && !names.has(field.type))
        throw new Error(`${name}.${field.name}: unknown type ${field.type}`);
      const type = kind?.type ?? field.type;
      const optional = field.options?.proto3_optional === true;
      const nullable = optional || !kind;
      if (field.comment) members.push(`  /** ${field.comment} */`);
      members.push(`  ${field.name}: ${field.repeated ? `${type}[]` : nullable ? `${type} | null` : type};`);
      const mark = field.repeated ? '*' : optional ? '?' : '';
      fields.push(`${field.id} ${kind?.letter ?? field.type}${mark} ${field.name}`);
    }
    const type = members.length
      ? `export interface ${name} {\n${members.join('\n')}\n}`
      : `export type ${name} = Record<never, never>;`;
    types.push(comment ? `/** ${comment} */\n${type}` : type);
    table.push(`  ${name}: '${fields.join(',')}',`);
  }

  return [
    '// Generated from World.proto by `npm run content`. Edit that file, not this one.',
    '// biome-ignore-all format: one line for each class',
    '',
    '/** A number up to 9007199254740991, or a larger one as a string of digits. 0 is no player. */',
    'export type UserId = number | string;',
    '',
    types.join('\n\n'),
    '',
    '/** All classes by name. */',
    'export interface Messages {',
    ...classes.map(({ name }) => `  ${name}: ${name};`),
    '}',
    '',
    '/**',
    ' * The fields of each class: number, kind and name. Kinds are n (number), u (user id), t (text), f (flag), y (bytes)',
    ' * and the names of other classes. * marks a list, ? an optional value.',
    ' */',
    'export const classes: Record<keyof Messages, string> = {',
    ...table,
    '};',
    '',
    ...enumerations.flatMap(({ name, values }) => [
      `export const ${name} = {`,
      ...Object.entries(values).map(([key, value]) => `  ${key}: ${value},`),
      '} as const;',
      '',
    ]),
  ].join('\n');
}

export function buildSchema(log: (line: string) => void) {
  const text = schemaModule();
  if (readFileSync(target, 'utf8') === text) return;
  writeFileSync(target, text);
  log(`${target} updated from ${source}`);
}
