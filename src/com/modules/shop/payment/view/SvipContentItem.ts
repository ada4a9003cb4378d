/*
 * Writes a VIP level's amount into the sentence of a privilege and puts an optional mark with a
 * light behind it.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { StringUtil } from '#core/util/StringUtil';
import { SvipContentItemUI } from '#res/payment/SvipContentItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** How wide the text may be. */
const alone = 430;
const besideMark = 376;

/** A privilege with what a VIP level, the list's parameter, gives of it. */
export class SvipContentItem extends SvipContentItemUI {
  UpdateItem({
    data: { type_id, primary_tequan, tips_type },
    parameter: { vip },
  }: UIListItemData<ConfigManager.cfg_pay_vip_privilege_function_type, { vip: number }>): void {
    const levels = ConfigManager.cfg_pay_vip_privilege_idCache.get(type_id) ?? [];
    // A level without a row of its own leaves the amount blank.
    const amount = levels.find(({ level }) => level === vip)?.type_value ?? '';
    this.contentTxt.innerHTML = type_id ? StringUtil.Format(primary_tequan, amount, vip) : primary_tequan;
    this.contentTxt.width = tips_type ? besideMark : alone;
    this.tipsImg.skin = tips_type ? `payment/tips${tips_type}.png` : '';
    // Comes after text and width are set, as it needs the measured text: x 20 and 300 wide put the
    // mark at 330.
    this.tipsImg.x = this.contentTxt.x + this.contentTxt.contextWidth + 10;
    const light = this.ShowEffectCenter('remen', this.tipsImg, true);
    // Set on each fill, so that a cell refilled without a mark loses its light.
    light.visible = tips_type !== 0;
    light.scale(0.5);
  }
}
