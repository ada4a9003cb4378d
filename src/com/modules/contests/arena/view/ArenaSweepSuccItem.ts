/*
 * Makes a finished row from one fight record: the static method creates the item and fills it
 * through updateItem, which puts the goods into the list set up by initUI.
 */
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ArenaSweepSuccItemUI } from '#res/arena/ArenaSweepSuccItemUI';
import { UIList } from '#ui/lists/UIList';
import type { p_sweep_reward } from '../arenaMessages.ts';
import { ArenaSweepSuccRewardItem } from './ArenaSweepSuccRewardItem.ts';

const columns = 2;

/** One fight of a sweep, and what it has brought. */
export class ArenaSweepSuccItem extends ArenaSweepSuccItemUI {
  private goods!: UIList<ArenaSweepSuccRewardItem>;

  static of(fight: p_sweep_reward): ArenaSweepSuccItem {
    const item = new ArenaSweepSuccItem();
    item.updateItem(fight);
    return item;
  }

  protected override initUI(): void {
    this.goods = UIList.SetUIList(this, this.listBox, ArenaSweepSuccRewardItem);
    this.goods.isBoxVerticalCenter = true;
  }

  updateItem({ times, rewards }: p_sweep_reward): void {
    this.indexTxt.text = `第${times}次`;
    const goods = GoodsVO.GetSumGoodsVo(rewards.map(({ type_id, num }) => GoodsVO.GetVoByTypeId(type_id, num)));
    // The number of rows depends on the summed goods, rounded up so that an odd last one still
    // gets a row: 5 goods take 3 rows, none take 0.
    this.goods.SetRepeat(columns, Math.ceil(goods.length / columns));
    this.goods.array = goods;
  }
}
