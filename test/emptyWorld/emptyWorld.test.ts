/*
 * Compares the names in the client's sources with the rows and sources of the demo world, and
 * expects the differences to be just the listed exceptions. Both source trees are read once and
 * stripped of comments, and the three tests share them. Tables are judged by the rows a fresh
 * world holds, messages and their fields by the source texts alone.
 */
import { expect, test } from 'vitest';
import * as declared from '#core/config/allTables';
import type { Columns, Table } from '#core/config/table';
import { World } from '#demo/server/World';
import { features } from '#demo/world/features';
import { sourceTexts } from '../client/sourceTexts.ts';
import { messagesHeard } from '../screens/registeredDialogs.ts';
import { findEmptyFields, type Sources } from './emptyFields.ts';
import { emptyFields, emptyPlaces, unsentMessages } from './emptyPlaces.ts';

/*
 * Behind each table, column, message and field that the client reads and the demo world never fills lies a branch that nobody
 * has seen. Who reads and who sends is told by the names in the sources.
 */

const comments = /\/\*.*?\*\/|\/\/[^\n]*/gs;
/**
 * Without comments, a name that is only mentioned in prose doesn't count as read or sent. Without
 * the folder of tables, a column that is named only there doesn't count as read.
 */
const sourcesOf = (folder: string): Sources =>
  Object.fromEntries(
    Object.entries(sourceTexts(folder))
      .filter(([path]) => !path.startsWith('/src/core/config/tables/'))
      .map(([path, source]) => [path, source.replace(comments, '')]),
  );
const client = sourcesOf('src');
const demo = sourcesOf('demo');

/**
 * Words inside strings count, too, so a field chosen by a quoted name is found.
 */
const namesIn = (sources: Sources) =>
  new Set(Object.values(sources).flatMap((source) => source.match(/[a-z_]\w*/gi) ?? []));

type AnyTable = Table<object, Columns>;
type Row = Readonly<Record<string, unknown>>;

/**
 * The module may export other things than tables; a table is a function, here a class, that
 * carries its columns itself.
 */
const isTable = (value: unknown): value is AnyTable => typeof value === 'function' && 'columns' in value;

/** `reward_1`, `reward_2` … are cells of one column. */
const columnOf = (cell: string, { columns }: AnyTable) => (cell in columns ? cell : cell.replace(/\d+$/, ''));

function filledColumns(table: AnyTable, rows: readonly Row[]): ReadonlySet<string> {
  // One filled cell in one row is enough for its column. 0, null and empty texts count as empty,
  // and so does the text '0', which would be truthy by itself.
  const cells = rows.flatMap((row) => Object.keys(row).filter((cell) => row[cell] && row[cell] !== '0'));
  return new Set([...new Set(cells)].map((cell) => columnOf(cell, table)));
}

function findEmptyPlaces(): string[] {
  const names = namesIn(client);
  // Code that reads `reward_1` also reads the column `reward_`, so names are kept both with and
  // without their last digits.
  const read = new Set([...names, ...[...names].map((name) => name.replace(/\d+$/, ''))]);
  // The word after the name keeps `cfg_hero` from being taken for read because of
  // `cfg_hero_baseCache`.
  const isTableRead = ({ name }: AnyTable) => [...names].some((one) => one.startsWith(`${name}Cache`));
  const held = new World(features).rows() as ReadonlyMap<AnyTable, readonly Row[]>;
  return (Object.values(declared) as unknown[]).filter(isTable).flatMap((table) => {
    const rows = held.get(table) ?? [];
    // A table without rows is reported once, by its bare name, instead of column by column.
    if (rows.length === 0) return isTableRead(table) ? [table.name] : [];
    const filled = filledColumns(table, rows);
    // Only the column's name is compared, not the table it is read from. So a common one such as
    // `x` counts as read here if any client code uses that word.
    const empty = Object.keys(table.columns).filter((column) => read.has(column) && !filled.has(column));
    return empty.map((column) => `${table.name}.${column}`);
  });
}

/**
 * Sorted like the findings, as `toEqual` minds the order. Duplicates stay in and make the
 * comparison fail.
 */
const allOf = (exceptions: Readonly<Record<string, readonly string[]>>) => Object.values(exceptions).flat().sort();

test('the demo world fills all tables and columns that the client reads', () => {
  expect(findEmptyPlaces().sort()).toEqual(allOf(emptyPlaces));
});

test('the demo server sends all messages that the client listens to', () => {
  const sent = namesIn(demo);
  // Any mention in the demo's code counts as sending.
  const unsent = messagesHeard().filter((name) => !sent.has(name));
  expect(unsent.sort()).toEqual(allOf(unsentMessages));
});

test('the demo server fills all fields of its messages that the client reads', () => {
  expect(findEmptyFields(client, demo).sort()).toEqual(allOf(emptyFields));
});
