/*
 * Shows one sign-in day with its rewards and either a button or a stamp. A click sends the id of
 * the day that UpdateItem stored last. Nothing changes here on the click itself: the stamp appears
 * when UpdateItem is given a day whose state is Signed.
 */
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { SpringShopSignViewItemUI } from '#res/springShop/SpringShopSignViewItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { SpringAction } from '../SpringShopConsts.ts';
import { SpringShopDataCenter } from '../SpringShopDataCenter.ts';
import { canSign, ESpringShopSignState, type SpringShopSignItemVo } from '../SpringShopSignItemVo.ts';

/**
 * Indexed by sign_id, which counts from 1, so the first entry only fills place 0: 1 gives 除夕 and 7
 * gives 初六.
 */
const dayNames = ['', '除夕', '初一', '初二', '初三', '初四', '初五', '初六'];

/** A day of the festival, with what signing it brings. */
export class SpringShopSignViewItem extends SpringShopSignViewItemUI {
  private day!: SpringShopSignItemVo;
  private rewards!: UIGoodsListViewH<GoodsItem>;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'left', GoodsItem, 0.8);
    this.rewards.SetSpace(10);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => {
      const { SUB_TYPE_SPRING_SIGN } = SpringShopDataCenter;
      SpringShopDataCenter.instance.m_spring_act_op_tos(SUB_TYPE_SPRING_SIGN, SpringAction.Sign, this.day.sign_id);
    });
  }

  UpdateItem({ data: day }: UIListItemData<SpringShopSignItemVo>): void {
    this.day = day;
    this.dayTxt.text = dayNames[day.sign_id] ?? '';
    this.rewards.array = GoodsVO.GetPItemToVos(day.item);
    const isSigned = day.state === ESpringShopSignState.Signed;
    // Button and stamp never show together; on a signed day the label set below is hidden with the
    // button.
    this.btn.visible = !isSigned;
    this.doneImg.visible = isSigned;
    this.btn.label = canSign(day) ? '签 到' : '未开放';
    this.btn.disabled = !canSign(day);
    // The mark also needs the festival to have begun, while the label and the disabled state
    // follow canSign alone.
    this.markButton(this.btn, canSign(day) && SpringShopDataCenter.instance.isBegin);
  }
}
