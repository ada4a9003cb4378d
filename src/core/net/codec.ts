import { ByteBuffer, EndOfBufferError } from '#engine/io/ByteBuffer';

/**
 * Records and messages are declared once, as a list of fields in wire order. The class, its type, its reader and its
 * writer follow from the declaration:
 *
 *     export class p_kv extends record({ key: int32, val: int32 }) {}
 *     export class m_title_list_toc extends message(49, 6272, { title_list: listOf(p_title) }) {}
 *
 * Nothing on the wire names a field or counts the fields, so both sides must agree on every one of them. What a record of
 * the server lacks needs a message of its own: with one field more, nothing that the server sends could be read.
 * Times are the server's, in seconds, where a message doesn't say otherwise.
 */

/** How one kind of value is read and written. Record classes are kinds, too. */
export interface Kind<T> {
  read(buffer: ByteBuffer): T;
  write(buffer: ByteBuffer, value: T): void;
  /** What a new record holds until somebody sets it. */
  initial(): T;
}

export const int32: Kind<number> = {
  read: (buffer) => buffer.readInt32(),
  write: (buffer, value) => buffer.writeInt32(value),
  initial: () => 0,
};

export const int16: Kind<number> = {
  read: (buffer) => buffer.readInt16(),
  write: (buffer, value) => buffer.writeInt16(value),
  initial: () => 0,
};

/** From -128 to 127. */
export const byte: Kind<number> = {
  read: (buffer) => buffer.readByte(),
  write: (buffer, value) => buffer.writeByte(value),
  initial: () => 0,
};

export const bool: Kind<boolean> = {
  read: (buffer) => buffer.readBoolean(),
  write: (buffer, value) => buffer.writeBoolean(value),
  initial: () => false,
};

/** Ids beyond 32 bits and large amounts: whole numbers, exact up to 2^53. */
export const float64: Kind<number> = {
  read: (buffer) => buffer.readFloat64(),
  write: (buffer, value) => buffer.writeFloat64(value),
  initial: () => 0,
};

export const string: Kind<string> = {
  read: (buffer) => buffer.readUTFString(),
  write: (buffer, value) => buffer.writeUTFString(value),
  initial: () => '',
};

export function listOf<K extends Kind<unknown>>(kind: K): Kind<ValueOf<K>[]> {
  return {
    read(buffer) {
      const count = buffer.readUint16();
      const list: ValueOf<K>[] = [];
      for (let i = 0; i < count; i++) list.push(kind.read(buffer) as ValueOf<K>);
      return list;
    },
    write(buffer, list) {
      if (list.length > 0xffff) throw new RangeError(`a list of ${list.length} entries is too long to send`);
      buffer.writeUint16(list.length);
      for (const entry of list) kind.write(buffer, entry);
    },
    initial: () => [],
  };
}

/** Field names and kinds, in wire order. */
type Shape = { readonly [field: string]: Kind<unknown> };

type ValueOf<K> = K extends new (...args: never) => infer Instance ? Instance : K extends Kind<infer T> ? T : never;

type FieldsOf<S extends Shape> = { -readonly [Field in keyof S]: ValueOf<S[Field]> };

/** The base of every record and message. */
export abstract class CCMessage {
  // Both stand on the prototype of the declared class.
  declare private readonly fields: readonly string[];
  declare private readonly kinds: readonly Kind<unknown>[];

  /** Fields that aren't given hold their defaults: 0, false, an empty text or list, a fresh record. */
  constructor(source?: object) {
    // A received one is read at once: filling in defaults first would cost as much again.
    if (source instanceof ByteBuffer) {
      this.unpack(source);
      return;
    }
    const { fields, kinds } = this;
    const values = this as unknown as Record<string, unknown>;
    const given = (source ?? {}) as Record<string, unknown>;
    // A field that is given as undefined gets its default, too.
    for (let i = 0; i < fields.length; i++) {
      const field = fields[i];
      const isGiven = Object.hasOwn(given, field) && given[field] !== undefined;
      values[field] = isGiven ? given[field] : kinds[i].initial();
    }
    // The source may be another record with further fields: these are kept, though never sent.
    for (const field of Object.keys(given)) if (given[field] !== undefined) values[field] = given[field];
  }

  /** Writes the fields, and nothing else, at the buffer's position. */
  pack(buffer: ByteBuffer): void {
    const { fields, kinds } = this;
    const values = this as unknown as Record<string, unknown>;
    for (let i = 0; i < fields.length; i++) kinds[i].write(buffer, values[fields[i]]);
  }

  unpack(buffer: ByteBuffer): void {
    const { fields, kinds } = this;
    const values = this as unknown as Record<string, unknown>;
    let i = 0;
    try {
      for (; i < fields.length; i++) values[fields[i]] = kinds[i].read(buffer);
    } catch (error) {
      if (!(error instanceof EndOfBufferError)) throw error;
      throw new RangeError(`${this.constructor.name}.${fields[i]}: ${error.message}`);
    }
  }

  // A record class is the kind of a field that holds such a record.
  static read(this: new (source?: object) => CCMessage, buffer: ByteBuffer): CCMessage {
    return new this(buffer);
  }

  static write(buffer: ByteBuffer, value: CCMessage): void {
    value.pack(buffer);
  }

  static initial(this: new () => CCMessage): CCMessage {
    return new this();
  }
}

