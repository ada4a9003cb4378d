import { GlobalConfig } from '#core/GlobalConfig';
import type { IconRow } from './iconLayers.ts';
import type { MenuActivityIconView } from './MenuActivityIconView.ts';
import { BaseMenuIconLayer, byFloor, cellSize } from './view/BaseMenuIconLayer.ts';

/** `align` of icons. */
const Side = { Left: 1, Right: 2 } as const;

/** The icons at the top of the city: a group at either side. */
export class MainTopIconLayer extends BaseMenuIconLayer {
  protected override setIconList(rows: IconRow[]): void {
    const icons = rows.sort(byFloor);
    const right = this.width - cellSize;
    if (GlobalConfig.isYeGame) {
      this.placeGroup(icons, 8, right, 0, -1);
      return;
    }
    const onSide = (side: number) => icons.filter(({ align }) => align === side);
    this.placeGroup(onSide(Side.Left), 3, 0);
    this.placeGroup(onSide(Side.Right), 3, right, 0, -1);
  }

  /** Upper rows lie above lower ones. */
  protected override placeIcon(row: IconRow, x: number, y: number): MenuActivityIconView {
    const view = super.placeIcon(row, x, y);
    view.zOrder = 720 - y;
    return view;
  }
}
