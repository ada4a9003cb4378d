import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ArenaSweepSuccRewardItemUI } from '#res/arena/ArenaSweepSuccRewardItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

const countX = 40;

/** One item that a fight of a sweep has brought: its name, icon and number in a line. */
export class ArenaSweepSuccRewardItem extends ArenaSweepSuccRewardItemUI {
  UpdateItem({ data: vo }: UIListItemData<GoodsVO>): void {
    this.txtName.text = `获得${vo.name}：`;
    this.txtNum.text = String(vo.num);
    this.imgIcon.skin = vo.skin;
    const end = this.txtName.x + this.txtName.width;
    this.imgIcon.x = end;
    this.txtNum.x = end + countX;
  }
}
