/*
 * Fills a dialog for quick fights and, where the player may have them, the privileges that add
 * more. The opening builds the texts, the list of goods and the offers once, and asks for the
 * shops behind those offers. Each refresh then reads `GuaJiDataCenter` again and sets goods,
 * counts and button, with free fights going before bought ones. The dialog keeps no counts of its
 * own, and a tap is only passed on to the data centre.
 */
import { numberList } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import type { p_kv } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForeverPrivilegeDataCenter } from '#modules/shop/foreverPrivilege/ForeverPrivilegeDataCenter';
import { ForeverPrivilegeVo } from '#modules/shop/foreverPrivilege/ForeverPrivilegeVo';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { GuajiQuickFightDialog2UI } from '#res/guaJi/GuajiQuickFightDialog2UI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { UIList } from '#ui/lists/UIList';
import { GuaJiDataCenter } from '../GuaJiDataCenter.ts';
import { packOf, quickFightPrivileges, rowOf } from '../quickFightPrivileges.ts';
import { GuaJiQuickFightItem, gold } from '../view/GuaJiQuickFightItem.ts';

const green = (text: string | number) => ColorUtil.GetColorHtml(String(text), ColorUtil.FONT_GREEN);
/**
 * `key` is what is left and `val` the total: 1 and 3 read 1/3.
 */
const countOf = ({ key, val }: p_kv) => green(`${key}/${val}`);

/** What the finds get of the offers' room: so the button stays where a second tap puts its reward away. */
const roomForFinds = 140;

/** Gives two idle hours at once: free a few times, then for gold. */
export class GuajiQuickFightDialog2 extends GuajiQuickFightDialog2UI {
  private goods!: UIList<GoodsItem>;

  protected override initUI(): void {
    // The total counts here, not what is left: at 0/5 the offers stay, at 0/0 they need an offer
    // for which `packOf` finds something.
    const mayBuy = GuaJiDataCenter.instance.quick_times.val > 0 || quickFightPrivileges.some(packOf);
    if (!mayBuy) this.leaveOutOffers();
    UIHTMLDiv.SetUIHTMLDiv(this.htmlDesc1, 22, null, 8, 'center');
    UIHTMLDiv.SetUIHTMLDiv(this.htmlTimes, 22, null, 8, 'center');
    this.htmlDesc1.innerHTML = `快速战斗可获得${green(120)}分钟挂机收益。`;
    this.btnIcon.skin = UrlConfig.getGoodsIconByTypeId(ItemConst.COST_GOLD);
    this.goods = UIList.SetUIList(this, this.boxItem, GoodsItem);
    this.goods.SetSpace(14, 14);
    this.goods.isBoxCenter = this.goods.isBoxVerticalCenter = true;
    this.showPrivileges();
  }

  /** Whoever can't buy quick fights yet isn't shown privileges for more of them. */
  private leaveOutOffers(): void {
    this.offerBox.visible = false;
    this.foundBox.height += roomForFinds;
    // The dialog loses the height of the offers except for the part given to the finds: with
    // offers 400 high it becomes 260 lower, while the box of finds grows by 140.
    this.fitHeight(this.height - this.offerBox.height + roomForFinds);
  }

  private showPrivileges(): void {
    // Offers without a row drop out, and the list below filters by the same function, so the sums
    // cover just the offers listed. Rows with 1 and 2 free times give +3.
    const rows = quickFightPrivileges.flatMap((offer) => rowOf(offer) ?? []);
    const sum = (field: 'add_free_times' | 'add_buy_times') => rows.reduce((all, row) => all + row[field], 0);
    for (const text of [this.htmlDesc2, this.htmlDesc3]) UIHTMLDiv.SetUIHTMLDiv(text, 20, null, 4, 'center');
    const free = green(`免费次数+${sum('add_free_times')}`);
    const bought = green(`购买次数+${sum('add_buy_times')}`);
    const name = gold('快速战斗特权');
    this.htmlDesc2.innerHTML = `激活${name}即得${free}和${bought}!`;
    this.htmlDesc3.innerHTML = `特权增加的额外次数收益提升${green('250%')}`;
    const list = UIList.SetUIList(this, this.listBox, GuaJiQuickFightItem, null, false);
    list.SetSpace(10);
    list.array = quickFightPrivileges.filter(rowOf);
    // The set asks for a shop once, even if several offers share it.
    for (const shop of new Set(rows.map(({ shop_id }) => shop_id)))
      PaymentDataCenter.instance.m_payment_shop_info_tos(shop);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => GuaJiDataCenter.instance.onQuickFight());
  }

  protected override Refresh(): void {
    const { idlePass, is_activity } = GuaJiDataCenter.instance;
    const found = numberList(idlePass?.quick_gains_show ?? '');
    this.goods.parameter = ForeverPrivilegeDataCenter.instance.getListShowParamete(
      ForeverPrivilegeVo.FOREVER_PRIVILEG_GRAIN,
    );
    this.goods.array = found.map((typeId) => GoodsVO.GetVoByTypeId(typeId, 0));
    this.showTimes();
    // Has to follow `showTimes`, which sets the grey state read here.
    this.imgMark.visible = is_activity && !this.btn.gray;
  }

  private showTimes(): void {
    const { free_quick_times: free, quick_times: bought, cost_gold } = GuaJiDataCenter.instance;
    // One free fight left decides the rest: free 1/2 and bought 3/5 show 1/2 without the gold
    // icon, while free 0/2 shows 3/5 with icon and price.
    const isFree = free.key > 0;
    const isForSale = bought.key > 0;
    this.htmlTimes.innerHTML = isFree ? `剩余免费次数:${countOf(free)}` : `剩余购买次数:${countOf(bought)}`;
    // With nothing left of either kind the text disappears and the button turns grey and ignores
    // taps, so its label alone tells the reason.
    this.htmlTimes.visible = this.btn.mouseEnabled = isFree || isForSale;
    this.btn.gray = !this.btn.mouseEnabled;
    this.btnIcon.visible = !isFree && isForSale;
    // What is free calls before the privileges above it, which are sold.
    this.SetRedPoint(this.btn, isFree);
    if (isFree) this.btn.label = '快速战斗';
    else this.btn.label = isForSale ? `     x${cost_gold} 快速战斗` : '无快速战斗次数';
  }
}
