import { expect, test } from 'vitest';
import { lateFields } from './lateFields.ts';

const linesOf = (sources: Record<string, string>) =>
  lateFields(new Map(Object.entries(sources))).map(({ file, line }) => `${file}:${line}`);

test('finds what a view would set after its hooks', () => {
  const sources = {
    'BagUI.ts': 'export class BagUI extends BaseView {\n  declare list: Box;\n}',
    'BagView.ts': `
const page = 1;
export class BagView<Item> extends BagUI {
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
  };
  expect(linesOf(sources)).toEqual(['BagView.ts:6', 'BagView.ts:7', 'BagView.ts:10']);
});

test('a dialog has start values where its initData, or that of its family, sets none', () => {
  const sources = {
    'ListDialog.ts': `
export class ListDialog extends BaseDialog {
  protected rows: Row[] = [];
  protected chosen = 0;
  private page = 1;

  protected override initData(param: Param): void {
    this.panelBgURL = param.ground;
    this.page = param.page;
  }

  private turn(): void {
    this.rows = [];
  }
}`,
    'BagDialog.ts': `
export class BagDialog extends ListDialog {
  override panelBgURL = 'bag.jpg';
  private isOpen = false;

  protected override initData(param: Param): void {
    this.chosen = this.kind = param.place;
  }
}`,
    'HeroDialog.ts': `
export class HeroDialog extends BaseDialog {
  private kind = 0;
}`,
  };
  // `chosen` is set by the `initData` of the derived class, `page` by that of its own,
  // `panelBgURL` by that of the base. `rows` is set only in `turn`, and the `kind` of HeroDialog
  // only by a class outside its family.
  expect(linesOf(sources)).toEqual(['ListDialog.ts:4', 'ListDialog.ts:5', 'BagDialog.ts:3']);
});
