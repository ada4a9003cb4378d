/*
 * Fills a list cell for one hero and one kind of master. The list hands over only the hero id as
 * data and the kind as parameter; the cell looks up the hero and the master row itself.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_hero } from '#core/net/sharedRecords';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { MasterHaloHeroItemUI } from '#res/masterHalo/MasterHaloHeroItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { ForgeDataCenter } from '../../forge/ForgeDataCenter.ts';

const mostAttributes = 4;

/** A hero as a master of one kind. A tap on the head tells more of the hero. */
export class MasterHaloHeroItem extends MasterHaloHeroItemUI {
  protected override addClick(): void {
    this.addOnClick(this, this.head, () => {
      const { heroInfo } = this.head;
      // Only a p_hero is sent on; with anything else in the head the tap does nothing.
      if (heroInfo instanceof p_hero) this.dispatchEvent(ModuleCommand.OPEN_ROLE_OTHER_HERO_INFO_DIALOG, heroInfo);
    });
  }

  UpdateItem({ data: heroId, parameter: kind }: UIListItemData<number, number>): void {
    const hero = HeroDataCenter.instance.getHero(heroId);
    // An id without a hero leaves the cell unchanged.
    if (!hero) return;
    const master = ForgeDataCenter.instance.masterRow(heroId, kind);
    this.head.SetInfo(hero);
    this.lbHeroName.text = ConfigManager.cfg_hero_baseCache.get(hero.type_id)?.name ?? '';
    // Without a master row the level reads 0级 after the name of the kind.
    this.lbLv.text = `${ForgeDataCenter.instance.masterName(kind)}${master?.show_level ?? 0}级`;
    const attributes = FightAttrMgr.instance.parseAttrVo(master).slice(0, mostAttributes);
    this.attrTxt.text = attributes.map(({ name, valStringLimitLen }) => `${name} +${valStringLimitLen}`).join('　');
  }
}
