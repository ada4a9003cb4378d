/*
 * Swaps the client's tables for damaged ones after a normal login, and expects that neither the
 * repeated login messages nor any dialog reports an error. Each damage turns a sheet of columns
 * and rows into another, which is encoded and read like a pack. The order matters: whole tables
 * first, then login and samples, and only then the damage, because the demo server reads the same
 * tables.
 */
import { expect, test } from 'vitest';
import { encodeTable } from '#core/config/encodePack';
import { type Column, type Columns, forgetRows, type Table } from '#core/config/table';
import type { Message } from '#core/net/codec';
import { sampleFor } from '#demo/play/sampleFor';
import { readTables } from '#demo/server/readTables';
import { World } from '#demo/server/World';
import { features } from '#demo/world/features';
import { faults } from '#engine/core/faults';
import { useDemoWorld } from './demoGame.ts';
import { arrive } from './fakes/fakeContent.ts';
import { allDialogs } from './screens/registeredDialogs.ts';

/** A table as a pack brings it that was made for another client. */
interface Sheet {
  readonly columns: Columns;
  readonly rows: readonly Readonly<Record<string, string | number>>[];
}

/**
 * Numbered cells share one column that is listed without the number: `reward12` isn't found, so
 * `reward` is taken.
 */
const columnOf = ({ columns }: Sheet, field: string): Column => columns[field] ?? columns[field.replace(/\d+$/, '')];

type Change<Value> = (value: Value, field: string) => Value | undefined;

/** Fields whose value becomes nothing go. */
function changeFields<Value>(record: Readonly<Record<string, Value>>, change: Change<Value>): Record<string, Value> {
  const fields = Object.entries(record).flatMap(([field, value]): [string, Value][] => {
    const changed = change(value, field);
    return changed === undefined ? [] : [[field, changed]];
  });
  return Object.fromEntries(fields);
}

/** Without their keys tables would have no rows, so these stay. */
function changeColumns(sheet: Sheet, column: Change<Column>, cell: Change<string | number>): Sheet {
  // Wraps a change so that key fields pass through untouched; the same wrapper serves columns and
  // cells.
  const butKeys =
    <Value>(change: Change<Value>): Change<Value> =>
    (value, field) =>
      columnOf(sheet, field).isKey ? value : change(value, field);
  return {
    columns: changeFields(sheet.columns, butKeys(column)),
    rows: sheet.rows.map((row) => changeFields(row, butKeys(cell))),
  };
}

const none = () => undefined;
/**
 * A column with `parse` counts as text, whatever its empty value is. `parse` is dropped, for it
 * belongs to the old kind.
 */
const otherKind = ({ empty, parse, ...column }: Column): Column => {
  return { ...column, empty: typeof empty === 'string' || parse ? 0 : '' };
};

const damages: [string, (sheet: Sheet) => Sheet][] = [
  [
    'without half of their rows',
    ({ columns, rows }) => ({ columns, rows: rows.filter((_, index) => index % 2 === 1) }),
  ],
  ['without any row', ({ columns }) => ({ columns, rows: [] })],
  ['without any column but the keys', (sheet) => changeColumns(sheet, none, none)],
  [
    'with numbers for texts and texts for numbers',
    (sheet) => changeColumns(sheet, otherKind, (cell) => (typeof cell === 'string' ? 7 : '七')),
  ],
];

const demo = useDemoWorld();
const dialogs = allDialogs();

function fillTables(damage: (sheet: Sheet) => Sheet): void {
  const tables = [...new World(features).rows()].map(([{ name, columns }, rows]) => {
    const sheet = damage({ columns, rows: rows as Sheet['rows'] });
    return encodeTable({ name, columns: sheet.columns } as Table, sheet.rows as never);
  });
  // Rows that are already known have to go first, or the client could still find what the damaged
  // tables lack.
  for (const table of new World(features).rows().keys()) forgetRows(table);
  readTables(tables);
}

test.for(damages)('login and every dialog stand tables %s', async ([, damage]) => {
  // The demo server looks things up in the same tables: what it has to say, it says before.
  fillTables((sheet) => sheet);
  const login: Message[] = [];
  const game = demo.enter((message) => {
    login.push(message);
    return message;
  });
  // The samples are made while the tables are whole; only the dialogs shall meet the damage, not
  // the making of their events.
  const samples = dialogs.map(([name, event]) => ({ name, event, sample: sampleFor(event, game.player) }));
  const seen: string[] = [];
  let current = 'login';
  faults.report = (error) => seen.push(`${current}: ${(error as Error).stack}`);

  fillTables(damage);
  // Sends the recorded login once more, so that the client handles it with the damaged tables.
  // `splice(0)` empties the list and hands over its old contents.
  game.server.push(...login.splice(0));
  for (const { name, event, sample } of samples) {
    current = name;
    game.raise(event, sample);
    game.closeDialogs();
    await arrive(game.stage);
  }
  expect(seen).toEqual([]);
});
