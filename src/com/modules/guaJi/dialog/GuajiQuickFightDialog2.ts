/*
 * Shows what a quick fight brings and whether it is free, for gold or used up. Refresh draws it
 * from GuaJiDataCenter, once at the start and again on UPDATE_GUA_JI_INFO; a press on the button
 * only calls onQuickFight and redraws nothing by itself.
 */
import { numberList } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_kv } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { GuajiQuickFightDialog2UI } from '#res/guaJi/GuajiQuickFightDialog2UI';
import { UIHTMLDiv } from '#ui/UIHTMLDiv';
import { UIList } from '#ui/UIList';
import { GoodsItem } from '#widgets/GoodsItem';
import { GoodsVO } from '../../goods/GoodsVO.ts';
import { GuaJiDataCenter } from '../GuaJiDataCenter.ts';

const green = (text: string | number) => ColorUtil.GetColorHtml(String(text), ColorUtil.FONT_GREEN);
/**
 * Key is what is left and val the total, so key 2 and val 3 read 2/3.
 */
const countOf = ({ key, val }: p_kv) => green(`${key}/${val}`);

/** Gives two idle hours at once: free a few times, then for gold. */
export class GuajiQuickFightDialog2 extends GuajiQuickFightDialog2UI {
  private goods!: UIList<GoodsItem>;

  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.htmlDesc1, 22, null, 8, 'center');
    UIHTMLDiv.SetUIHTMLDiv(this.htmlTimes, 22, null, 8, 'center');
    this.htmlDesc1.innerHTML = `快速战斗可获得${green(120)}分钟挂机收益。`;
    this.btnIcon.skin = UrlConfig.getGoodsIconByTypeId(ItemConst.COST_GOLD);
    this.goods = UIList.SetUIList(this, this.boxItem, GoodsItem);
    this.goods.SetRepeat(5, 2);
    this.goods.SetSpace(14, 14);
    this.goods.isBoxCenter = true;
    // Needs the list made above, as Refresh fills it at once.
    this.Refresh();
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_GUA_JI_INFO, this, this.Refresh);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => GuaJiDataCenter.instance.onQuickFight());
  }

  protected override Refresh(): void {
    const { main_battle, is_activity } = GuaJiDataCenter.instance;
    const found = numberList(main_battle?.quick_gains_show ?? '');
    this.goods.array = found.map((typeId) => GoodsVO.GetVoByTypeId(typeId, 0));
    this.showTimes();
    // Reads btn.gray, which showTimes has just set; before that call the mark would follow the old
    // counts.
    this.imgMark.visible = is_activity && !this.btn.gray;
  }

  private showTimes(): void {
    const { free_quick_times: free, quick_times: bought, cost_gold } = GuaJiDataCenter.instance;
    // Free turns go first: with free 1/2 the price icon stays hidden even if turns are for sale.
    // Free 0/2 and bought 3/5 show price and icon; with both at 0 the count vanishes and the
    // button turns gray and takes no clicks.
    const [isFree, isForSale] = [free.key > 0, bought.key > 0];
    this.htmlTimes.innerHTML = isFree ? `剩余免费次数:${countOf(free)}` : `剩余购买次数:${countOf(bought)}`;
    this.htmlTimes.visible = this.btn.mouseEnabled = isFree || isForSale;
    this.btn.gray = !this.btn.mouseEnabled;
    this.btnIcon.visible = !isFree && isForSale;
    if (isFree) this.btn.label = '快速战斗';
    else this.btn.label = isForSale ? `     x${cost_gold} 快速战斗` : '无快速战斗次数';
  }
}
