/*
 * Draws one star level of a war with its condition and rewards. The level reached comes as the
 * list's parameter, and UpdateItem derives both the grey of the stars and the colour of the text
 * from it.
 */
import type { cfg_csfjj_war_star } from '#core/config/tables/crossServerWar';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { CsgdMissionConditionItemUI } from '#res/csgdwar/CsgdMissionConditionItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A star of a war: grey as long as it isn't reached. */
export class CsgdMissionConditionItem extends CsgdMissionConditionItemUI {
  private goods!: UIGoodsListViewH<GoodsItem>;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, 0.8);
    this.goods.SetSpace(10);
  }

  UpdateItem({ data: star, parameter: reached }: UIListItemData<cfg_csfjj_war_star, number>): void {
    // Levels include the lower ones: with 2 reached, ids 1 and 2 count as reached and 3 stays
    // grey.
    const isReached = star.id <= reached;
    for (const [index, image] of [this.star1, this.star2, this.star3].entries()) {
      // The index starts at 0, so id 2 shows star1 and star2 and hides star3.
      image.visible = index < star.id;
      image.gray = !isReached;
    }
    this.descTxt.text = star.desc;
    this.descTxt.color = isReached ? ColorUtil.FONT_GREEN : ColorUtil.BLACK;
    this.goods.array = GoodsVO.parseRewards(star);
  }
}
