import { type EncodedTable, encodeTable } from '#core/config/encodePack';
import { attributes, type Column, type Columns, goods, type Table } from '#core/config/table';
import { cfg_item } from '#core/config/tables/items';
import { fightAttr } from '#core/config/tables/skills';
import { CCMessage, type Message } from '#core/net/codec';
import type { World } from '#demo/server/World';
import { m_arena_list_toc } from '#modules/contests/arena/arenaMessages';
import { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { copyOf } from '../fakes/changedMessages.ts';

/*
 * The demo world as full as a real one may become: three times as many rows and records, six rewards, nine attributes,
 * names of twelve characters, descriptions and rules of sixty, and numbers of nine digits.
 */

type Cell = string | number;
type Row = Readonly<Record<string, Cell | undefined>>;

const times = 3;
const largeNumber = 123_456_789;
/** Hundredths of a percent. */
const largeShare = 123_456;
const fewestRewards = 6;
const nameEnd = '诸葛孔明司马仲达夏侯元让';
const textEnd =
  '，上阵武将的装备强化等级全部达到八十级后生效，每日零点重新计算，所得由邮件发放，逾期未领者不再补发，敬请主公留意';

/** How long texts are at least, by the names of their fields: the first that fits. */
const lengths: readonly (readonly [field: RegExp, length: number, end: string])[] = [
  [/^event_name/, 24, textEnd],
  [/name$/, 12, nameEnd],
  [/^attrDesc$/, 6, '伤害加成'],
  [/^choice_desc/, 16, textEnd],
  [/desc|dialog|content|question|answer|tips|path$|bubble|notice|codeReason/i, 60, textEnd],
];
/** What is named like a description but never says more than a word or two is a caption. */
const leastDescription = 9;

/** Words, not keys or paths. */
const isText = (value: unknown): value is string => typeof value === 'string' && /[一-鿿]/.test(value);

/** The text as long as its field may become; markup doesn't count. */
function fullText(field: string, value: string, longest = value.length): string {
  const [, length, end] = lengths.find(([fields]) => fields.test(field)) ?? [null, 0, ''];
  if (length > leastDescription && end === textEnd && longest < leastDescription) return value;
  const missing = length - value.replace(/<[^>]*>/g, '').length;
  return missing > 0 ? value + end.slice(0, missing) : end === nameEnd ? value.slice(0, length) : value;
}

// ---- tables ----

/** Tables with more rows, and those whose ids have gaps: others name their rows by these. */
const mostRows = 300;

export function fullTables(world: World): EncodedTable[] {
  const all = [...world.rows()] as [Table<object, Columns>, Row[]][];
  const idsOf = <Kind extends object>(kind: Table<Kind>, id: keyof Kind & string, isMeant = (_row: Row) => true) => {
    const ids = all
      .find(([table]) => table === kind)?.[1]
      .filter(isMeant)
      .map((row) => Number(row[id]));
    if (!ids?.[0]) throw new Error(`${kind.name} has no ${id} to fill other tables with`);
    return ids.slice(0, mostRows);
  };
  const shares = idsOf(fightAttr, 'attrID', ({ valType }) => valType !== FightAttrVO.VAL_TYPE_NORMAL);
  const kinds = new Map<Column, Kinds>([
    [goods, { ids: idsOf(cfg_item, 'type_id'), shares: [], fewest: fewestRewards }],
    [attributes, { ids: idsOf(fightAttr, 'attrID'), shares, fewest: attributes.last }],
  ]);
  return all.map(([table, rows]) => {
    const longest = longestTexts(rows);
    const full = moreRows(table, rows).map((row) => fullRow(table, row, kinds, longest));
    return encodeTable(table, full as never);
  });
}

/** What a column may hold, and how many of these are in a full one. */
interface Kinds {
  readonly ids: readonly number[];
  /** The ids whose amounts are hundredths of a percent. */
  readonly shares: readonly number[];
  readonly fewest: number;
}

/** How long the longest text of each column is. */
function longestTexts(rows: readonly Row[]): ReadonlyMap<string, number> {
  const longest = new Map<string, number>();
  for (const row of rows) {
    for (const [name, cell] of Object.entries(row)) {
      if (isText(cell)) longest.set(name, Math.max(longest.get(name) ?? 0, cell.length));
    }
  }
  return longest;
}

/** Further rows go on counting where the table ends. */
function moreRows({ columns }: Table<object, Columns>, rows: readonly Row[]): readonly Row[] {
  const key = Object.keys(columns).findLast((name) => columns[name].isKey && typeof columns[name].empty === 'number');
  if (!key || rows.length === 0 || rows.length > mostRows) return rows;
  const ids = rows.map((row) => Number(row[key]));
  const span = Math.max(...ids) - Math.min(...ids) + 1;
  if (span > 2 * new Set(ids).size) return rows;
  return Array.from({ length: times }, (_, time) =>
    rows.map((row) => ({ ...row, [key]: Number(row[key]) + time * span })),
  ).flat();
}

function fullRow(
  { columns }: Table<object, Columns>,
  row: Row,
  kinds: ReadonlyMap<Column, Kinds>,
  longest: ReadonlyMap<string, number>,
): Row {
  const full: Record<string, Cell | undefined> = { ...row };
  for (const [name, cell] of Object.entries(row)) {
    if (isText(cell) && !columns[name]?.isKey) full[name] = fullText(name, cell, longest.get(name));
  }
  for (const [name, column] of Object.entries(columns)) {
    const kind = kinds.get(column);
    if (!kind) continue;
    const cells: string[] = [];
    for (let number = 1; row[name + number] !== undefined; number++) cells.push(String(row[name + number]));
    const isPrice = /cost|need|consume|price/.test(name);
    for (const [index, cell] of moreCells(cells, kind, isPrice).entries()) full[`${name}${index + 1}`] = cell;
  }
  return full;
}

/** Items or attributes with their amounts, and others beside them. Prices stay payable. */
function moreCells(cells: readonly string[], { ids, shares, fewest }: Kinds, isPrice: boolean): readonly string[] {
  const pairs = cells.map((cell) => /^(\d+)\|(\d+)(.*)$/.exec(cell));
  if (pairs.includes(null) || !ids.includes(Number(pairs[0]?.[1]))) return cells;
  const given = pairs.map((pair) => ({ id: Number(pair![1]), amount: pair![2], rest: pair![3] }));
  const length = isPrice ? times * given.length : Math.max(fewest, given.length);
  const others = ids
    .filter((id) => !given.some((one) => one.id === id))
    .map((id, index) => ({ id, amount: given[index % given.length].amount, rest: '' }));
  return [...given, ...others].slice(0, length).map(({ id, amount, rest }) => {
    const full = isPrice ? amount : shares.includes(id) ? largeShare : largeNumber;
    return `${id}|${full}${rest}`;
  });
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
    } else if (isText(value)) set(fullText(field, value));
    else if (typeof value === 'number' && amounts.test(field) && value > 99) set(largeNumber);
  }
}

/** Copies get ids of their own: the client files records by them. */
function moreRecords(records: readonly CCMessage[]): CCMessage[] {
  return Array.from({ length: times }, (_, time) =>
    records.map((record) => {
      const copy = copyOf(record) as CCMessage & Record<string, unknown>;
      const id = Object.keys(copy)[0];
      if (time > 0 && id !== 'type_id' && typeof copy[id] === 'number')
        Object.assign(copy, { [id]: copy[id] + 1000 * time });
      return copy;
    }),
  ).flat();
}