/** A request to the server (`_tos`), or an answer or push from it (`_toc`). */
export abstract class Message extends CCMessage {
  declare private readonly module: number;
  declare private readonly method: number;

  /** The module number. */
  protoId(): number {
    return this.module;
  }

  /** The method number, which no other module uses; a request and its answer share it. */
  childProtoId(): number {
    return this.method;
  }

  /** Whether it spends or draws something: see `spending`. */
  isSpending(): boolean {
    return false;
  }

  /** Whether it takes what can be had once: see `claiming`. */
  isClaim(): boolean {
    return false;
  }

  /** Whether it takes away what nobody gives back: see `forGood`. */
  isForGood(): boolean {
    return false;
  }

  /** Whether it has to arrive, and may do so twice: see `keeping`. */
  isKeeping(): boolean {
    return false;
  }

  /** Whether it has to arrive however late, even if the page is loaded anew at once: the player has paid for it. */
  isLasting(): boolean {
    return false;
  }

  /** Whether an equal one may go out before the answer, though it spends: players take several steps in a row. */
  isStep(): boolean {
    return false;
  }

  /** Whether none of its kind may go out before the answer, whatever it asks for: what was free may have a price by then. */
  isOneAtATime(): boolean {
    return false;
  }

  /** Whether all that it brings comes with its answer, such as a fight: without that the player asks once more. */
  isNothingWithoutAnswer(): boolean {
    return false;
  }

  /** Whether its feature shows what has come of it also when the answer was lost: the state tells, which is asked anew. */
  isToldByState(): boolean {
    return false;
  }
}

/** The id of a command that remembers which message it announces. */
export type CommandId<M> = number & { readonly message?: M };

export function commandIdOf(module: number, method: number): number {
  return module * 0x10000 + method;
}

export const moduleOf = (command: number): number => Math.floor(command / 0x10000);

export function commandOf(message: Message): number {
  return commandIdOf(message.protoId(), message.childProtoId());
}

/** Two messages that say the same have the same words. */
export const wordsOf = (message: Message): string => `${commandOf(message)} ${JSON.stringify(message)}`;

interface RecordClass<S extends Shape> extends Kind<CCMessage> {
  new (values?: Partial<FieldsOf<S>>): CCMessage & FieldsOf<S>;
}

interface MessageClass<S extends Shape> extends Kind<CCMessage> {
  new (values?: Partial<FieldsOf<S>>): Message & FieldsOf<S>;
  readonly commandId: CommandId<Message & FieldsOf<S>>;
}

export function record<const S extends Shape>(shape: S): RecordClass<S> {
  class Declared extends CCMessage {}
  Object.assign(Declared.prototype, { fields: Object.keys(shape), kinds: Object.values(shape) });
  return Declared as unknown as RecordClass<S>;
}

/**
 * Declares a message. Module and method are the server's numbers: its makers tell those of a new one. For the demo world
 * alone take the next free module, whose methods begin at 128 times its number. To learn it, take another message's
 * numbers first: `npm run dialog` or a test of your feature then names the free module.
 */
// biome-ignore lint/complexity/noBannedTypes: the shape of a message without fields
export function message<const S extends Shape = {}>(module: number, method: number, shape = {} as S): MessageClass<S> {
  class Declared extends Message {
    static readonly commandId = commandIdOf(module, method);
  }
  Object.assign(Declared.prototype, { fields: Object.keys(shape), kinds: Object.values(shape), module, method });
  return Declared as unknown as MessageClass<S>;
}

/**
 * A request that spends or draws something, declared like any other message. While it waits for its answer, an equal one
 * isn't sent: whoever presses twice pays once.
 */
// biome-ignore lint/complexity/noBannedTypes: the shape of a message without fields
export function spending<const S extends Shape = {}>(module: number, method: number, shape = {} as S): MessageClass<S> {
  const Declared = message(module, method, shape);
  Declared.prototype.isSpending = () => true;
  return Declared;
}

/**
 * The same for what can be had once, such as a reward. The answer may not say what is left, and the client has to ask: an
 * equal claim right after it would be refused.
 */
// biome-ignore lint/complexity/noBannedTypes: the shape of a message without fields
export function claiming<const S extends Shape = {}>(module: number, method: number, shape = {} as S): MessageClass<S> {
  const Declared = spending(module, method, shape);
  Declared.prototype.isClaim = () => true;
  return Declared;
}

/**
 * The same for what gives away, leaves, dissolves or resets something for good. Whoever sends it asks the player first,
 * and names whom or what it concerns.
 */
// biome-ignore lint/complexity/noBannedTypes: the shape of a message without fields
export function forGood<const S extends Shape = {}>(module: number, method: number, shape = {} as S): MessageClass<S> {
  const Declared = spending(module, method, shape);
  Declared.prototype.isForGood = () => true;
  return Declared;
}

/**
 * What the player has chosen, arranged, set or written, for the server to keep. Without a line, or lost with it, it goes
 * out once more when he is back: the server has to stand hearing it twice. Where that holds of some kinds only, the
 * class overrides `isKeeping`.
 */
// biome-ignore lint/complexity/noBannedTypes: the shape of a message without fields
export function keeping<const S extends Shape = {}>(module: number, method: number, shape = {} as S): MessageClass<S> {
  const Declared = message(module, method, shape);
  Declared.prototype.isKeeping = () => true;
  return Declared;
}
