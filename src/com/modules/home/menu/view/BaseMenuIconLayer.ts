import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SystemAccess } from '#core/SystemAccess';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { menu_icon_layerUI } from '#res/mainui/menu_icon_layerUI';
import type { BaseView } from '#ui/dialogs/BaseView';
import { IconLayerTag, type IconRow } from '../iconLayers.ts';
import { MainIconConfig } from '../MainIconConfig.ts';
import { MenuActivityIconView } from '../MenuActivityIconView.ts';

/** The side of the square in which an icon stands. */
export const cellSize = 100;
const bubbleOrder = 9999;

/** Shows the icons that are open for one part of the screen. Icons that stay open keep their views. */
export abstract class BaseMenuIconLayer extends menu_icon_layerUI {
  show_tag!: number;
  /** The `pos` of the icons that stand here; 0 for all. */
  flag!: number;
  protected viewMap!: Map<number, MenuActivityIconView>;
  /** Views of icons that have closed, for those that open next. */
  private tempIconList!: MenuActivityIconView[];
  private tipViewMap!: Map<number, BaseView>;

  constructor(showTag: number, flag = 0) {
    super([showTag, flag]);
  }

  protected override initData([showTag, flag]: [number, number]): void {
    this.show_tag = showTag;
    this.flag = flag;
    this.viewMap = new Map();
    this.tempIconList = [];
    this.tipViewMap = new Map();
    this.mouseThrough = true;
  }

  protected override addEvent(): void {
    for (const event of [...SystemAccess.systemsOpenOn, ModuleCommand.SET_ICON_LIST]) {
      this.addEventListener(event, this, this.updateView);
    }
    this.addEventListener(ModuleCommand.CHECK_ICON_TIP_VIEW, this, this.checkIconTipView);
  }

  updateView(): void {
    this.dropTempIcons();
    const rows = [...ConfigManager.cfg_activity_iconCache.values()].filter((row) => this.belongsHere(row));
    const open = new Set(rows.map(({ id }) => id));
    for (const [id, view] of this.viewMap) if (!open.has(id)) this.takeOff(id, view);
    this.setIconList(rows);
  }

  /** Places the icons. */
  protected abstract setIconList(rows: IconRow[]): void;

  private belongsHere({ id, show_tag, pos, parentID }: IconRow): boolean {
    const isOfLayer = show_tag === this.show_tag || show_tag === IconLayerTag.Both;
    if (!isOfLayer || (this.flag > 0 && pos !== this.flag) || parentID !== 0) return false;
    return MenuDataCenter.instance.isIconOpen(id) || MenuDataCenter.instance.isShownByHost(id);
  }

  private takeOff(id: number, view: MenuActivityIconView): void {
    view.reset();
    view.removeSelf();
    this.viewMap.delete(id);
    this.tempIconList.push(view);
    const bubble = this.tipViewMap.get(id);
    if (bubble) bubble.visible = false;
  }

  private dropTempIcons(): void {
    for (const view of this.tempIconList) view.destroy();
    this.tempIconList = [];
  }

  /** The view of an icon, which stays as it is while the icon is open. */
  protected viewOf(row: IconRow): MenuActivityIconView {
    const known = this.viewMap.get(row.id);
    if (known) {
      if (MainIconConfig.getConfig(row.id)?.custom) known.updateCustomView();
      return known;
    }
    const view = this.tempIconList.pop() ?? new MenuActivityIconView(this.show_tag);
    this.viewMap.set(row.id, view);
    view.InitInfo(row);
    return this.addChild(view);
  }

  /** Lays a group out in lines, to the right of its first place or, with a `step` of -1, to the left. */
  protected placeGroup(rows: readonly IconRow[], columns: number, startX: number, startY = 0, step: 1 | -1 = 1): void {
    rows.forEach((row, index) => {
      const column = index % columns;
      const line = Math.floor(index / columns);
      this.placeIcon(row, startX + step * column * cellSize, startY + line * cellSize);
    });
  }

  protected placeIcon(row: IconRow, x: number, y: number): MenuActivityIconView {
    const view = this.viewOf(row);
    view.pos(x, y);
    this.checkIconTipView(row.id);
    return view;
  }

  /** Shows, moves or hides the bubble of an icon. */
  checkIconTipView(iconId: number): void {
    const icon = this.viewMap.get(iconId);
    const tip = MainIconConfig.getConfig(iconId)?.tipView;
    if (!icon?.parent || !tip) return;
    let bubble = this.tipViewMap.get(iconId);
    if (!tip.isShow()) {
      if (bubble) bubble.visible = false;
      return;
    }
    if (!bubble) {
      bubble = this.addChild(new tip.renderClass());
      bubble.zOrder = bubbleOrder;
      this.addOnClick(this, bubble, () => this.viewMap.get(iconId)?.openSystem());
      this.tipViewMap.set(iconId, bubble);
    }
    bubble.visible = true;
    bubble.pos(icon.x + (tip.x ?? 0), icon.y + (tip.y ?? 0));
    bubble.onOpen(tip.param);
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    this.dropTempIcons();
    super.destroy(destroyChild);
  }
}

/** The order of icons in the city. */
export const byFloor = (a: IconRow, b: IconRow): number => a.floor - b.floor || a.weight - b.weight;
