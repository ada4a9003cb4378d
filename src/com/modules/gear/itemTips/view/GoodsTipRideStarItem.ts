/*
 * Draws the star row of a mount's tip, with the player's stock of what the next star costs. The
 * cost comes from the first cost cell of the row for the mount's type and present star, and the
 * icon, bar and button are filled once that cell has been read as a cost.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HeroStarBigItem } from '#modules/items/stars/HeroStarBigItem';
import { GoodsTipRideStarUI } from '#res/bag/GoodsTipRideStarUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';

/** The stars of a mount, and how much the player has of what the next one costs. */
export class GoodsTipRideStarItem extends GoodsTipRideStarUI {
  setData({ typeId, star }: GoodsVO, isTrainable: boolean): this {
    const stars = UIList.SetUIList(this, this.starBox, HeroStarBigItem);
    stars.SetRepeat(5);
    HeroStarBigItem.setUiStarList(stars, star);
    const cost = goodsCell(ConfigManager.getRideStar(typeId, star)?.cost_item_1 ?? '');
    // With a cost but without isTrainable the box is still filled below, yet stays hidden.
    this.costBox.visible = isTrainable && cost !== undefined;
    if (cost) this.showCost(cost);
    return this;
  }

  private showCost({ typeId, num }: { typeId: number; num: number }): void {
    this.costIcon.skin = GoodsVO.GetVoByTypeId(typeId).skin;
    UIProgressBar.SetUIProgressBar(this, this.costBar).SetValue(GoodsManager.instance.GetGoodsNumByTypeId(typeId), num);
    this.addOnClick(this, this.pathBtn, () => TipsUtil.ShowPathTypeIdToTips(typeId));
  }
}
