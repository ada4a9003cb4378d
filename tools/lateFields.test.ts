/*
 * Runs the finder over a small view hierarchy given as text, with a non-view class and plain
 * functions beside it, and expects only the instance initialisers of the view.
 */
import { expect, test } from 'vitest';
import { lateFields } from './lateFields.ts';

test('finds what a view would set after its hooks', () => {
  const sources = new Map([
    ['BagUI.ts', 'export class BagUI extends BaseDialog {\n  declare list: Box;\n}'],
    [
      'BagDialog.ts',
      `
const page = 1;
export class BagDialog<Item> extends BagUI {
  private static readonly TABS = 3;
  private list!: UIList<Item>;
  private page = 1;
  private override readonly onGoods: (goods: Item) => void = () => {};
  private state: {
    page: number;
  } = { page };

  show(page = 1, then: () => void = () => {}): void {
    this.page = page;
  }
}

function rowsOf(): number[] {
  const rows = [1];
  return rows;
}

class Row {
  place = 0;
}`,
    ],
  ]);
  expect(lateFields(sources).map(({ file, line }) => `${file}:${line}`)).toEqual([
    'BagDialog.ts:6',
    'BagDialog.ts:7',
    'BagDialog.ts:10',
  ]);
});
