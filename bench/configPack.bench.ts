/**
 * How fast the configuration pack is read into the tables' caches, against the same rows from JSON. The pack is as large as
 * a real one may get: 50 MB of mostly short texts, in all tables. Most of the time goes into keeping so many rows, not into
 * reading them.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ConfigParseManager, forgetTables, isTable } from '#core/config/ConfigParseManager';
import { encodePack, encodeTable } from '#core/config/encodePack';
import type { Column, NumberedColumn, Table } from '#core/config/table';
import { Clock } from '#engine/core/Clock';
import { engine } from '#engine/Engine';
import { ByteBuffer } from '#engine/io/ByteBuffer';
import { inflate } from '#engine/io/zlib';
import { judge, middleOf, timeOf } from './compare.ts';

const ROWS_PER_TABLE = 2900;
const RUNS = 6;
/** How many times as long as with JSON it may take. */
const limit = 1;
const BUDGET_MS = 10;
const ROWS_PER_STEP = 200;

let seed = 1;
function random(below: number): number {
  seed = (seed * 1103515245 + 12345) & 0x7fffffff;
  return seed % below;
}

const texts = [
  () => '',
  () => '0',
  () => `${10_000_000 + random(9999)}|${random(99)}`,
  () => `icon_${random(9999)}`,
  () => Array.from({ length: 2 + random(18) }, () => String.fromCharCode(0x4e00 + random(0x51a5))).join(''),
];

function cell(column: Column, row: number): string | number {
  if (column.parse) return '1|2|3';
  if (typeof column.empty === 'number') return column.isKey ? row : random(random(2) ? 9 : 300);
  return column.isKey ? `key_${row}` : texts[random(texts.length)]();
}

function makeRow(table: Table, row: number): Record<string, string | number> {
  const cells = Object.entries(table.columns).flatMap(([name, column]) => {
    const { first, last } = column as NumberedColumn;
    const names = first === undefined ? [name] : [0, 1, 2].map((i) => name + Math.min(first + i, last));
    return names.map((field) => [field, cell(column, row)]);
  });
  return Object.fromEntries(cells);
}

const tables = (Object.values(ConfigManager) as unknown[]).filter(isTable);
const rows = tables.map((table) => Array.from({ length: ROWS_PER_TABLE }, (_, row) => makeRow(table, row)));
const json = JSON.stringify(rows);
const pack = inflate(encodePack(tables.map((table, index) => encodeTable(table, rows[index] as never))));
rows.length = 0;

const jsonTimes: number[] = [];
const readTimes: number[] = [];
const slices: number[] = [];
console.log = () => {};

function readJson(): void {
  forgetTables();
  for (const [index, rows] of (JSON.parse(json) as object[][]).entries()) {
    for (const row of rows) for (const { file } of tables[index].listeners) file(row);
  }
}

for (let run = 0; run < RUNS; run++) {
  jsonTimes.push(timeOf(readJson));

  engine.reset(new Clock());
  ConfigParseManager.instance.parseCCConfigFile(new ByteBuffer(pack));
  ConfigParseManager.instance.parseDataCC(BUDGET_MS, ROWS_PER_STEP);
  let total = 0;
  while (!ConfigManager.success) {
    const spent = timeOf(() => engine.update());
    // Waiting for the next tick costs nothing worth counting.
    if (spent < 0.1) continue;
    total += spent;
    if (run > 0) slices.push(spent);
  }
  readTimes.push(total);
}

// The best of the runs: what else the machine does only makes them slower.
const ratio = Math.min(...readTimes) / Math.min(...jsonTimes);
console.info(`${(pack.length / 1e6).toFixed(0)} MB in ${tables.length} tables`);
console.info(`against JSON: ${ratio.toFixed(2)} (at most ${limit})`);
console.info(
  `slices of ${BUDGET_MS} ms: longest ${Math.max(...slices).toFixed(1)} ms, median ${middleOf(slices).toFixed(1)} ms`,
);
judge(ratio > limit);
