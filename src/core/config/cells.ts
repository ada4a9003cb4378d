/** In columns of levels and days: nobody reaches it, as what it would open isn't announced yet. */
export const never = 999;

/** The numbers of a cell like `1|2|3` or `{1,2}|{3,4}`, in one list. An empty cell has none. */
export function numberList(cell: string): number[] {
  const values = cell.replace(/[[\]{}]/g, '');
  return values ? values.split(/[|,]/).map(Number) : [];
}

/** The values of a single entry, which its tables write as `1001|5`, `{1001,5}` or `[1001,"5"]`. */
export const valuesOf = (entry: string): string[] => entry.replace(/[[\]{}"]/g, '').split(/[|,]/);

/** The entries of a cell like `1|2|3,4|5|6`; an empty cell or "0" has none. */
export function numberTriples(cell: string): [number, number, number][] {
  if (!cell || cell === '0') return [];
  return cell.split(',').map((entry) => entry.split('|').map(Number) as [number, number, number]);
}

/** All whole numbers from the first to the last. */
export function numbersFrom(first: number, last: number): number[] {
  return Array.from({ length: Math.max(0, last - first + 1) }, (_, index) => first + index);
}

/** The cells of a row's numbered columns, up to the first column that the row doesn't have. */
export function cellsOf(row: object, prefix: string, last = 29): string[] {
  const cells: string[] = [];
  for (let number = 1; number <= last; number++) {
    const cell = (row as Record<string, unknown>)[prefix + number];
    if (cell === undefined) break;
    cells.push(String(cell));
  }
  return cells;
}

/** An item with its count, as reward and cost cells hold it: `1001|5`, or `1001|5|限` with a mark for its corner. */
export interface GoodsCell {
  readonly typeId: number;
  readonly num: number;
  readonly cornerMark?: string;
}

/** Some tables write `{1001,5}`, and `0|0` for nothing. */
export function goodsCell(cell = ''): GoodsCell | undefined {
  const [typeId, num, cornerMark] = valuesOf(cell);
  return num !== undefined && typeId !== '0' ? { typeId: Number(typeId), num: Number(num), cornerMark } : undefined;
}

/** What some tables and settings write as `{1001,5}|{1002,8}`. */
export const bracedGoods = (text: string): GoodsCell[] =>
  [...text.matchAll(/\{(\d+),(\d+)\}/g)].map(([, typeId, num]) => ({ typeId: Number(typeId), num: Number(num) }));

/** The items of a row's `reward_1`, `reward_2` ... or another prefix. Cells that are empty or "0" are passed over. */
export function goodsCells(row: object, prefix = 'reward_'): GoodsCell[] {
  return cellsOf(row, prefix).flatMap((cell) => goodsCell(cell) ?? []);
}
