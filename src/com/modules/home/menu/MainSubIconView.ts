import { act_sub_icon_sort } from '#core/config/tables/systems';
import { MainSubIconViewUI } from '#res/mainui/MainSubIconViewUI';
import { IconLayerTag, type IconRow } from './iconLayers.ts';
import { MenuActivityIconView } from './MenuActivityIconView.ts';
import { cellSize } from './view/BaseMenuIconLayer.ts';

const edge = 10;
const columns = 5;
/** The height of a row, with room for the time that is left below the icons. */
const rowHeight = 116;
const arrowHeight = 17;
const topBar = 300;

/** The icons behind another one, in rows beside it. */
export class MainSubIconView extends MainSubIconViewUI {
  /** The icon whose row shows; 0 for none. */
  parentID!: number;

  protected override initData(): void {
    this.parentID = 0;
  }

  setSudData(parentId: number, icons: readonly IconRow[]): void {
    this.parentID = parentId;
    const former = [...this.con.children] as MenuActivityIconView[];
    for (const view of former) view.removeSelf();
    for (const [index, icon] of [...icons].sort(act_sub_icon_sort).entries()) {
      const view = former.shift() ?? new MenuActivityIconView(IconLayerTag.City);
      view.InitInfo(icon);
      view.pos((index % columns) * cellSize, Math.floor(index / columns) * rowHeight);
      this.con.addChild(view);
    }
    for (const view of former) view.destroy();
    this.width = cellSize * Math.min(columns, icons.length) + 2 * edge;
    this.height = this.bg.height = rowHeight * Math.ceil(icons.length / columns) + 4;
    this.bg.width = this.width;
    this.bg.x = this.width / 2;
  }

  /** Places the row over an icon of the lower half, or under one of the upper half. The arrow points at the icon. */
  standBeside(icon: { readonly x: number; readonly y: number }, screenWidth: number): void {
    const isOver = icon.y > this.height + arrowHeight + topBar;
    const x = Math.max(0, Math.min(icon.x - 9, screenWidth - this.width));
    this.pos(x, isOver ? icon.y - this.height - arrowHeight : icon.y + cellSize + 2 * arrowHeight);
    this.jianIcon.pos(icon.x - x + 50, isOver ? this.height - 3 : 3);
    this.jianIcon.scaleY = isOver ? 1 : -1;
  }

  override get visible(): boolean {
    return super.visible;
  }

  override set visible(value: boolean) {
    super.visible = value;
    if (!value) this.parentID = 0;
  }
}
