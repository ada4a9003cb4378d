/*
 * Writes tables in the layout that `TableReader` reads back, and joins them into one compressed
 * pack. `encodeTable` first checks the rows, then derives the fields from the columns and from the
 * values in use, and writes the header and the cells in the order of these fields. The reader
 * finds everything by position, so a change to the order or width of what is written here needs
 * the same change there. `encodePack` puts each body behind its tag and its length.
 */
import { ByteBuffer } from '#engine/io/ByteBuffer';
import { deflate } from '#engine/io/zlib';
import { CellType } from './TableReader.ts';
import type { CellsOf, Column, Columns, NumberedColumn, Table } from './table.ts';

/** A table as the pack holds it. */
export interface EncodedTable {
  readonly name: string;
  readonly body: Uint8Array;
}

/**
 * Cells are as the pack holds them: a column with a `parse` has its unparsed text here.
 */
type Cell = string | number;
type Row = Readonly<Record<string, Cell>>;

/**
 * Writes a table. Every row has a cell for every column, of numbered columns as many as it needs. A row that doesn't fit
 * its table stops the build, with a message that says where to look.
 */
export function encodeTable<C extends Columns>(table: Table<object, C>, rows: readonly CellsOf<C>[]): EncodedTable {
  const { name, columns } = table;
  // Has to come first, because `fieldsOf` and `writeCell` cast cells without looking at them.
  checkRows(name, columns, rows as readonly Row[]);
  const fields = fieldsOf(columns, rows as readonly Row[]);

  const body = new ByteBuffer();
  body.writeFloat64(0);
  body.writeUTFString(name);
  // The reader takes one string between the name and the row count, so without this one everything
  // behind it would shift.
  body.writeUTFString('');
  body.writeUint32(rows.length);
  // Letters and names go in the same order, as the reader pairs them by their place.
  body.writeUTFString(fields.map((field) => field.type).join(''));
  for (const field of fields) body.writeUTFString(field.name);
  for (const row of rows as readonly Row[]) {
    // The fallback serves numbered columns that this row leaves out; a 0 or an empty text in the
    // row is kept.
    for (const field of fields) writeCell(body, field.type, row[field.name] ?? field.empty);
  }
  return { name, body: body.toBytes() };
}

export function encodePack(tables: Iterable<EncodedTable>): Uint8Array {
  const pack = new ByteBuffer();
  pack.writeUint32(0);
  for (const { name, body } of tables) {
    pack.writeUTFString(`${tagOf(name)}.data`);
    // The length lets a reader step to the next entry without understanding this one.
    pack.writeUint32(body.length);
    pack.writeBytes(body);
  }
  return deflate(pack.toBytes());
}

/** The name of a table's entry in the pack: eight hexadecimal digits, without leading zeros. */
function tagOf(name: string): string {
  let hash = 0;
  // The shift keeps the hash an unsigned 32-bit number, so its digits never get a minus sign. For
  // "ab" it is 97 * 31 + 98 = 3105, written as "c21".
  for (const letter of name) hash = (Math.imul(hash, 31) + letter.charCodeAt(0)) >>> 0;
  return hash.toString(16);
}

interface Field {
  readonly name: string;
  readonly type: string;
  readonly empty: Cell;
}

function fieldsOf(columns: Columns, rows: readonly Row[]): Field[] {
  const names = Object.entries(columns).flatMap(([name, column]) =>
    isNumbered(column)
      ? usedNumbers(name, column, rows).map((number) => [name + number, column] as const)
      : [[name, column] as const],
  );
  return names.map(([name, column]) => {
    // A parsed column is text whatever its `empty` is, for instance a list.
    const isText = typeof column.empty === 'string' || column.parse !== undefined;
    // Rows without the cell count as 0, which fits every number type and so never widens the
    // column.
    const type = isText ? CellType.Text : numberType(rows.map((row) => (row[name] as number | undefined) ?? 0));
    return { name, type, empty: isText ? '' : 0 };
  });
}

function isNumbered(column: Column): column is NumberedColumn {
  return 'last' in column;
}

/** All numbers up to the highest that a row uses: readers stop at the first column that is missing. */
function usedNumbers(prefix: string, { first, last }: NumberedColumn, rows: readonly Row[]): number[] {
  const numbers = Array.from({ length: last - first + 1 }, (_, index) => first + index);
  const highest = numbers.findLast((number) => rows.some((row) => row[prefix + number] !== undefined)) ?? 0;
  return numbers.filter((number) => number <= highest);
}

/** The smallest type that holds every value of a column. */
function numberType(values: readonly number[]): string {
  if (!values.every((value) => value >= 0 && value <= 0xffffffff && Number.isInteger(value))) return CellType.Float64;
  // Goes value by value, since spreading a very long column into `Math.max` can exceed the
  // engine's limit for arguments.
  const highest = values.reduce((a, b) => Math.max(a, b), 0);
  if (highest <= 0xff) return CellType.Uint8;
  return highest <= 0xffff ? CellType.Uint16 : CellType.Uint32;
}

/**
 * Float64 is the remaining case, so a new number type needs a branch of its own here.
 */
function writeCell(body: ByteBuffer, type: string, cell: Cell): void {
  if (type === CellType.Text) body.writeUTFString(cell as string);
  else if (type === CellType.Uint8) body.writeUint8(cell as number);
  else if (type === CellType.Uint16) body.writeUint16(cell as number);
  else if (type === CellType.Uint32) body.writeUint32(cell as number);
  else body.writeFloat64(cell as number);
}

function checkRows(table: string, columns: Columns, rows: readonly Row[]): void {
  const keys = Object.keys(columns).filter((name) => columns[name].isKey);
  const taken = new Set<string>();
  for (const [index, row] of rows.entries()) {
    const key = keys.map((name) => `${name} ${row[name]}`).join(', ');
    // Problems of the row itself come first, so a missing key is reported as a missing column and
    // not as a repeated key.
    const problem = problemOf(columns, row) ?? (taken.has(key) ? 'an earlier row has the same key' : undefined);
    if (problem) throw new Error(`${table}, row ${index + 1} (${key}): ${problem}`);
    taken.add(key);
  }
}

/**
 * Looks for missing columns first, then for unknown names and wrong types. Numbered columns may be
 * absent from a row.
 */
function problemOf(columns: Columns, row: Row): string | undefined {
  for (const [name, column] of Object.entries(columns)) {
    if (!isNumbered(column) && row[name] === undefined) return `column "${name}" is missing`;
  }
  for (const [name, cell] of Object.entries(row)) {
    const column = columnOf(columns, name);
    if (!column) return `the table has no column "${name}"`;
    const wanted = column.parse ? 'string' : typeof column.empty;
    if (cell !== undefined && typeof cell !== wanted) return `"${name}" is ${JSON.stringify(cell)}, not a ${wanted}`;
  }
  return undefined;
}

function columnOf(columns: Columns, name: string): Column | undefined {
  const own = columns[name];
  if (own && !isNumbered(own)) return own;
  // The digits at the end are taken as a whole: `cost_12` splits into `cost_` and 12. The bare
  // prefix `cost_` has no digits and therefore matches no column.
  const [, prefix, number] = /^(.*?)(\d+)$/.exec(name) ?? [];
  const column = prefix === undefined ? undefined : columns[prefix];
  return column && isNumbered(column) && Number(number) >= column.first && Number(number) <= column.last
    ? column
    : undefined;
}
