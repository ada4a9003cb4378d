import type { CellsOf, Column, Columns, NumberedColumn, Table } from '#core/config/table';

/** Whole rows from ones that only say what isn't empty. */
export function rowsOf<C extends Columns>(table: Table<object, C>, rows: readonly Partial<CellsOf<C>>[]): CellsOf<C>[] {
  const single = Object.entries<Column>(table.columns).filter(([, column]) => !('last' in (column as NumberedColumn)));
  const empty = Object.fromEntries(
    single.map(([name, column]) => [name, !column.parse && typeof column.empty === 'number' ? 0 : '']),
  );
  return rows.map((row) => ({ ...empty, ...row }) as CellsOf<C>);
}

/** Cells of a numbered column: `numbered('reward_', ['1001|5'])` is `{ reward_1: '1001|5' }`. */
export function numbered(prefix: string, cells: readonly string[]): Record<string, string> {
  return Object.fromEntries(cells.map((cell, index) => [`${prefix}${index + 1}`, cell]));
}

/** All levels from 0 to the last one. */
export const levelsTo = (last: number) => Array.from({ length: last + 1 }, (_, level) => level);
