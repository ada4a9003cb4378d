/*
 * Turns server messages about payments into stored state and update events, and commands into open
 * dialogs. Where an answer brings new state, its handler first writes it into the data center
 * behind `payments()` and only then dispatches, so that listeners read the new values. Red points
 * aren't set here: they are worked out from that same state. The commands for the payment panel
 * meet in `openPanel`, which decides between opening it, turning it to another page and refusing.
 */
import { BaseController } from '#core/BaseController';
import { ItemConst } from '#core/constants/ItemConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { SystemAccess } from '#core/SystemAccess';
import { SocketCommand } from '#modules/SocketCommand';
import { tellClosed } from '#ui/dialogs/openScreen';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { NewServerDialog } from './dialog/NewServerDialog.ts';
import { PaymentDialog } from './dialog/PaymentDialog.ts';
import { PaymentTipsDialog } from './dialog/PaymentTipsDialog.ts';
import { PaymentDataCenter } from './PaymentDataCenter.ts';
import { PaymentShopLinkDialog } from './PaymentShopLinkDialog.ts';
import { type PaymentParam, PaymentVO } from './PaymentVO.ts';
import type {
  m_daily_ad_code_info_toc,
  m_daily_gift_info_toc,
  m_payment_buy_toc,
  m_payment_shop_info_toc,
  m_vip_info_toc,
} from './paymentMessages.ts';

const { KEY_NEWSERVER_SHOP, KEY_EVERYDAY_SHOP, KEY_FUNDS_128_SHOP, KEY_FUNDS_328_SHOP } = PaymentVO;

/**
 * A function, so that the instance is looked up at each use and not fixed when the module loads.
 */
const payments = () => PaymentDataCenter.instance;

