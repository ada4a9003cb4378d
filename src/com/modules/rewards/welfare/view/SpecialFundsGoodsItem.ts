import type { ConfigManager } from '#core/config/ConfigManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SpecialFundsGoodsItemUI } from '#res/specialFunds/SpecialFundsGoodsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';

const tags: Readonly<Record<number, string>> = { 0: '', 1: 'common/img_tag.png' };
const otherTag = 'common/img_tag1.png';

/** A day of a month fund. The list's parameter tells how many days have been paid out. */
export class SpecialFundsGoodsItem extends SpecialFundsGoodsItemUI {
  /** The reward of the day. The item on the card may only stand for it. */
  private reward?: GoodsVO;

  protected override initUI(): void {
    this.item.clickEnable = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.reward && TipsUtil.ShowGoodsVoToTips(this.reward));
  }

  UpdateItem({ data, parameter }: UIListItemData<ConfigManager.cfg_month_fund, { acc_day: number }>): void {
    this.item.SetGoodsVoData(GoodsVO.GetGoodsByString(data.show_reward));
    // The lights of many items would distract from the button.
    this.item.HideColorEffect();
    this.item.HideItemEffect();
    this.nameTxt.text = data.show_reward_name;
    this.tagImg.skin = tags[data.tag] ?? otherTag;
    this.fetchedImg.visible = data.day <= parameter.acc_day;
    [this.reward] = GoodsVO.parseRewards(data);
  }
}
