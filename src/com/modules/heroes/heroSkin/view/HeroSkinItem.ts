/*
 * Draws one look of a hero as a card and reports a tap on it by its place in the list.
 * `UpdateItem` stores the skin and the place, which taps and `isShowing` rely on later, so it has
 * to run first.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { HeroSkinItemUI } from '#res/heroSkin/HeroSkinItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { HeroDebrisDataCenter } from '../../hero/HeroDebrisDataCenter.ts';
import { HeroSkinDataCenter } from '../HeroSkinDataCenter.ts';

export interface Look {
  /** Null for the hero's own look. */
  readonly skin: ConfigManager.cfg_hero_skin | null;
}

/** A look of a hero: dark while it isn't the player's. */
export class HeroSkinItem extends HeroSkinItemUI {
  private skin!: Look['skin'];
  private cardIndex!: number;

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.dispatchEvent(ModuleCommand.SELECT_HERO_SKIN_INDEX, this.cardIndex));
  }

  /**
   * Compares the config rows themselves, not their ids.
   */
  isShowing(skin: Look['skin']): boolean {
    return this.skin === skin;
  }

  UpdateItem({ index, data: { skin }, parameter: heroType }: UIListItemData<Look, number>): void {
    this.skin = skin;
    this.cardIndex = index;
    const { skin_activite_skinId } = HeroSkinDataCenter.instance;
    const cfg = ConfigManager.cfg_hero_baseCache.get(heroType);
    // 0 is the id of the hero's own look.
    const skinId = skin?.skin_id ?? 0;
    this.rolepic.skin = skin ? `${UrlConfig.HERO_RES_URL}halfBody/${skinId}.png` : UrlConfig.getHeroHalfBody(cfg);
    const isOwned = !skin || HeroSkinDataCenter.instance.getSkinData(heroType).isHave(skinId);
    this.maskpic.visible = !isOwned;
    // For a hero the player hasn't got, this compares undefined with a number, so no card is
    // marked as worn.
    this.apparelpic.visible = HeroDataCenter.instance.getHeroByTypeId(heroType)?.skin_id === skinId;
    this.newIcon.visible = skinId > 0 && skinId === skin_activite_skinId;
    this.nameTxt.text = skin?.skin_name ?? '默认';
    // A price is shown only for skins that are still missing and cost chips.
    this.openDescTxt.text = skin && !isOwned && skin.cost_chip > 0 ? priceOf(skin) : '';
  }
}

function priceOf({ nation, color, cost_chip }: ConfigManager.cfg_hero_skin): string {
  return `${HeroDebrisDataCenter.instance.anyChipsOf(nation, color, cost_chip).name}：${cost_chip}`;
}
