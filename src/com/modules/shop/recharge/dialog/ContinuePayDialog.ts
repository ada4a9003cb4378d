/*
 * Shows one pack of a series and sells it. `packId` remembers which one is on screen, and
 * `showPack` is the only place that changes it, both on opening and on news from the server. After
 * a purchase the next unbought pack takes its place, and once none is left the dialog closes.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { UrlConfig } from '#core/UrlConfig';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { HandEff } from '#modules/start/guide/HandEff';
import { ContinuePayDialogUI } from '#res/recharge/ContinuePayDialogUI';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { UIUtil } from '#ui/UIUtil';
import { offerPicture } from '../offerPicture.ts';
import { RechargeDataCenter } from '../RechargeDataCenter.ts';
import { FireFoldRewardItem, litRewards } from '../view/FireFoldRewardItem.ts';

const bought = 1;

/** A series of packs that are bought one after the other. */
export class ContinuePayDialog extends ContinuePayDialogUI {
  /**
   * Stays 0 until a pack has been drawn, by which `showPack` can tell an opening from later news.
   */
  private packId = 0;
  private rewards!: UIGoodsListViewH<FireFoldRewardItem>;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'center', FireFoldRewardItem);
    this.rewards.SetSpace(12);
    // The hand points at the price only the first time: the flag, stored under the dialog's name,
    // is set before the hand is added.
    if (LocalStorageUtil.CheckUserLocalStorage(this.name)) return;
    LocalStorageUtil.setUserLocalStorage(this.name, true);
    HandEff.addToPrice(this.btnBuy);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnBuy, () => {
      HandEff.removeEff(this.btnBuy);
      // Needed because an opening may ask for a pack by its id, and that one is shown even if it
      // is already bought.
      if (this.isBought) TipsUtil.showTips('礼包已购买!');
      else RechargeDataCenter.instance.m_continue_pay_buy_tos(this.packId);
    });
  }

  protected override addEvent(): void {
    // The series is told anew at each login, too: the player goes on looking at the same pack until it is bought.
    this.addEventListener(ModuleCommand.UPDATE_CONTINUE_PAY_INFO, this, () => {
      // If pack 2 of 3 is on screen and now counts as bought, 0 is passed; no pack is found for
      // it, so the first unbought one, pack 3, follows.
      this.showPack(this.isBought ? 0 : this.packId);
    });
  }

  override onOpen(offer: { readonly show_id?: number } | null): void {
    RedPointMgr.ins.SetRedData(PanelEventConstants.CONTINUE_PAY, 0, 0);
    this.showPack(offer?.show_id);
  }

  private get isBought(): boolean {
    return RechargeDataCenter.instance.getContinuePayInfoById(this.packId)?.val === bought;
  }

  /** Shows a pack of the series; without one, the next to be bought. */
  private showPack(packId = 0): void {
    const { instance: recharge } = RechargeDataCenter;
    // An id that isn't in the series falls back to the next pack for sale.
    const pack = recharge.getContinuePayInfoById(packId) ?? recharge.getCurShowContinuePayInfo();
    const row = ConfigManager.cfg_continue_payCache.get(pack?.key ?? 0);
    if (!pack || !row) {
      // The tip is for players who open a finished series. Someone who has just bought the last
      // pack sees the dialog close without it, and so does one who opens it before any series is
      // known.
      const isOpening = this.packId === 0;
      if (isOpening && recharge.continuePays.length > 0) TipsUtil.showTips('礼包已购买!');
      this.close();
      return;
    }
    this.packId = pack.key;
    const [main] = GoodsVO.parseRewards(row);
    if (row.bg) this.posterImg.skin = `${UrlConfig.CONTINUE_PAY_URL}${row.bg}.png`;
    this.showImg.skin = offerPicture(row, UrlConfig.CONTINUE_PAY_URL);
    // The place comes from the sorted series and not from the id: index 1 of 5 packs reads as the
    // second of five.
    this.placeTxt.text = `第${recharge.continuePays.indexOf(pack) + 1}份，共${recharge.continuePays.length}份`;
    if (main) {
      this.mainItem.SetData(main);
      UIUtil.showName(this.nameTxt, main);
    }
    this.rewards.array = litRewards(row, 1);
    UIUtil.setPayButtonUiByPriceType(this.btnBuy, this.costImg, this.costTxt, ItemConst.COST_RMB, row.price);
  }
}
