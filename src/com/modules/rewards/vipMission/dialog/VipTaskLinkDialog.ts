import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { PaymentShopLinkDialog, vip } from '#modules/shop/payment/PaymentShopLinkDialog';
import { VipMissionDataCenter } from '../VipMissionDataCenter.ts';

/** The level from which VIPs have missions of their own. */
const missionLevel = 10;

/** The missions for VIPs need a higher level: what is missing, and what they would bring. */
export class VipTaskLinkDialog extends PaymentShopLinkDialog {
  override onOpen(): void {
    super.onOpen(missionLevel);
  }

  protected override get goal(): string {
    return `${vip(missionLevel)}才能开启VIP日常任务`;
  }

  protected override showGift(): void {
    this.giftTxt.text = 'VIP日常任务奖励';
    this.gift.array = VipMissionDataCenter.instance.gifts.flatMap((gift) => GoodsVO.parseRewards(gift).slice(0, 1));
  }
}