/** Keeps the payment shops and VIP gifts as the server tells them, and opens the payment panel. */
export class PaymentController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.addEventListener(command.OPEN_PAYMENT_DIALOG, this, this.openPanel);
    this.addEventListener(command.CLOSE_PAYMENT_DIALOG, this, () => this.closeDialog(PaymentDialog));
    this.addEventListener(command.OPEN_PAYMENT_DIALOG_TAB_BY_CHILD_ID, this, this.openTab);
    this.addEventListener(command.OPEN_PAYMENT_MUST_BUY_DIALOG, this, () => this.openTab(KEY_EVERYDAY_SHOP));
    // Asks only for shops that are already on file: one that the server has never told of isn't
    // requested here.
    this.addEventListener(command.CHANGE_DAY, this, () => payments().renewShops());
    this.addEventListener(command.ASK_FOR_STATE, this, () => {
      // Needed at once, as the icon of the packs for new servers shows their end.
      payments().m_payment_shop_info_tos(KEY_NEWSERVER_SHOP);
      // Until this is answered, `isInitVip` is false and no VIP gift counts towards the red
      // points.
      payments().m_vip_info_tos();
    });
    keepCounted(this, () => payments().checkRedPoints());
    this.addEventListener(command.ITEM_USE_SUCCEED, this, this.onItemUsed);
    this.registerDialog(NewServerDialog, command.OPEN_NEW_SERVER_DIALOG);
    this.registerDialog(PaymentTipsDialog, command.OPEN_PAYMENT_TIPS_DIALOG);
    this.registerDialog(PaymentShopLinkDialog, command.OPEN_PAYMENT_SHOP_LINK_DIALOG);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.PAYMENT_SHOP_INFO, this.onShop);
    this.addSocketListener(SocketCommand.PAYMENT_BUY, this.onBought);
    this.addSocketListener(SocketCommand.DAILY_GIFT_INFO, this.onDailyGifts);
    this.addSocketListener(SocketCommand.VIP_INFO, this.onVipGifts);
    // The answer to a purchase isn't read. The list of bought gifts is asked for anew and arrives
    // through `onVipGifts`.
    this.addSocketListener(SocketCommand.VIP_BUY_GIFT, () => payments().m_vip_info_tos());
    this.addSocketListener(SocketCommand.DAILY_AD_CODE_INFO, this.onDailyCode);
    this.addSocketListener(SocketCommand.VIP_BUY_RECOMMEND, ({ recommends }) => {
      // Asking sets `recommends` to null, so this also ends the wait: an empty list means no
      // offers, null means no answer yet.
      payments().recommends = recommends;
      this.dispatchEvent(ModuleCommand.UPDATE_VIP_INFO);
    });
    this.addSocketListener(SocketCommand.VIP_FREE_GIFT_INFO, (gift) => {
      payments().freeVipGift = gift;
      this.dispatchEvent(ModuleCommand.UPDATE_FREE_VIP_GIFTS_INFO);
    });
    this.addSocketListener(SocketCommand.TEQUAN_INFO, (answer) => {
      // Replaces the whole list. A privilege whose key is absent from the new one counts as not
      // open.
      payments().privilege = answer.tequan_list;
      this.dispatchEvent(ModuleCommand.UPDATE_TEQUAN_INFO, answer);
    });
    this.addSocketListener(SocketCommand.MONTH_FUND_INFO, ({ fund_info }) => {
      payments().month_fund_info = fund_info;
      this.dispatchEvent(ModuleCommand.UPDATE_SPECIAL_FUNDS_DIALOG);
    });
    // Brings a single fund, unlike the message above with its whole list. It replaces the entry of
    // the same `fund_type`; without such an entry nothing is stored, but the event still goes out.
    this.addSocketListener(SocketCommand.MONTH_FUND_FETCH, ({ fund_info }) => {
      payments().UpdateMonthFundListInfo(fund_info);
      this.dispatchEvent(ModuleCommand.UPDATE_SPECIAL_FUNDS_DIALOG);
    });
  }

  // ---- the panel ----

  private openPanel(param?: PaymentParam): void {
    // Stands before everything else, so that the ways through `openTab` are refused as well when
    // payments are switched off.
    if (!GlobalConfig.showRecharge) {
      tellClosed();
      return;
    }
    // The panel as a tab lies below the screen that the player comes from: that one closes.
    const isTab = hooks.menu.selectedTab() === MainIconConst.TAB_RECHARGE;
    if (isTab && this.hasOpen(PaymentDialog)) LayerManager.makeRoomForPlace();
    const panel = this.dialogInSight(PaymentDialog);
    // A panel in sight isn't opened again but turned to the wanted page: the must-buy command
    // comes here as `{ child_id: 8002 }` and ends in `goTo`. Without a parameter, it stays on its
    // present page.
    if (!panel) this.openDialog(PaymentDialog, param, { isModal: false });
    else if (param) panel.goTo(param);
  }

  private openTab(child_id: number): void {
    this.openPanel({ child_id });
  }

  /** A Pandora box doubles the first payment once more. */
  private onItemUsed(_goodsId: number, itemType: number): void {
    // The event tells of other used items, too; they must not lead the player to the payment
    // panel.
    if (itemType !== ItemConst.KIND_PANDORAS_BOX) return;
    TipsUtil.showTips('使用成功，可以再次享受一次首充双倍！');
    this.dispatchEvent(ModuleCommand.REFRESH_PAY_SHOP_LIST);
    SystemAccess.gotoSystemPanelById(PanelEventConstants.PAYMENT, PaymentVO.KEY_RECHARGE_SHOP);
  }

  // ---- shops ----

  private onShop(info: m_payment_shop_info_toc): void {
    const { biz_type } = info;
    // The packs of the day are filed from `m_daily_gift_info_toc`, which also tells of the bundle.
    if (biz_type !== KEY_EVERYDAY_SHOP) payments().setPaymentVOInfo(biz_type, info);
    // Goes out for the packs of the day as well, though this message has changed nothing in their
    // stored shop.
    this.dispatchEvent(ModuleCommand.UPDATE_PAYMENT_SHOP_INFO, biz_type);
  }

  private onBought(answer: m_payment_buy_toc): void {
    const { is_success, biz_type } = answer;
    if (is_success) {
      // Replaces only the record of the bought pack, found by its `item_id`. If the shop isn't on
      // file yet, nothing is stored.
      payments().updatePaymentVOInfo(biz_type, answer);
      this.dispatchEvent(ModuleCommand.UPDATE_PAYMENT_SHOP_INFO, biz_type);
    } else if (biz_type === KEY_FUNDS_128_SHOP || biz_type === KEY_FUNDS_328_SHOP) {
      // A refused purchase of one of the two funds leads to the welfare panel. For other shops, a
      // refusal changes nothing here.
      SystemAccess.gotoSystemPanelById(PanelEventConstants.WELFARE, WelfareConst.KEY_WELFARE_CARD);
    }
  }

  private onDailyGifts(info: m_daily_gift_info_toc): void {
    // This message is filed under a fixed key. It also carries the bundle's days, price and fetch
    // state, which `setInfo` takes over only when `is_fetch` is present.
    payments().setPaymentVOInfo(KEY_EVERYDAY_SHOP, info);
    this.dispatchEvent(ModuleCommand.UPDATE_PAYMENT_SHOP_INFO, KEY_EVERYDAY_SHOP);
  }

  // ---- what else the server tells ----

  private onVipGifts({ buy_gifts }: m_vip_info_toc): void {
    const payment = payments();
    // Tells an empty `buy_gifts` that means "none bought" from the empty list before the first
    // answer. It is set before the event, as the count of waiting gifts depends on it.
    payment.isInitVip = true;
    payment.buy_gifts = buy_gifts;
    this.dispatchEvent(ModuleCommand.UPDATE_VIP_INFO);
  }

  private onDailyCode(info: m_daily_ad_code_info_toc): void {
    // Kept whole, since the red point of the code is derived from its `reward_status`.
    payments().dailyAdCodeInfo = info;
    this.dispatchEvent(ModuleCommand.UPDATE_DAILY_AD_CODE, info);
  }
}
