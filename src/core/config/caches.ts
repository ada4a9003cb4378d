import { entryOf } from '#engine/core/entryOf';
import type { Table } from './table.ts';

/** The rows of a table that a cache files: all, or those that pass a test. */
type Rows<Row extends object> = Table<Row, unknown> | Selection<Row>;

interface Selection<Row extends object> {
  readonly table: Table<Row, unknown>;
  readonly test: (row: Row) => boolean;
}

/** A column to file by, or a function that makes the key from a row. */
type Key<Row> = (keyof Row & string) | ((row: Row) => string | number);
type Keys<Row> = readonly [Key<Row>, ...Key<Row>[]];

type KeyValue<Row, K> = K extends keyof Row ? Row[K] : K extends (row: Row) => infer Value ? Value : never;

/** One map for each key, the last one holding the values. */
type Index<Row, K, Value> = K extends readonly [infer First, ...infer Rest]
  ? Map<KeyValue<Row, First>, Index<Row, Rest, Value>>
  : Value;

export function where<Row extends object>(table: Table<Row, unknown>, test: (row: Row) => boolean): Selection<Row> {
  return { table, test };
}

/** Calls `file` for each row as it is read, and `forget` before the tables are read anew. */
export function eachRow<Row extends object>(rows: Rows<Row>, file: (row: Row) => void, forget: () => void): void {
  if ('test' in rows) {
    const { table, test } = rows;
    eachRow(table, (row) => test(row) && file(row), forget);
  } else {
    rows.listeners.push({ file: file as (row: object) => void, forget });
  }
}

/** All rows, in the table's order or in their own. */
export function rowList<Row extends object>(rows: Rows<Row>, compare: (a: Row, b: Row) => number = () => 0): Row[] {
  const list: Row[] = [];
  eachRow(
    rows,
    (row) => insert(list, row, compare),
    () => {
      list.length = 0;
    },
  );
  return list;
}

/** The row of each key; of several rows with one key the last. */
export function rowBy<Row extends object, const K extends Keys<Row>>(rows: Rows<Row>, ...keys: K): Index<Row, K, Row> {
  return index(rows, keys, (map, key, row) => map.set(key, row));
}

/** The rows that share a key, in their order. */
export function rowsBy<Row extends object, const K extends Keys<Row>>(
  rows: Rows<Row>,
  ...keys: K
): Index<Row, K, Row[]> {
  return index(rows, keys, (map, key, row) => (entryOf(map, key, () => []) as Row[]).push(row));
}

/** One cell of the row of each key. */
export function cellBy<Row extends object, const K extends Key<Row>, Name extends keyof Row>(
  rows: Rows<Row>,
  key: K,
  cell: Name,
): Map<KeyValue<Row, K>, Row[Name]> {
  return index<Row, [K], Row[Name]>(rows, [key], (map, value, row) => map.set(value, row[cell]));
}

/** For each key what `next` makes of its rows: it gets a row, and what it made of the rows before. */
export function foldBy<Row extends object, const K extends Key<Row>, Value>(
  rows: Rows<Row>,
  key: K,
  next: (row: Row, before: Value | undefined) => Value,
): Map<KeyValue<Row, K>, Value> {
  return index<Row, [K], Value>(rows, [key], (map, value, row) => {
    map.set(value, next(row, map.get(value) as Value | undefined));
  });
}

/** The rows under each of the several keys that a row names. */
export function rowsByEach<Row extends object>(rows: Rows<Row>, keys: (row: Row) => number[]): Map<number, Row[]> {
  const index = new Map<number, Row[]>();
  eachRow(
    rows,
    (row) => {
      for (const key of keys(row)) index.set(key, push(index.get(key), row));
    },
    () => index.clear(),
  );
  return index;
}

/** Adds to a list that may not exist yet. */
export function push<Value>(list: Value[] | undefined, value: Value): Value[] {
  if (!list) return [value];
  list.push(value);
  return list;
}

/** Adds to a list that is kept in order and may not exist yet. */
export function insert<Value>(list: Value[] = [], value: Value, compare: (a: Value, b: Value) => number): Value[] {
  let place = list.length;
  while (place > 0 && compare(list[place - 1], value) > 0) place--;
  list.splice(place, 0, value);
  return list;
}

/** Orders numbers as texts: 1, 10, 2. */
export function byText(a: number, b: number): number {
  const textA = String(a);
  const textB = String(b);
  if (textA === textB) return 0;
  return textA < textB ? -1 : 1;
}

type AnyMap = Map<unknown, unknown>;

/** A map, or maps in maps, in whose innermost one `file` puts a row under its last key. */
function index<Row extends object, K extends Keys<Row>, Value>(
  rows: Rows<Row>,
  keys: K,
  file: (map: AnyMap, key: unknown, row: Row) => void,
): Index<Row, K, Value> {
  const outer: AnyMap = new Map();
  const path = keys.slice(0, -1);
  const last = keys[keys.length - 1];
  const fileRow = (row: Row) => {
    let map = outer;
    for (const key of path) map = entryOf(map, keyOf(row, key), () => new Map()) as AnyMap;
    file(map, keyOf(row, last), row);
  };
  eachRow(rows, fileRow, () => outer.clear());
  return outer as Index<Row, K, Value>;
}

function keyOf<Row>(row: Row, key: Key<Row>): unknown {
  return typeof key === 'function' ? key(row) : row[key];
}

/** What a map keyed by minimum levels holds for a level: the entry of the highest key that isn't above it. */
export function atLevel<Value>(map: Map<number, Value>, level: number): Value | undefined {
  const reached = [...map.keys()].filter((minimum) => minimum <= level);
  return map.get(Math.max(...reached));
}
