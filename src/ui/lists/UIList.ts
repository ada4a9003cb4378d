import { Handler, type Method } from '#engine/core/Handler';
import type { Box } from '#engine/ui/Box';
import { type AnyItemView, type ItemOf, UIListItemData } from './UIListItemData.ts';
import { UiListBase } from './UiListBase.ts';

/**
 * The list of nearly every screen:
 *
 *     this.goods = UIList.SetUIList(this, this.goodsBox, GoodsItem, this.onSelect, false);
 *     this.goods.SetSpace(12, 12);
 *     this.goods.array = bag.goods;
 */
export class UIList<View extends AnyItemView = AnyItemView> extends UiListBase<View> {
  /**
   * Makes a list in a box of the scene. The select method gets the entry that was chosen; without one the list shows
   * no selection. With `isSelectOne` the first of the first entries is selected by itself.
   */
  static SetUIList<View extends AnyItemView>(
    caller: unknown,
    list: Box,
    itemRender: new () => View,
    onSelect: ((item: ItemOf<View>) => void) | null = null,
    isSelectOne = true,
  ): UIList<View> {
    const made = new UIList<View>();
    made.InitInfo(caller, list, itemRender, onSelect, isSelectOne);
    return made;
  }

  /** An entry whose id isn't its position. */
  static GetItemData<Data, Parameter = null>(
    index: number,
    data: Data,
    parameter: Parameter = null as Parameter,
  ): UIListItemData<Data, Parameter> {
    return new UIListItemData(index, data, parameter);
  }

  /** Selects an entry for the player. It comes into sight, unless it is selected already: then he may have scrolled on. */
  choose(index: number): void {
    const { selectedIndex: before } = this;
    this.selectedIndex = index;
    if (index !== before) this.bringIntoView(index);
  }

  /** Fills the view of a position anew, if it can be seen. */
  refreshItemDta(index: number): void {
    const view = this.GetItem(index);
    if (view) this.showItem(view, index);
  }

  /** Gives the entry at a position another value, which shows at once if the entry can be seen. */
  ModifyItemData(index: number, data: ItemOf<View>['data']): void {
    const item = this.array.get(index);
    if (!item) return;
    item.data = data;
    this.refreshItemDta(index);
  }

  /** For views that look up in their parameter what their buttons do, by the buttons' names. */
  AddCustomHandler(btnName: string, caller: object, method: Method, args: unknown[] | null = null): void {
    const known = (this.parameter?.customHandlers ?? []) as [string, Handler][];
    this.AddOtherParamete('customHandlers', [...known, [btnName, Handler.create(caller, method, args, false)]]);
  }

  /** Adds to the parameter that all entries share. */
  AddOtherParamete(name: string, value: unknown): void {
    this.parameter ??= {};
    this.parameter[name] = value;
  }

  clearParameter(): void {
    this.parameter = null;
  }

  get visible(): boolean {
    return this.list.visible;
  }

  set visible(value: boolean) {
    this.list.visible = value;
  }

  /** Scrolls by one line. */
  side(isUp: boolean): void {
    const { scrollBar, lineSize } = this;
    if (scrollBar) scrollBar.value += isUp ? -lineSize : lineSize;
  }
}
