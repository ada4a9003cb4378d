import { ConfigManager } from '#core/config/ConfigManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ChipSelectDialog } from '../../hero/ChipSelectDialog.ts';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { anyHeroChip, HeroDebrisDataCenter } from '../../hero/HeroDebrisDataCenter.ts';

/** Lets the player choose which hero chips to give for a skin. */
export class HeroSkinDebrisSelectDialog extends ChipSelectDialog {
  private skinId!: number;

  override onOpen(skinId: number): void {
    this.skinId = skinId;
    const { skin } = this;
    if (!skin) {
      this.close();
      return;
    }
    this.desc.text = '武将碎片消耗后不可找回';
    this.showNation(skin.nation);
    this.ask(GoodsVO.GetVoByTypeId(anyHeroChip, skin.cost_chip));
  }

  private get skin(): ConfigManager.cfg_hero_skin | undefined {
    return ConfigManager.cfg_hero_skinCache.get(this.skinId);
  }

  protected findChips(): GoodsVO[] {
    const { nation = 0, color = 0 } = this.skin ?? {};
    return HeroDebrisDataCenter.instance.chipsToGive(
      (chip) => chip.color === color && (nation === 0 || chip.nation === nation),
    );
  }

  protected confirm(): void {
    const { payingIds } = this;
    if (payingIds) HeroDataCenter.instance.m_hero_skin_active_tos(this.skinId, payingIds);
  }
}
