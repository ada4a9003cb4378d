/*
 * Builds a binary format out of small codecs, each pairing a writer with the reader that undoes
 * it. The simple ones move single values through a ByteBuffer, and the combinators nest other
 * codecs into arrays, lists, optional values, records and tagged variants. Neither names nor types
 * go into the bytes, so reading works only with the same declaration that wrote them, from the
 * same position and in the same order.
 */
import type { ByteBuffer } from '../io/ByteBuffer.ts';

/** Writes a kind of value as bytes and reads it back: one declaration serves both ways. */
interface Codec<T> {
  write(target: ByteBuffer, value: T): void;
  read(source: ByteBuffer): T;
}

/** Whole numbers from -1 on; small ones take a single byte. */
export const count: Codec<number> = {
  write(target, value) {
    let rest = value + 1;
    // Seven bits go into a byte, lowest first, and the high bit says that more follow: 300 becomes
    // 301 and is written as 173, 2. Dividing instead of shifting keeps numbers beyond 32 bits
    // whole.
    for (; rest > 0x7f; rest = Math.floor(rest / 0x80)) target.writeUint8((rest % 0x80) | 0x80);
    target.writeUint8(rest);
  },
  read(source) {
    let value = 0;
    let factor = 1;
    for (;;) {
      const byte = source.readUint8();
      value += (byte & 0x7f) * factor;
      if (byte < 0x80) return value - 1;
      factor *= 0x80;
    }
  },
};

export const int: Codec<number> = {
  write: (target, value) => target.writeInt32(value),
  read: (source) => source.readInt32(),
};

export const float: Codec<number> = {
  write: (target, value) => target.writeFloat32(value),
  read: (source) => source.readFloat32(),
};

export const flag: Codec<boolean> = {
  write: (target, value) => target.writeBoolean(value),
  read: (source) => source.readBoolean(),
};

export const text: Codec<string> = {
  write: (target, value) => target.writeUTFString(value),
  read: (source) => source.readUTFString(),
};

/** Number arrays are stored as they lie in memory, which is little-endian wherever this runs. */
function arrayOf<Numbers extends Float32Array | Uint16Array>(type: {
  readonly BYTES_PER_ELEMENT: number;
  new (buffer: ArrayBuffer): Numbers;
}): Codec<Numbers> {
  return {
    write(target, values) {
      count.write(target, values.length);
      // The array may be a view into a larger buffer, so only its own stretch is written.
      target.writeBytes(new Uint8Array(values.buffer as ArrayBuffer, values.byteOffset, values.byteLength));
    },
    // The copy gives the numbers a buffer of their own that starts at 0, as the constructor takes
    // in a whole buffer.
    read: (source) => new type(source.readBytes(count.read(source) * type.BYTES_PER_ELEMENT).slice().buffer),
  };
}

export const floats = arrayOf<Float32Array>(Float32Array);
export const words = arrayOf<Uint16Array>(Uint16Array);

export function list<T>(item: Codec<T>): Codec<T[]> {
  return {
    write(target, values) {
      count.write(target, values.length);
      for (const value of values) item.write(target, value);
    },
    read: (source) => Array.from({ length: count.read(source) }, () => item.read(source)),
  };
}

export function nullable<T>(item: Codec<T>): Codec<T | null> {
  return {
    write(target, value) {
      target.writeBoolean(value !== null);
      if (value !== null) item.write(target, value);
    },
    read: (source) => (source.readBoolean() ? item.read(source) : null),
  };
}

/** One of some fixed words. */
export function oneOf<Word extends string>(options: readonly Word[]): Codec<Word> {
  return {
    // The word's place in the list is what gets stored, so reordering the options changes the
    // meaning of bytes already written.
    write: (target, value) => target.writeUint8(options.indexOf(value)),
    read: (source) => options[source.readUint8()],
  };
}

type Fields<T> = { [Name in keyof T]: Codec<T[Name]> };

export function record<T extends object>(fields: Fields<T>): Codec<T> {
  // The declaration sets the order of the fields for both directions, whatever order the value's
  // own properties have.
  const names = Object.keys(fields) as (keyof T)[];
  return {
    write(target, value) {
      for (const name of names) fields[name].write(target, value[name]);
    },
    read(source) {
      const value = {} as T;
      for (const name of names) value[name] = fields[name].read(source);
      return value;
    },
  };
}

/** Records of several kinds, told apart by their `kind`. */
export function variants<T extends { kind: string }>(
  kinds: {
    [Kind in T['kind']]: Codec<Omit<Extract<T, { kind: Kind }>, 'kind'>>;
  },
): Codec<T> {
  const codecs = kinds as unknown as Record<string, Codec<object>>;
  const kind = oneOf(Object.keys(kinds));
  return {
    write(target, value) {
      kind.write(target, value.kind);
      // The value still carries its `kind` here; a record codec passes over it, as it writes just
      // the fields it declares.
      codecs[value.kind].write(target, value);
    },
    read(source) {
      const name = kind.read(source);
      return { kind: name, ...codecs[name].read(source) } as T;
    },
  };
}
