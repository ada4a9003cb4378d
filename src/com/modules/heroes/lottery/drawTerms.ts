/** What draws cost, what comes with them, and when they must bring something rare. */
import { ConfigManager } from '#core/config/ConfigManager';
import { type GoodsCell, goodsCell } from '#core/config/cells';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { textColor } from '#core/util/palette';
import { CallType, GoodsPathButtonItemVo } from '#modules/shop/shop/GoodsPathButtonItem';
import { LotteryDataCenter, type Pity } from './LotteryDataCenter.ts';
import { lotteryHooks } from './lotteryHooks.ts';

/** A number that stands out of a text on pictures. */
const marked = (count: number) =>
  ColorUtil.GetColorHtml(`${HtmlUtil.Space()}${count}${HtmlUtil.Space()}`, textColor.marked);

/** The price of one draw or of ten. */
export function costOf(lotteryType: number, times: number): GoodsCell | undefined {
  if (lotteryType === LotteryDataCenter.TYPE_HERO_ACT_LOTTERY) {
    const cost = lotteryHooks.heroAct.cost();
    return cost && { ...cost, num: cost.num * times };
  }
  const row = ConfigManager.cfg_lottery_extCache.get(lotteryType);
  return row && goodsCell(times === 1 ? row.cost_1 : row.cost_10);
}

/** What every draw gives besides. */
export function giftOf(lotteryType: number): GoodsCell | undefined {
  if (lotteryType === LotteryDataCenter.TYPE_HERO_ACT_LOTTERY) return lotteryHooks.heroAct.gift();
  const row = ConfigManager.cfg_lottery_extCache.get(lotteryType);
  return row && goodsCell(row.gains);
}

/** What the player can count on after a draw. */
export function promiseOf(lotteryType: number): string {
  if (lotteryType === LotteryDataCenter.TYPE_HERO_ACT_LOTTERY) {
    const gift = giftOf(lotteryType);
    if (!gift) return '';
    return `每次必得${HtmlUtil.GetHtmlImg(UrlConfig.getGoodsIconByTypeId(gift.typeId), 30, 30)}x${gift.num}`;
  }
  const pity = LotteryDataCenter.instance.getPity(lotteryType);
  return pity ? pityAfterDraw(lotteryType, pity) : '';
}

function pityAfterDraw(lotteryType: number, { row, left, leftInCycle, isLast }: Pity): string {
  const { TYPE_LOTTERY_0, TYPE_LOTTERY_1, TYPE_LOTTERY_SOUL } = LotteryDataCenter;
  const isPlain = lotteryType === TYPE_LOTTERY_0 || lotteryType === TYPE_LOTTERY_1;
  if (lotteryType === TYPE_LOTTERY_SOUL || (isLast && !isPlain)) return row.show_desc2.replace('num', marked(left));
  return `再抽${marked(left)}次${row.show_desc2.replace('num', marked(leftInCycle))}`;
}

/** What the next draws must bring, as the pages of the normal and the high recruit say it. */
export function pityOnPage(lotteryType: number): string {
  const pity = LotteryDataCenter.instance.getPity(lotteryType);
  return pity ? `再抽${marked(pity.left)}次${pity.row.show_desc2}` : '';
}

/** As `pityOnPage`, for the camps, which also tell of the end of the cycle. */
export function pityOfCamp(lotteryType: number): string {
  const pity = LotteryDataCenter.instance.getPity(lotteryType);
  if (!pity) return '';
  const { row, left, leftInCycle, isLast } = pity;
  const promise = row.show_desc.replace('num', marked(leftInCycle));
  return isLast ? promise : `再抽${marked(left)}次${promise}`;
}

/** As `pityOnPage`, for war souls. */
export function pityOfSoul(lotteryType: number): string {
  const pity = LotteryDataCenter.instance.getPity(lotteryType);
  if (!pity) return '';
  const { show_desc: text } = pity.row;
  // A text without `num`, which the number would replace, gets the number before it.
  return text.includes('num') ? text.replace('num', marked(pity.left)) : `${marked(pity.left)}${text}`;
}

/** Where to get what the draws cost. */
export function offerOf(lotteryType: number): GoodsPathButtonItemVo {
  const itemTypeId = LotteryDataCenter.instance.costItemOf(lotteryType);
  return new GoodsPathButtonItemVo({ callType: CallType.QuickShop, itemTypeId });
}
