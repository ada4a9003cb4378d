/*
 * Draws one set of cards as a title with a row of exchange options below it. The title comes from
 * the config row, the options from the data center's exchange list, matched by the row's id. Cards
 * in the title are coloured by what the bag holds at the time of drawing.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { BrandDuiHuanListUI } from '#res/brand/BrandDuiHuanListUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { BrandDataCenter, characterOf } from '../BrandDataCenter.ts';
import { BrandDuiHuanItem } from './BrandDuiHuanItem.ts';

const { good, onPaperQuiet } = textColor;
/** How many options stand side by side. */
const most = 6;

/** A set of cards, and the rewards to choose from for it. */
export class BrandDuiHuanList extends BrandDuiHuanListUI {
  private options!: UIList<BrandDuiHuanItem>;

  protected override initUI(): void {
    this.options = UIList.SetUIList(this, this.duiHuangList, BrandDuiHuanItem);
    this.options.SetRepeat(most, 1);
    this.options.isBoxCenter = true;
  }

  UpdateItem({ data: row }: UIListItemData<ConfigManager.cfg_gather_activity_exchange>): void {
    this.titleHtml.innerHTML = titleOf(row);
    const options = BrandDataCenter.instance.exchange_list.filter(({ id }) => id === row.id);
    // Up to three options stand 100 apart; from four on the gap shrinks to 4.
    this.options.SetSpace(options.length > most / 2 ? 4 : 100, 0);
    this.options.array = options;
  }
}

function titleOf({ brand, can_exchange_num }: ConfigManager.cfg_gather_activity_exchange): string {
  // Empty pieces have to go before `Number`, which would turn them into card 0: '11|12|' gives 11
  // and 12. An empty `brand` leaves no names and gets the title for any card.
  const names = brand.split('|').filter(Boolean).map(Number).map(nameOf);
  if (names.length === 0) return '任意一字可兑换（无限次）';
  return `集齐${names.join('、')}可兑换（每份兑换${ColorUtil.GetColorHtml(can_exchange_num, good)}次）`;
}

function nameOf(card: number): string {
  const isOwned = GoodsManager.instance.GetGoodsNumByTypeId(card) > 0;
  return ColorUtil.GetColorHtml(characterOf(card), isOwned ? good : onPaperQuiet);
}
