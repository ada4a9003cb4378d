import { ConfigManager } from '#core/config/ConfigManager';
import type { Sprite } from '#engine/display/Sprite';
import { GoodsPathViewUI } from '#res/base/GoodsPathViewUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { followPath, isLeading, type ObtainPath, pathsOf } from '../obtainPaths.ts';
import { GoodsPathBoxItem } from './GoodsPathBoxItem.ts';

/** A strip of the ways to an item, which screens put beside a cost. */
export class GoodsPathView extends GoodsPathViewUI {
  private list!: UIList<GoodsPathBoxItem>;
  private typeId!: number;
  private paths!: ObtainPath[];

  /** The strip of a screen, made when it is first needed; none for an item that comes from nowhere. */
  static show(parent: Sprite, typeId: number, x = 0, y = 0, title = '获取途径'): GoodsPathView | null {
    const item = ConfigManager.cfg_itemCache.get(typeId);
    if (!item || pathsOf(item.get_path).length === 0) return null;
    const view = GoodsPathView.in(parent, x, y);
    view.typeId = typeId;
    view.titleTxt.text = title;
    view.setPathStr(item.get_path, item.show_path_count);
    return view;
  }

  /** Shows the strip for ways from a cell of a table. With a count, the others show when the player asks for more. */
  static showPath(parent: Sprite, cell: string, x = 0, y = 0, count = 0): GoodsPathView {
    const view = GoodsPathView.in(parent, x, y);
    view.setPathStr(cell, count);
    return view;
  }

  private static in(parent: Sprite, x: number, y: number): GoodsPathView {
    const found = parent.getChildByName('GoodsPathView') as GoodsPathView | null;
    return (found ?? parent.addChild(new GoodsPathView())).pos(x, y) as GoodsPathView;
  }

  protected override initData(): void {
    this.typeId = 0;
    this.paths = [];
  }

  protected override initUI(): void {
    this.list = UIList.SetUIList(this, this.goodsPath, GoodsPathBoxItem, this.onSelect, false);
    this.list.isBoxCenter = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.gengDuo, () => this.showFirst(this.paths.length));
  }

  /** Shows the ways from a cell of a table. With a count, the others show when the player asks for more. */
  setPathStr(cell: string, count = 0): void {
    this.paths = pathsOf(cell);
    this.showFirst(count || this.paths.length);
  }

  private showFirst(count: number): void {
    this.list.array = this.paths.slice(0, count);
    this.gengDuo.visible = count < this.paths.length;
  }

  private onSelect({ data: path }: UIListItemData<ObtainPath>): void {
    if (isLeading(path)) followPath(path, this.typeId);
    else TipsUtil.showTips(path.desc);
  }
}
