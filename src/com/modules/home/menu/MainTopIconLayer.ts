import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { Dialog } from '#engine/ui/Dialog';
import type { IconRow } from './iconLayers.ts';
import type { MenuActivityIconView } from './MenuActivityIconView.ts';
import { BaseMenuIconLayer, byFloor, cellSize } from './view/BaseMenuIconLayer.ts';

/** `align` of icons. */
const Side = { Left: 1, Right: 2 } as const;
/** How wide the border of a page is in the wide layout. */
const border = 16;

/** The icons at the top of the city: a group at either side. */
export class MainTopIconLayer extends BaseMenuIconLayer {
  /** Whether something to read lies over the middle of the city. */
  private isPageOpen!: boolean;

  protected override initData(param: [number, number]): void {
    super.initData(param);
    this.isPageOpen = false;
  }

  protected override addEvent(): void {
    super.addEvent();
    this.addEventListener(ModuleCommand.FULL_SCREEN_CHANGE, this, this.onScreen);
  }

  private onScreen(screen: Sprite | null = null): void {
    this.isPageOpen = GlobalConfig.isYeGame && screen instanceof Dialog && !GameValues.isPlace(screen);
    for (const icon of this.viewMap.values()) this.hideUnderPage(icon);
  }

  /** Hides an icon that a page covers in part: half of it would peep out beside the page. */
  private hideUnderPage(icon: MenuActivityIconView): void {
    const { DeviceW, DesignDeviceW, uiScale } = GlobalConfig;
    const pageEnd = DeviceW / 2 + (DesignDeviceW / 2 + border) * uiScale;
    icon.visible = !this.isPageOpen || icon.localToGlobal(new Point()).x >= pageEnd;
  }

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
    this.hideUnderPage(view);
    return view;
  }
}
