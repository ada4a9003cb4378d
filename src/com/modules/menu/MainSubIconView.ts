/*
 * Fills a row with the sorted icons that belong to a parent icon and fits the background to their
 * number. Icon views are reused from one filling to the next, and hiding the row forgets its
 * parent.
 */
import { act_sub_icon_sort } from '#core/config/tables/systems';
import { MainSubIconViewUI } from '#res/mainui/MainSubIconViewUI';
import { MenuActivityIconView } from './MenuActivityIconView.ts';
import { cellSize, type IconRow } from './view/BaseMenuIconLayer.ts';
import { IconLayerTag } from './view/iconLayers.ts';

const edge = 10;

/** The icons behind another one, in a row above it. */
export class MainSubIconView extends MainSubIconViewUI {
  /** The icon whose row shows; 0 for none. */
  parentID!: number;

  protected override initData(): void {
    this.parentID = 0;
  }

  setSudData(parentId: number, icons: readonly IconRow[]): void {
    this.parentID = parentId;
    // A copy, because removing views changes the children while the loop runs. It then serves as
    // the stock to draw from, and what is left over is destroyed.
    const former = [...this.con.children] as MenuActivityIconView[];
    for (const view of former) view.removeSelf();
    for (const icon of [...icons].sort(act_sub_icon_sort)) {
      const view = former.pop() ?? new MenuActivityIconView(IconLayerTag.City);
      view.InitInfo(icon);
      this.con.addChild(view);
    }
    for (const view of former) view.destroy();
    // Three icons take three cells and 20 for both edges.
    this.width = cellSize * icons.length + 2 * edge;
    this.bg.width = this.width;
    this.bg.x = this.width / 2;
  }

  /** The arrow points at the icon. */
  jianIconPos(x: number, y: number): void {
    this.jianIcon.pos(x, y);
  }

  override get visible(): boolean {
    return super.visible;
  }

  override set visible(value: boolean) {
    super.visible = value;
    if (!value) this.parentID = 0;
  }
}
