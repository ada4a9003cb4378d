import { ConfigManager } from '#core/config/ConfigManager';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { DataOf } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { namedPrice } from '#modules/shop/payment/packPrice';
import { RechargeDataCenter } from '#modules/shop/recharge/RechargeDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { MazeMissionShopTipViewUI } from '#res/maze/MazeMissionShopTipViewUI';

type Gift = Required<DataOf<typeof ModuleCommand.OPEN_WELFARE_GIFT_BUY_TIP_DIALOG>>;

/** Offers a pack for the maze at its entrance, one at a time. */
export class MazeMissionShopTipView extends MazeMissionShopTipViewUI {
  private gift!: Gift | null;
  /** The pack of the series that is offered; 0 for none. */
  private packId!: number;

  protected override initUI(): void {
    this.ShowEffectCenter('mission_shop_banner', this.imgEmpty, true).scale(0.66, 0.7);
    for (const setting of [MiscConst.pdzy_gift, MiscConst.pdzy_gift_pre]) {
      // An empty setting has no shop.
      const shops = giftsOf(setting).flatMap(([, shop = 0]) => (shop > 0 ? shop : []));
      for (const shop of shops) PaymentDataCenter.instance.m_payment_shop_info_tos(shop);
    }
    this.drawAnew();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.imgEmpty, () => {
      if (this.gift) this.dispatchEvent(ModuleCommand.OPEN_WELFARE_GIFT_BUY_TIP_DIALOG, this.gift);
      else this.dispatchEvent(ModuleCommand.OPEN_CONTINUE_PAY_DIALOG, { show_id: this.packId });
    });
  }

  /** Today's gift comes first, then the next pack of the series, then a gift that is yet to come. */
  protected override Refresh(): void {
    const { originalOpenedDay: today } = DataCenter;
    this.packId = 0;
    this.gift = giftOf(MiscConst.pdzy_gift, (day) => day <= today);
    if (!this.gift) this.packId = RechargeDataCenter.instance.getContinuePayMazeShowId();
    if (!this.gift && !this.packId) this.gift = giftOf(MiscConst.pdzy_gift_pre, (day) => day > today);
    this.visible = GlobalConfig.showRecharge && !GlobalConfig.is_ios_shenhe && Boolean(this.gift ?? this.packId);
    this.tehuishow.visible = this.gift !== null;
    this.lianchongshow.visible = this.packId > 0;
    if (this.gift) this.showGift(this.gift);
  }

  private showGift({ item }: Gift): void {
    const row = ConfigManager.cfg_fuli_cycle_giftCache.get(item.item_id);
    this.icon.skin = row ? UrlConfig.getResUIUrl('paymentShop', `${row.iocn}.png`) : '';
    this.txtShow.text = item.discount_value > 0 ? `返利${item.discount_value}%` : namedPrice(item);
  }
}

/** Settings name gifts as "open day_shop_item", joined by "|". */
const giftsOf = (setting: string) => setting.split('|').map((entry) => entry.split('_').map(Number));

/** The gift for the last one of those days that `isMeant` accepts; null if it can't be bought. */
function giftOf(setting: string, isMeant: (day: number) => boolean): Gift | null {
  const [, shop_id = 0, itemId = 0] = giftsOf(setting).findLast(([day = 0]) => isMeant(day)) ?? [];
  const item = PaymentDataCenter.instance.getPaymentVoByID(shop_id)?.getItemVo(itemId);
  return item?.isCanBuy ? { shop_id, item } : null;
}
