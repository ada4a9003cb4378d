import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { GuaJiDropOutItemUI } from '#res/guaJi/GuaJiDropOutItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** Items that every pass gives, and which aren't worth listing. */
const usual: readonly number[] = [
  ItemConst.COST_EXP,
  ItemConst.COST_SILVER,
  ItemConst.COST_TRIVAL,
  ItemConst.COST_HERO_EXP,
];

/** How many items fit into the row; the half one shows that there are more. Smaller ones would be hard to recognise. */
const mostInSight = 7.5;

const bestFirst = (a: GoodsVO, b: GoodsVO) => b.color - a.color || a.typeId - b.typeId;

/** What can be found on a pass. */
export class GuaJiDropOutItem extends GuaJiDropOutItemUI {
  private goods!: UIGoodsListViewH;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox);
    this.goods.SetSpace(10);
  }

  UpdateItem({ data }: UIListItemData<number>): void {
    this.show(data);
  }

  show(pass: number, title = `第 ${pass} 关掉落`): void {
    const shown = numberList(ConfigManager.cfg_main_battleCache.get(pass)?.quick_gains_show ?? '');
    const found = shown.filter((typeId) => !usual.includes(typeId));
    this.txtTitle.text = title;
    this.goods.fitItems(Math.min(found.length, mostInSight), 1);
    this.goods.array = found.map((typeId) => GoodsVO.GetVoByTypeId(typeId, 0)).sort(bestFirst);
  }
}
