/*
 * Lets the player pay for a skin with hero chips of its colour and nation. onOpen notes the skin
 * and states what is needed, findChips supplies the stacks to choose from, and confirm sends the
 * payment.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ChipSelectDialog } from '../../hero/ChipSelectDialog.ts';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { HeroDebrisDataCenter } from '../../hero/HeroDebrisDataCenter.ts';
import { HeroSkinDataCenter } from '../HeroSkinDataCenter.ts';

/** Lets the player choose which hero chips to give for a skin. */
export class HeroSkinDebrisSelectDialog extends ChipSelectDialog {
  private skinId!: number;

  override onOpen(skinId: number): void {
    // Has to be set first, because the skin getter looks the skin up by this id.
    this.skinId = skinId;
    const { skin } = this;
    if (!skin) {
      this.close();
      return;
    }
    const need = HeroDebrisDataCenter.instance.anyChipsOf(skin.nation, skin.color, skin.cost_chip);
    this.desc.text = `${need.name}消耗后不可找回`;
    this.showNation(skin.nation);
    this.ask(need);
  }

  private get skin(): ConfigManager.cfg_hero_skin | undefined {
    return ConfigManager.cfg_hero_skinCache.get(this.skinId);
  }

  /** Closes as soon as the player has the skin, in whatever way he has got it. */
  protected override Refresh(): void {
    const { skin } = this;
    const isOwned = skin && HeroSkinDataCenter.instance.getSkinData(skin.hero_type_id).isHave(skin.skin_id);
    if (isOwned) this.close();
    else super.Refresh();
  }

  protected findChips(): GoodsVO[] {
    // Nation 0 stands for any: a skin of nation 0 takes chips of its colour from all nations, one
    // of nation 2 only those of nation 2.
    const { nation = 0, color = 0 } = this.skin ?? {};
    return HeroDebrisDataCenter.instance.chipsToGive(
      (chip) => chip.color === color && (nation === 0 || chip.nation === nation),
    );
  }

  protected confirm(): void {
    // Without ids from checkPayment nothing is sent.
    const payingIds = this.checkPayment();
    if (payingIds) HeroDataCenter.instance.m_hero_skin_active_tos(this.skinId, payingIds);
  }
}
