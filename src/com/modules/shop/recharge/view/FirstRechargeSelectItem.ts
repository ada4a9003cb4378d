/*
 * Labels a fight by its place in the list, not by its data. The index starts at 0, so the first
 * cell gets number 1.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { StringUtil } from '#core/util/StringUtil';
import { FirstRechargeSelectItemUI } from '#res/recharge/FirstRechargeSelectItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A demonstration fight to choose. */
export class FirstRechargeSelectItem extends FirstRechargeSelectItemUI {
  UpdateItem({ index }: UIListItemData<ConfigManager.cfg_fight_show>): void {
    this.nameTxt.text = `第${StringUtil.numberToCN(index + 1)}场`;
  }
}
