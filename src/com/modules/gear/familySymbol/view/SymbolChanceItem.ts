/*
 * Fills a row with a weapon and the chance of getting it, which the goods cell carries in place of
 * an amount. The weapon's quality decides the word, its color and whether imgMust shows.
 */
import type { GoodsCell } from '#core/config/cells';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SymbolChanceItemUI } from '#res/familySymbol/SymbolChanceItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

const { QUALITY_ORANGE, QUALITY_RED } = ColorUtil;
const words: Readonly<Record<number, string>> = { [QUALITY_RED]: '传说', [QUALITY_ORANGE]: '史诗' };

/** A weapon that may come, in hundredths of a percent. */
export class SymbolChanceItem extends SymbolChanceItemUI {
  UpdateItem({ data: { typeId, num: chance } }: UIListItemData<GoodsCell>): void {
    const weapon = GoodsVO.GetVoByTypeId(typeId);
    this.goods.SetData(weapon);
    this.txtQuality.text = words[weapon.color] ?? '一般';
    this.txtQuality.color = ColorUtil.GetQualityToColor(weapon.color);
    // A chance of 1250 reads 12.5%.
    this.txtChance.text = `出现概率：${chance / 100}%`;
    this.imgMust.visible = weapon.color === QUALITY_RED;
  }
}
