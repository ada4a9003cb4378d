import { ConfigManager } from '#core/config/ConfigManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ChipSelectDialog } from '../../hero/ChipSelectDialog.ts';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { HeroDebrisDataCenter } from '../../hero/HeroDebrisDataCenter.ts';

declare module '#core/EventData' {
  interface EventData {
    /** A skin. */
    OPEN_HERO_SKIN_DEBRIS_SELECT_DIALOG: number;
  }
}

/** Lets the player choose which hero chips to give for a skin. */
export class HeroSkinDebrisSelectDialog extends ChipSelectDialog {
  private skinId!: number;

  override onOpen(skinId: number): void {
    this.skinId = skinId;
    const skin = ConfigManager.cfg_hero_skinCache.get(skinId);
    const hero = ConfigManager.cfg_hero_baseCache.get(skin?.hero_type_id ?? 0);
    if (!skin || !hero) {
      this.close();
      return;
    }
    const { nation, color, cost_chip } = skin;
    this.desc.text = '武将碎片消耗后不可找回';
    const chips = HeroDebrisDataCenter.instance.chipsToGive(
      (chip) => chip.color === color && (nation === 0 || chip.nation === nation),
    );
    this.showNeed(GoodsVO.GetVoByTypeId(hero.hero_chip_id, cost_chip));
    this.showCandidates(chips);
  }

  protected confirm(): void {
    const { payingIds } = this;
    if (payingIds) HeroDataCenter.instance.m_hero_skin_active_tos(this.skinId, payingIds);
  }
}
