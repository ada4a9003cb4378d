import { type EncodedTable, encodeTable } from '#core/config/encodePack';
import { attributes, type Columns, goods, type NumberedColumn, type Table } from '#core/config/table';
import { CCMessage, type Message } from '#core/net/codec';
import type { World } from '#demo/server/World';
import { m_arena_list_toc } from '#modules/contests/arena/arenaMessages';
import { copyOf } from './changed.ts';

/*
 * The demo world as full as a real one may become: three times as many rows, rewards, attributes and records, names of
 * twelve characters, and numbers of nine digits.
 */

type Cell = string | number;
type Row = Readonly<Record<string, Cell | undefined>>;

const times = 3;
const largeNumber = 123_456_789;
const nameLength = 12;
const nameEnd = '诸葛孔明司马仲达夏侯元让';

/** Words, not keys or paths. */
const isName = (field: string, value: unknown): value is string =>
  typeof value === 'string' && /name$/.test(field) && /[一-鿿]/.test(value);

const fullName = (name: string) => (name + nameEnd).slice(0, nameLength);

// ---- tables ----

/** Tables with more rows, and those whose ids have gaps: others name their rows by these. */
const mostRows = 300;

export function fullTables(world: World): EncodedTable[] {
  const all = [...world.rows()] as [Table<object, Columns>, Row[]][];
  const idsOf = (table: string, id: string) => {
    const rows = all.find(([{ name }]) => name === table)?.[1] ?? [];
    return rows.map((row) => Number(row[id])).slice(0, mostRows);
  };
  const kinds = [idsOf('cfg_item', 'type_id'), idsOf('cfg_fightAttr', 'id')];
  return all.map(([table, rows]) => {
    const full = moreRows(table, rows).map((row) => fullRow(table, row, kinds));
    return encodeTable(table, full as never);
  });
}

/** Further rows go on counting where the table ends. */
function moreRows({ columns }: Table<object, Columns>, rows: readonly Row[]): readonly Row[] {
  const key = Object.keys(columns).findLast((name) => columns[name]!.isKey && typeof columns[name]!.empty === 'number');
  if (!key || rows.length === 0 || rows.length > mostRows) return rows;
  const ids = rows.map((row) => Number(row[key]));
  const span = Math.max(...ids) - Math.min(...ids) + 1;
  if (span > 2 * new Set(ids).size) return rows;
  return Array.from({ length: times }, (_, time) =>
    rows.map((row) => ({ ...row, [key]: Number(row[key]) + time * span })),
  ).flat();
}

function fullRow({ columns }: Table<object, Columns>, row: Row, kinds: readonly number[][]): Row {
  const full: Record<string, Cell | undefined> = { ...row };
  for (const [name, column] of Object.entries(columns)) {
    if (isName(name, row[name]) && !column.isKey) full[name] = fullName(row[name]);
    if (column !== goods && column !== attributes) continue;
    const cells: string[] = [];
    for (let number = 1; row[name + number] !== undefined; number++) cells.push(String(row[name + number]));
    const isPrice = /cost|need|consume|price/.test(name);
    for (const [index, cell] of moreCells(cells, kinds, isPrice)
      .slice(0, (column as NumberedColumn).last)
      .entries()) {
      full[`${name}${index + 1}`] = cell;
    }
  }
  return full;
}

/** Items or attributes with their amounts, and others beside them. Prices stay payable. */
function moreCells(cells: readonly string[], kinds: readonly number[][], isPrice: boolean): readonly string[] {
  const pairs = cells.map((cell) => /^(\d+)\|(\d+)(.*)$/.exec(cell));
  const known = kinds.find((ids) => ids.includes(Number(pairs[0]?.[1])));
  if (!known || pairs.includes(null)) return cells;
  const given = pairs.map((pair) => ({
    id: Number(pair![1]),
    amount: isPrice ? pair![2] : largeNumber,
    rest: pair![3],
  }));
  const others = known.filter((id) => !given.some((one) => one.id === id)).slice(0, (times - 1) * given.length);
  return [
    ...given.map(({ id, amount, rest }) => `${id}|${amount}${rest}`),
    ...others.map((id, index) => `${id}|${given[index % given.length]!.amount}`),
  ];
}

// ---- messages ----

const amounts = /num$|count$|power|score|damage|hurt|gold|silver|coin|exp$|value/;
/** Longer lists are full enough. */
const mostRecords = 40;

export function fullMessage(message: Message): Message {
  // The arena has places for 23 opponents, and the server never sends more.
  if (message instanceof m_arena_list_toc) return message;
  const copy = copyOf(message);
  fill(copy);
  return copy;
}

function fill(record: object): void {
  for (const [field, value] of Object.entries(record)) {
    const set = (full: unknown) => Object.assign(record, { [field]: full });
    if (value instanceof CCMessage) fill(value);
    else if (Array.isArray(value) && value.every((entry) => entry instanceof CCMessage)) {
      for (const entry of value) fill(entry);
      if (value.length <= mostRecords) set(moreRecords(value));
    } else if (isName(field, value)) set(fullName(value));
    else if (typeof value === 'number' && amounts.test(field) && value > 99) set(largeNumber);
  }
}

/** Copies get ids of their own: the client files records by them. */
function moreRecords(records: readonly CCMessage[]): CCMessage[] {
  return Array.from({ length: times }, (_, time) =>
    records.map((record) => {
      const copy = copyOf(record) as CCMessage & Record<string, unknown>;
      const id = Object.keys(copy)[0]!;
      if (time > 0 && id !== 'type_id' && typeof copy[id] === 'number')
        Object.assign(copy, { [id]: copy[id] + 1000 * time });
      return copy;
    }),
  ).flat();
}
