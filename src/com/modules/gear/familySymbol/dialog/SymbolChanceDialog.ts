/*
 * Takes one row of the making table, lists the goods from its cells and shows the last of them on
 * its own with its nation. The label mixes two sources: the text is the row's name, the colour is
 * that of the last goods.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { goodsCells } from '#core/config/cells';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SymbolChanceDialogUI } from '#res/familySymbol/SymbolChanceDialogUI';
import { UIList } from '#ui/lists/UIList';
import { SymbolChanceItem } from '../view/SymbolChanceItem.ts';

/** What may become of a weapon that is made, and how often. The last one is the best. */
export class SymbolChanceDialog extends SymbolChanceDialogUI {
  override onOpen(row: ConfigManager.cfg_bingfu_make): void {
    const chances = goodsCells(row, 'make_');
    // This relies on the order of the cells in the table: the last one counts as the best. A row
    // without cells falls back to type id 0.
    const best = GoodsVO.GetVoByTypeId(chances.at(-1)?.typeId ?? 0);
    this.goods.SetData(best);
    this.goods.clickEnable = false;
    this.imgNation.skin = `${UrlConfig.COMMON_PATH}nation_${best.nation}.png`;
    this.txtName.text = row.name;
    this.txtName.color = ColorUtil.GetQualityToColor(best.color);
    const list = UIList.SetUIList(this, this.listBox, SymbolChanceItem);
    list.SetSpace(16);
    list.isBoxCenter = true;
    list.array = chances;
  }
}
