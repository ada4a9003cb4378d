/*
 * Draws one gift and, on a tap, either claims it or previews its contents. UpdateItem must have
 * stored the row before take can use it. Whether the gift can be taken is asked again at the tap,
 * not remembered from the last drawing.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { showClaimable } from '#modules/items/goods/claimableLight';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { AllBuyDayItemUI } from '#res/allBuy/AllBuyDayItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { AllBuyDataCenter } from '../AllBuyDataCenter.ts';

/** The gift for a number of offers: a tap takes it, or shows what it contains. */
export class AllBuyDayItem extends AllBuyDayItemUI {
  private gift!: ConfigManager.cfg_combination_goal_gift;

  protected override initUI(): void {
    // The tap belongs to the whole item, so the goods cell inside doesn't handle clicks itself.
    this.item.clickEnable = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.take);
  }

  UpdateItem({ data: gift }: UIListItemData<ConfigManager.cfg_combination_goal_gift>): void {
    const { instance: offers } = AllBuyDataCenter;
    this.gift = gift;
    const [first] = GoodsVO.parseRewards(gift);
    // An item_id above 0 replaces the first reward as the picture; the preview still lists the
    // parsed rewards.
    if (first) this.item.SetData(gift.item_id > 0 ? GoodsVO.GetVoByTypeId(gift.item_id) : first);
    // The number is capped by offersFor: a score of 8 would show as 6.
    this.numberTxt.text = `${offers.offersFor(gift)}份`;
    this.doneImg.visible = offers.IsCompleteReward(gift.id);
    const canTake = offers.canTake(gift);
    showClaimable(this.item, canTake);
    this.SetRedPoint(this, canTake, 68, 0);
  }

  private take(): void {
    const { instance: offers } = AllBuyDataCenter;
    if (offers.canTake(this.gift)) offers.m_combination_fetch_tos(this.gift.id);
    else {
      // Reached with too few offers as well as after the gift was taken; the flag in the event
      // tells the two apart.
      const contents = GoodsVO.parseRewards(this.gift);
      this.dispatchEvent(ModuleCommand.OPEN_PREVIEW_REWARD_DIALOG, [contents, offers.IsCompleteReward(this.gift.id)]);
    }
  }
}
