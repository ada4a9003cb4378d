/*
 * Shows the first pack of one payment shop with its rewards and price, and below it a list of
 * links taken from the configuration. Opening asks the server for the pack and draws what is known
 * so far, which may be no pack at all. The number given on opening is kept until the dialog
 * closes, when it decides whether an event goes out.
 */
import { numberList } from '#core/config/cells';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { None, PanelLink } from '#core/EventData';
import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HandEff } from '#modules/start/guide/HandEff';
import { PaymentTipsDialogUI } from '#res/payment/PaymentTipsDialogUI';
import { UIList } from '#ui/lists/UIList';
import { PaymentDataCenter } from '../PaymentDataCenter.ts';
import type { PaymentItemVO } from '../PaymentItemVO.ts';
import { PaymentVO } from '../PaymentVO.ts';
import { showPackPrice } from '../packPrice.ts';
import { PaymentTipsGoItem } from '../view/PaymentTipsGoItem.ts';

const { KEY_30_PREFERENTIAL_SHOP } = PaymentVO;
/** The value that the pack advertises, in gold. */
const offerValue = 95_888;
/** The dialog has opened as the player wanted to skip a fight: the fight is skipped when it closes. */
const fromFight = 1;

/** A pack, and ways to grow stronger. */
export class PaymentTipsDialog extends PaymentTipsDialogUI {
  private rewards!: UIList<GoodsItem>;
  private ways!: UIList<PaymentTipsGoItem>;
  private reason = 0;

  protected override initData(): void {
    this.resName = [UrlConfig.PAYMENT_RES, UrlConfig.PAYMENT_TIP_RES];
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.rewards = UIList.SetUIList(this, this.rewardBox, GoodsItem);
    this.rewards.isBoxCenter = true;
    this.rewards.SetSpace(10);
    this.ways = UIList.SetUIList(this, this.linkBox, PaymentTipsGoItem);
    this.ways.SetSpace(0, 8);
    this.valueTxt.text = String(GameValues.gold(offerValue));
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnBuy, this.buy);
  }

  override onOpen(reason: number | PanelLink | None): void {
    // A link or no argument counts as 0, so that closing sends no event.
    this.reason = typeof reason === 'number' ? reason : 0;
    PaymentDataCenter.instance.m_payment_shop_info_tos(KEY_30_PREFERENTIAL_SHOP);
    PaymentDataCenter.instance.isOpenRedPoint(KEY_30_PREFERENTIAL_SHOP);
    this.ways.array = numberList(MiscConst.payment_tips_go);
    this.Refresh();
  }

  /**
   * Read anew on each use, so drawing and buying both work with the pack that the client knows at
   * that moment. It is undefined while the shop is unknown or its list empty.
   */
  private get offer(): PaymentItemVO | undefined {
    return PaymentDataCenter.instance.getPaymentVoByID(KEY_30_PREFERENTIAL_SHOP)?.list[0];
  }

  protected override Refresh(): void {
    const { offer } = this;
    this.btnBuy.visible = offer !== undefined;
    // Runs before the return below, so that without a pack the rewards are emptied and the button
    // is hidden.
    this.rewards.array = GoodsVO.GetPItemToVos(offer?.item_list ?? []);
    if (!offer) return;
    showPackPrice(this.btnBuy, offer);
    // The hand is taken away again once the pack can't be bought, as after a purchase that used up
    // its limit.
    if (offer.isCanBuy) HandEff.addToPrice(this.btnBuy);
    else HandEff.removeEff(this.btnBuy);
  }

  private buy(): void {
    if (this.offer) PaymentDataCenter.instance.m_payment_buy_tos(this.offer.key, this.offer.item_id);
  }

  protected override onClose(): void {
    if (this.reason === fromFight) this.dispatchEvent(ModuleCommand.FIGHT_JUMP);
  }
}
