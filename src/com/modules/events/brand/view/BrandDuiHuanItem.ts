/*
 * Draws one exchange option and asks the server for it on a tap. `UpdateItem` keeps the row, and
 * the tap reads it later, so the request carries the ids of the option shown last.
 */
import { BrandDuiHuanItemUI } from '#res/brand/BrandDuiHuanItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { BrandDataCenter } from '../BrandDataCenter.ts';
import type { p_gather_exchange } from '../brandMessages.ts';

/** A reward for a set of cards. */
export class BrandDuiHuanItem extends BrandDuiHuanItemUI {
  private option!: p_gather_exchange;

  protected override addClick(): void {
    this.addOnClick(this, this.duiHuanBtn, () => {
      BrandDataCenter.instance.m_gather_activity_operate_tos_req(this.option.id, this.option.reward_id);
    });
  }

  UpdateItem({ data }: UIListItemData<p_gather_exchange>): void {
    this.option = data;
    const [reward] = data.rewards;
    if (reward) this.goodsItem.SetItemData(reward.type_id, reward.num);
    this.duiHuanBtn.visible = data.remain_times > 0;
    this.duiHuanBtn.gray = !BrandDataCenter.instance.holdsSet(data.id);
    // Takes the button's place: with 0 times left the mark shows, with 1 or more the button.
    this.yiDuiIcon.visible = !this.duiHuanBtn.visible;
  }
}
