import { roleState } from '#core/roleState';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { BrandSwapItemUI } from '#res/brand/BrandSwapItemUI';
import { emphasize } from '#ui/controls/emphasize';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { BrandDataCenter, SwapOperation } from '../BrandDataCenter.ts';
import type { p_gather_swap } from '../brandMessages.ts';

/** Somebody's offer: the card that he gives, and the one that he wants. */
export class BrandSwapItem extends BrandSwapItemUI {
  private offer!: p_gather_swap;

  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, () => {
      const { role_id, item_id } = this.offer;
      const operation = this.isOwn ? SwapOperation.Withdraw : SwapOperation.Accept;
      BrandDataCenter.instance.m_gather_activity_swap_op_tos_req(operation, role_id, item_id, 0);
      // Asks for the offers anew: this one is gone now, also if somebody else was faster.
      BrandDataCenter.instance.m_gather_activity_swap_info_tos_req();
    });
  }

  private get isOwn(): boolean {
    return this.offer.role_id === roleState.myRoleID;
  }

  UpdateItem({ data }: UIListItemData<p_gather_swap>): void {
    this.offer = data;
    this.roleNameTxt.text = `换字主公：${data.role_name}`;
    this.curGoods.SetItemData(data.item_id);
    this.tarGoods.SetItemData(data.target_id);
    this.okBtn.label = this.isOwn ? '取消换字' : '同意换字';
    emphasize(this.okBtn, !this.isOwn);
    this.okBtn.gray = !this.isOwn && GoodsManager.instance.GetGoodsNumByTypeId(data.target_id) === 0;
  }
}
