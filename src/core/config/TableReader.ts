import type { ByteBuffer } from '#engine/io/ByteBuffer';
import { readShortText } from './shortText.ts';
import { type Column, emptyFields, type Table } from './table.ts';

/** The letters that tell what a column's cells are. An unknown letter's cells take no bytes and stay empty. */
export const CellType = {
  Flag: '0',
  Uint8: '1',
  Uint16: '2',
  Uint32: '4',
  /** Also every number that is negative or has a fraction. */
  Float64: '8',
  Text: 'a',
  Note: 'n',
  Unknown: '?',
} as const;

const [FLAG, UINT8, UINT16, UINT32, FLOAT64, TEXT, NOTE, UNKNOWN] = Object.values(CellType).map((letter) =>
  letter.charCodeAt(0),
);

type Row = Record<string, unknown>;

/** Makes the cell of a row from what the pack holds. */
type Mend = (cell: unknown) => unknown;

/** Reads the rows of one table, some at a time, and files each in the table's caches. */
export class TableReader {
  private readonly table: Table;
  private readonly bytes: Uint8Array;
  private readonly view: DataView;
  private readonly end: number;
  private at: number;

  private readonly rowCount: number;
  private readonly types: readonly number[];
  private readonly names: readonly string[];
  private readonly mends: readonly (readonly [name: string, mend: Mend])[];
  private rowsDone = 0;

  /** `body` stands behind the table's name; the rows end at `end`. Fails when even the names of the columns don't. */
  constructor(table: Table, body: ByteBuffer, end: number) {
    this.table = table;
    this.end = end;
    body.readUTFString(); // A note for people.
    this.rowCount = body.readUint32();
    this.types = [...body.readUTFString()].map((letter) => letter.charCodeAt(0));
    this.names = this.types.map(() => body.readUTFString());
    if (body.pos > end) throw new RangeError('cut off in its columns');
    this.mends = [...this.mendsOfKinds(), ...this.mendsOfGaps()];

    this.bytes = body.toBytes();
    this.view = new DataView(this.bytes.buffer, this.bytes.byteOffset, this.bytes.byteLength);
    this.at = body.pos;
  }

  /** Brings cells into the form that the client's columns have: the pack may be older or newer than the client. */
  private mendsOfKinds(): [string, Mend][] {
    const { columns } = this.table;
    return this.names.flatMap((name, place) => {
      const column = columns[name] ?? columns[name.replace(/\d+$/, '')];
      const mend = column && mendOf(column, this.types[place]);
      return mend ? [[name, mend] as [string, Mend]] : [];
    });
  }

  /** Columns that the pack lacks are empty. */
  private mendsOfGaps(): [string, Mend][] {
    const missing = emptyFields(this.table).filter(([name]) => !this.names.includes(name));
    return missing.map(([name, empty]) => [name, () => empty]);
  }

  /** Reads up to `max` rows; true when the table is done. */
  next(max: number): boolean {
    const last = Math.min(this.rowsDone + max, this.rowCount);
    while (this.rowsDone < last) {
      const row = this.readRow();
      if (this.at > this.end) {
        console.error(`${this.table.name}: cut off in row ${this.rowsDone + 1} of ${this.rowCount}`);
        return true;
      }
      this.rowsDone++;
      this.file(row);
    }
    return this.rowsDone === this.rowCount;
  }

  private readRow(): Row {
    const { types, names, bytes, view } = this;
    const row = new this.table() as Row;
    let at = this.at;
    for (let column = 0; column < types.length; column++) {
      let value: unknown;
      switch (types[column]) {
        case TEXT:
        case NOTE: {
          const start = at + 2;
          at = start + ((bytes[at] << 8) | bytes[at + 1]);
          value = readShortText(bytes, start, at);
          break;
        }
        case UINT8:
          value = bytes[at++];
          break;
        case UINT16:
          value = (bytes[at] << 8) | bytes[at + 1];
          at += 2;
          break;
        case UINT32:
          value = at + 4 <= this.end ? view.getUint32(at) : 0;
          at += 4;
          break;
        case FLOAT64:
          value = at + 8 <= this.end ? view.getFloat64(at) : 0;
          at += 8;
          break;
        case FLAG:
        case UNKNOWN:
          value = bytes[at++] !== 0;
          break;
        default:
          continue;
      }
      row[names[column]] = value;
    }
    this.at = at;
    return row;
  }

  /** One bad row must not keep the others from the player. */
  private file(row: Row): void {
    try {
      for (const [name, mend] of this.mends) row[name] = mend(row[name]);
      for (const listener of this.table.listeners) listener.file(row);
    } catch (error) {
      console.error(`${this.table.name}: row ${this.rowsDone} can't be used`, row, error);
    }
  }
}

/** Nothing for cells that are right as they are read. */
function mendOf({ parse, empty }: Column, type: number): Mend | null {
  const isText = type === TEXT || type === NOTE;
  if (parse) return (cell) => parse(String(cell ?? ''));
  if (typeof empty === 'string') return isText ? null : (cell) => String(cell ?? '');
  const isNumber = type === UINT8 || type === UINT16 || type === UINT32 || type === FLOAT64;
  return isNumber ? null : (cell) => Number(cell) || 0;
}
