import { CCMessage } from '#core/net/codec';
import { ByteBuffer } from '#engine/io/ByteBuffer';

/** Returns a field's new value. Of a list each entry is a field, named after the list. */
export type Change = (field: string, value: unknown, record: object) => unknown;

export function copyOf<Kind extends CCMessage>(record: Kind): Kind {
  const buffer = new ByteBuffer();
  record.pack(buffer);
  buffer.pos = 0;
  return new (record.constructor as new (source: ByteBuffer) => Kind)(buffer);
}

/** A copy whose values have been changed, in all its records. */
export function changed<Kind extends CCMessage>(message: Kind, change: Change): Kind {
  const copy = copyOf(message);
  changeAll(copy, change);
  return copy;
}

function changeAll(record: object, change: Change): void {
  const changeValue = (field: string, value: unknown): unknown => {
    if (Array.isArray(value)) return value.map((entry) => changeValue(field, entry));
    if (!(value instanceof CCMessage)) return change(field, value, record);
    changeAll(value, change);
    return value;
  };
  for (const [field, value] of Object.entries(record)) Object.assign(record, { [field]: changeValue(field, value) });
}
