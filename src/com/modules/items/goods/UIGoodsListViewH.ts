import type { Box } from '#engine/ui/Box';
import { UIList } from '#ui/lists/UIList';
import type { AnyItemView } from '#ui/lists/UIListItemData';
import { GoodsItem } from './GoodsItem.ts';

/**
 * A strip of items, as rewards and costs show them:
 *
 *     this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'center', GoodsItem, 0.86);
 *     this.rewards.array = GoodsVO.parseRewards(row);
 */
export class UIGoodsListViewH<View extends AnyItemView = GoodsItem> extends UIList<View> {
  /** To be set before the items, where it depends on how many there are. */
  itemScale = 1;

  /** "center" puts strips that are shorter than their box into its middle. */
  static setListView(caller: unknown, box: Box, align?: string): UIGoodsListViewH;
  static setListView<View extends AnyItemView>(
    caller: unknown,
    box: Box,
    align: string,
    itemClass: new () => View,
    scale?: number,
    rows?: number,
  ): UIGoodsListViewH<View>;
  static setListView(
    caller: unknown,
    box: Box,
    align = 'left',
    itemClass: new () => AnyItemView = GoodsItem,
    scale = 1,
    rows = 1,
  ): UIGoodsListViewH<AnyItemView> {
    const strip = new UIGoodsListViewH<AnyItemView>();
    strip.itemScale = scale;
    strip.isBoxCenter = align === 'center';
    strip.InitInfo(caller, box, itemClass);
    strip.SetSpace(5);
    strip.SetRepeat(0, rows);
    return strip;
  }

  /** Makes so many items small enough to stand beside each other, where they don't at their usual scale. */
  fitItems(count: number, usualScale: number): void {
    this.itemScale = 1;
    const room = this.list.width - this.spaceX * (count - 1);
    this.itemScale = Math.min(usualScale, room / (count * this.itemWidth));
  }

  /** The width of one item as it is seen. */
  get itemWidth(): number {
    return this.gridSize.width;
  }

  protected override get gridSize(): { width: number; height: number } {
    const { width, height } = super.gridSize;
    return { width: width * this.itemScale, height: height * this.itemScale };
  }

  protected override showItem(view: View, position: number): void {
    view.scale(this.itemScale);
    if ('seenScale' in view) view.seenScale = this.itemScale;
    super.showItem(view, position);
  }

  /** For cells that stamp their rewards: 2 when they are claimed, 3 when it is too late. */
  setFetchState(state: number): void {
    this.AddOtherParamete('show_fetch_state', state);
  }
}
