/*
 * Writes strength, refinement and carving from one item into fixed labels and pictures. A cell can
 * be given one item after another, so each call also clears or hides what the new item lacks.
 */
import { UrlConfig } from '#core/UrlConfig';
import { GoodsEquipInfoUI } from '#res/base/GoodsEquipInfoUI';
import type { GoodsVO } from './GoodsVO.ts';

/** What a piece of equipment got at the smithy, written over its cell. */
export class GoodsEquipInfo extends GoodsEquipInfoUI {
  setData({ strength, refine, carve, color, isHeroSoul, cfgCarveSuit: suit }: GoodsVO): void {
    this.strengthTxt.text = strength > 0 ? String(strength) : '';
    this.strengthBg.visible = strength > 0;
    if (strength > 0) this.strengthBg.skin = `${UrlConfig.COMMON_PATH}strength_${color}.png`;
    this.refineTxt.text = refine > 0 && !isHeroSoul ? `+${refine}` : '';

    // Set before the early return, so that an earlier piece's carving doesn't stay visible.
    this.carveColor.visible = this.carveName.visible = carve > 0 && suit !== null;
    if (!suit) return;
    this.carveName.text = suit.suit_name;
    this.carveColor.skin = `${UrlConfig.COMMON_PATH}carve_color_${suit.color}.png`;
  }
}
