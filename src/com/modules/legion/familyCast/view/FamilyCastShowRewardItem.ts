import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FamilyCastShowRewardItemUI } from '#res/familyCast/FamilyCastShowRewardItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { FamilyCastDataCenter, opened } from '../FamilyCastDataCenter.ts';
import type { p_family_cast_box } from '../familyCastMessages.ts';

/** A box of the statue: closed, or with what it has given and to whom. */
export class FamilyCastShowRewardItem extends FamilyCastShowRewardItemUI {
  private box!: p_family_cast_box;

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      if (this.box.status === opened) return;
      FamilyCastDataCenter.instance.m_family_cast_box_tos(this.box.box_id);
      // Another member may have been faster: the new list shows it.
      FamilyCastDataCenter.instance.m_family_cast_info_tos();
    });
  }

  UpdateItem({ data: box }: UIListItemData<p_family_cast_box>): void {
    this.box = box;
    const isOpen = box.status === opened;
    const [reward] = GoodsVO.GetPItemToVos(box.rewards);
    this.bgNormal.visible = !isOpen;
    this.bgOpen.visible = isOpen;
    if (isOpen && reward) this.goodUI.SetData(reward);
    this.txtName.text = box.role_name;
  }
}
