import { numberList } from '#core/config/cells';
import type { CellsOf, Column, Columns, NumberedColumn, Table } from '#core/config/table';

/** Completes rows that only say what isn't empty. */
export function rowsOf<C extends Columns>(table: Table<object, C>, rows: readonly Partial<CellsOf<C>>[]): CellsOf<C>[] {
  const single = Object.entries<Column>(table.columns).filter(([, column]) => !('last' in (column as NumberedColumn)));
  const empty = Object.fromEntries(
    single.map(([name, column]) => [name, !column.parse && typeof column.empty === 'number' ? 0 : '']),
  );
  return rows.map((row) => ({ ...empty, ...row }) as CellsOf<C>);
}

/** The first two numbers of a cell like `1001|5`: what it is, and how much of it. */
export function amountIn(cell: string): [type: number, num: number] {
  const [type = 0, num = 0] = numberList(cell);
  return [type, num];
}

/** Cells of a numbered column: `numbered('reward_', ['1001|5'])` is `{ reward_1: '1001|5' }`. */
export function numbered(prefix: string, cells: readonly string[]): Record<string, string> {
  return Object.fromEntries(cells.map((cell, index) => [`${prefix}${index + 1}`, cell]));
}

/** Places of a ranking from the first to the last one, and how much of the winner's gold each band gets. */
const shares = [
  [1, 1, 1],
  [2, 2, 0.8],
  [3, 3, 0.6],
  [4, 10, 0.4],
  [11, 50, 0.2],
  [51, 200, 0.1],
] as const;

export type PlaceBand = readonly [from: number, to: number, gold: number];

/** The rewards of a ranking in gold, down to the last place that gets any. */
export const placeBands = (gold: number, lastPlace = 50): PlaceBand[] =>
  shares
    .filter(([from]) => from <= lastPlace)
    .map(([from, to, share]) => [from, to, Math.round(gold * share)] as const);
