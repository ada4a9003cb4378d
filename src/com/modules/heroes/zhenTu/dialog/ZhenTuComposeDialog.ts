/*
 * Composes a better item from the one it is opened with. `onOpen` keeps that item, `Refresh` works
 * out from the bag how many can be made, and `compose` hands this limit on with the chosen count,
 * so it relies on a `Refresh` before it.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { composeOf } from '#modules/items/bag/composeOf';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ZhenTuComposeDialogUI } from '#res/zhentu/ZhenTuComposeDialogUI';

/** Makes better items of the charts out of simple ones. */
export class ZhenTuComposeDialog extends ZhenTuComposeDialogUI {
  private source!: GoodsVO;
  /** How many items can be made. */
  private most!: number;

  protected override addClick(): void {
    this.addOnClick(this, this.goBtn, this.compose);
  }

  override onOpen(source: GoodsVO): void {
    this.source = source;
    this.Refresh();
  }

  protected override Refresh(): void {
    const { source } = this;
    const recipe = ConfigManager.cfg_item_composeCache.get(source.typeId);
    // Reset before the recipe is looked up, so that an item without one leaves no earlier limit
    // behind.
    this.most = 0;
    if (!recipe) return;
    const owned = GoodsManager.instance.GetGoodsNumByTypeId(source.typeId);
    // 7 owned at 3 each make 2, and 1 is left over.
    this.most = Math.floor(owned / recipe.need_num);
    this.goBtn.gray = this.most === 0;
    this.oldItem.SetItemData(source.typeId);
    this.newItem.SetItemData(recipe.target_item_id);
    const color = this.most > 0 ? ColorUtil.FONT_GREEN_2 : ColorUtil.FONT_RED;
    this.costTxt.innerHTML = `${ColorUtil.GetColorHtml(owned, color)}/${recipe.need_num}`;
    this.countBox.setRange(this.most, this.countBox.count);
  }

  private compose(): void {
    // Stays open unless `composeOf` reports success.
    if (composeOf(this.source, this.countBox.count, this.most)) this.close();
  }
}
