import { ConfigManager } from '#core/config/ConfigManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { PaymentShopLinkDialog, vip } from '#modules/shop/payment/PaymentShopLinkDialog';
import { VipMissionDataCenter } from '../VipMissionDataCenter.ts';

/** The VIP level from which players have missions of their own. */
const missionLevel = 10;

/** Tells which VIP level the missions for VIPs need, what is missing for it, and their rewards. */
export class VipTaskLinkDialog extends PaymentShopLinkDialog {
  override onOpen(): void {
    super.onOpen(missionLevel);
  }

  protected override get goal(): string {
    return `${vip(missionLevel)}才能开启VIP日常任务`;
  }

  protected override showGift(next: ConfigManager.cfg_pay_vip): void {
    const goods = VipMissionDataCenter.instance.gifts.flatMap((gift) => GoodsVO.parseRewards(gift).slice(0, 1));
    super.showGift(ConfigManager.cfg_pay_vipCache.get(missionLevel) ?? next, goods);
    this.giftTxt.text = 'VIP日常任务奖励';
  }
}
