/*
 * Sets up enchanting for one piece: its levels, the master's progress and the two costs.
 * LevelForging is created once in initUI and given the equipment and the piece on each setData,
 * which also refreshes the costs and red points.
 */
import type { HeroEquipVo } from '#modules/heroes/hero/HeroEquipVo';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForgeEnchantViewUI } from '#res/forge/ForgeEnchantViewUI';
import { EquipDataCenter } from '../../equip/EquipDataCenter.ts';
import { ForgeDataCenter } from '../ForgeDataCenter.ts';
import { LevelForging, showLevels } from './LevelForging.ts';

const { TYPE_ENCHANT } = ForgeDataCenter;

/** Enchants golden equipment. */
export class ForgeEnchantView extends ForgeEnchantViewUI {
  private piece!: GoodsVO | null;
  private levels!: LevelForging;

  protected override initData(): void {
    this.piece = null;
  }

  protected override initUI(): void {
    this.xiaohaoExpend1.isNotShowTips = this.xiaohaoExpend2.isNotShowTips = true;
    // Both costs are tied to the button for a single step, not to onekeyBtn.
    for (const cost of [this.xiaohaoExpend1, this.xiaohaoExpend2]) cost.payAt(this.oneBtn);
    this.levels = new LevelForging(this, { type: TYPE_ENCHANT, question: { todayTipKey: 'ForgeEnchantView' } });
  }

  setData(worn: HeroEquipVo, piece: GoodsVO | null): void {
    this.piece = piece;
    this.levels.setData(worn, piece);
    this.masters.setData(TYPE_ENCHANT, worn);
    this.bottomBox.visible = showLevels(this, TYPE_ENCHANT, piece);
    // The costs belong to the present enchantment level. Without a piece or a row, both cells are
    // given undefined.
    const row = piece && ForgeDataCenter.instance.GetEnchantCfgInfo(piece.typeId, piece.enchant);
    this.xiaohaoExpend1.setCell(row?.cost_item_1);
    this.xiaohaoExpend2.setCell(row?.cost_item_2);
    this.showRedPoints();
  }

  private showRedPoints(): void {
    const isRed = this.piece !== null && EquipDataCenter.instance.isForgeRedPoint(TYPE_ENCHANT, this.piece.goods) > 0;
    // Both buttons share one answer, and the point sits 20 in from each one's right edge, whatever
    // its width.
    for (const button of [this.oneBtn, this.onekeyBtn]) this.SetRedPoint(button, isRed, button.width - 20, 0);
  }
}
