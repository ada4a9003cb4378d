/**
 * A configuration table is declared once, as a class:
 *
 *     export class cfg_daily_gift extends table({
 *       item_id: key(int),
 *       name: text,
 *       reward_: numbered(text), // item|count
 *     }) {}
 *
 * The class is the type of a row (`gift.item_id`, `gift.reward_1`). Its columns tell the pack's reader and writer what a
 * cell is, and its caches (caches.ts) file each row as it is read.
 */

/** What the cells of a column are. */
export interface Column<Value = unknown> {
  /** The value of a cell that holds nothing. */
  readonly empty: Value;
  /** The columns marked so make a row unique. */
  readonly isKey?: true;
  /** Turns the text of a cell that holds several values into what the row shows. */
  readonly parse?: (cell: string) => Value;
}

/** Several columns named by a prefix and a number. */
export interface NumberedColumn<Value = unknown> extends Column<Value> {
  readonly first: number;
  readonly last: number;
}

export type Columns = { readonly [name: string]: Column };

/** A row as the client reads it: one field per column, a numbered column as `reward_1`, `reward_2` ... */
type RowOf<C> = {
  -readonly [Name in keyof C as FieldName<C, Name>]: C[Name] extends Column<infer Value> ? Value : never;
};

/** A row as the pack holds it: cells with several values are still text. */
export type CellsOf<C> = {
  [Name in keyof C as FieldName<C, Name>]: CellOf<C[Name]> | (C[Name] extends NumberedColumn ? undefined : never);
};

type CellOf<C> = C extends Column<infer Value> ? (Value extends string | number ? Value : string) : never;

type FieldName<C, Name extends keyof C> = C[Name] extends NumberedColumn ? `${Name & string}${number}` : Name;

/** Takes each row of a table as it is read. */
interface RowListener {
  file(row: object): void;
  forget(): void;
}

export interface Table<Row extends object = object, C = Columns> {
  new (): Row;
  readonly name: string;
  readonly columns: C;
  readonly listeners: RowListener[];
}

export const int: Column<number> = { empty: 0 };
export const float: Column<number> = { empty: 0 };
export const text: Column<string> = { empty: '' };

/** Readers of numbered columns never look further than this. */
const lastNumber = 29;

export function key<Value>(column: Column<Value>): Column<Value> {
  return { ...column, isKey: true };
}

export function numbered<Value>(column: Column<Value>, first = 1, last = lastNumber): NumberedColumn<Value> {
  return { ...column, first, last };
}

/** Rewards and costs: `1001|5` is an item and its count. */
export const goods = numbered(text);
/** Attributes of fighters: `11|200` is a code and its value. */
export const attributes = numbered(text, 1, 9);

/** A text cell that rows show parsed. */
export function parsed<Value>(parse: (cell: string) => Value): Column<Value> {
  return { empty: parse(''), parse };
}

export function table<const C extends Columns>(columns: C): Table<RowOf<C>, C> {
  return class {
    static readonly columns = columns;
    static readonly listeners: RowListener[] = [];
  } as unknown as Table<RowOf<C>, C>;
}

/** Empties a table's caches before it is read anew. */
export function forgetRows(table: Table): void {
  for (const listener of table.listeners) listener.forget();
}

/** The fields that every row has, whatever the pack brings, with their empty values: of numbered columns the first. */
export function emptyFields({ columns }: Table<object, Columns>): [name: string, value: unknown][] {
  return Object.entries(columns).map(([name, column]) => {
    return ['last' in column ? `${name}${(column as NumberedColumn).first}` : name, column.empty];
  });
}

/** A row whose cells hold nothing, for things that the table doesn't know. */
export function emptyRow<Row extends object>(table: Table<Row, Columns>): Row {
  return Object.assign(new table(), Object.fromEntries(emptyFields(table)));
}

/**
 * Fills a table without a pack, for tests and tools: `fillTable(cfg_item, [{ type_id: 1001, name: '元宝' }])`. Columns that
 * a row leaves out are empty.
 */
export function fillTable<Row extends object>(table: Table<Row, Columns>, rows: readonly Partial<Row>[]): void {
  forgetRows(table);
  for (const row of rows) {
    const whole = Object.assign(emptyRow(table), row);
    for (const listener of table.listeners) listener.file(whole);
  }
}
