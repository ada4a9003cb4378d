/*
 * Shows one VIP pack: its rewards, its price, and a tab for each level it adds. `Refresh` finds
 * the pack's row by the id kept in `PaymentVipDataCenter` and fills the tabs. `showLevel`, handed
 * to the tabs in `initUI`, draws the title, looks and goods of the chosen level. The arrows only
 * move the tab selection, so nothing else has to know the current level.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { bracedGoods, numbersFrom } from '#core/config/cells';
import { LookType } from '#core/constants/LookType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import type { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { PaymentVipLevelDialogUI } from '#res/paymentVip/PaymentVipLevelDialogUI';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { goToVipLevel } from '../../payment/offerVipLevel.ts';
import { PaymentVipDataCenter } from '../PaymentVipDataCenter.ts';
import { PaymentVipLookItem } from '../view/PaymentVipLookItem.ts';

const rewardScale = 0.8;

/** A pack that raises the VIP level by several levels, with the privileges of each. */
export class PaymentVipLevelDialog extends PaymentVipLevelDialogUI {
  private rewards!: UIGoodsListViewH<GoodsItem>;
  private tabs!: UITab<TabPageWItem>;
  private looks!: UIGoodsListViewH<PaymentVipLookItem>;
  private goods!: UIGoodsListViewH;

  protected override initData(): void {
    this.resName = UrlConfig.PAYMENT_VIP_RES;
  }

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'left');
    this.rewards.SetSpace(10);
    this.looks = UIGoodsListViewH.setListView(this, this.looksBox, 'center', PaymentVipLookItem);
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox, 'center');
    this.goods.SetSpace(20);
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, this.showLevel, false);
    this.tabs.SetSpace(8);
    this.tabs.SetTabSize(132, 56);
    this.tabs.isBoxCenter = true;
  }

  protected override addClick(): void {
    const { ins: offer } = PaymentVipDataCenter;
    this.addOnClick(this, this.btnLeft, () => this.turn(-1));
    this.addOnClick(this, this.btnRight, () => this.turn(1));
    // The id is read at the tap, so the request names the pack on offer at that moment.
    this.addOnClick(this, this.btnBuy, () => offer.m_svip_pay_buy_tos_req(offer.id));
    this.addOnClick(this, this.btnVip, () => goToVipLevel(this.level, ModuleCommand.CLOSE_PAYMENT_VIP_LEVEL_DIALOG));
  }

  protected override Refresh(): void {
    const pack = ConfigManager.cfg_svip_pay_giftCache.get(PaymentVipDataCenter.ins.id);
    // An id without a row leaves everything as it was drawn before.
    if (!pack) return;
    // The first reward gets the large slot, and only the rest go into the list.
    const [main, ...others] = GoodsVO.parseRewards(pack);
    if (main) this.mainItem.SetData(main);
    this.rewards.fitItems(others.length, rewardScale);
    this.rewards.array = others;
    this.btnBuy.label = `${pack.price}元`;
    this.badgeImg.skin = `paymentVip/vip_icon_${pack.promote_vip}.png`;
    this.levelTxt.text = `立即升至VIP${pack.promote_vip}`;
    // A pack with `vip` 3 and `promote_vip` 6 asks for `numbersFrom(4, 6)`: the level it starts
    // from gets no tab.
    const levels = numbersFrom(pack.vip + 1, pack.promote_vip);
    // The tabs come before the index, which is held within them: with three levels, -1 becomes 0
    // and 5 becomes 2.
    this.tabs.array = levels.map((level) => UITab.GetItemData(level, `VIP${level}`));
    // The player goes on reading about the same level when the pack is told anew.
    this.tabs.selectedIndex = Math.min(Math.max(0, this.tabs.selectedIndex), levels.length - 1);
  }

  /**
   * Checks no bounds itself. `showLevel` hides the arrow that would lead past either end.
   */
  private turn(step: number): void {
    this.tabs.selectedIndex += step;
  }

  /**
   * Taken from the data of the selected tab, since an index says nothing about the level: index 0
   * may be VIP4.
   */
  private get level(): number {
    return this.tabs.selectData.childId;
  }

  private showLevel(): void {
    const { selectedIndex, length } = this.tabs;
    this.btnLeft.visible = selectedIndex > 0;
    this.btnRight.visible = selectedIndex < length - 1;
    const row = ConfigManager.cfg_pay_vipCache.get(this.level);
    this.titleImg.skin = `paymentVip/vip_title_${this.level}.png`;
    const { TYPE_CHAT_SKIN_SHOW, TYPE_HEAD_FRAME } = LookType;
    const looksOf = (type: number) => ConfigManager.cfg_profilesByTypeCache.get(type) ?? [];
    // Chat skins name their level directly, while head frames name a sum that must equal the `rmb`
    // of the level. Without the check for more than 0, a level whose `rmb` is 0 would claim the
    // frames that need no charge.
    const looks = [
      ...looksOf(TYPE_CHAT_SKIN_SHOW).filter(({ need_vip }) => need_vip === this.level),
      ...looksOf(TYPE_HEAD_FRAME).filter(({ need_charge }) => need_charge > 0 && need_charge === row?.rmb),
    ];
    this.looks.array = looks;
    this.noLooksTxt.visible = looks.length === 0;
    this.goods.array = bracedGoods(row?.svip_show_goods ?? '').map(({ typeId, num }) =>
      GoodsVO.GetVoByTypeId(typeId, num),
    );
  }
}
