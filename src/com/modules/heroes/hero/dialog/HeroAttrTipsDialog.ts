/*
 * Draws a hero's head data, such as name, career and power, above one view for each entry of
 * attributeGroups. Opening stores the hero and Refresh draws from that field alone, so a redraw
 * needs no arguments.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { HeroAttrTipsDialogUI } from '#res/heroAttrTips/HeroAttrTipsDialogUI';
import { attributeGroups } from '../attributeGroups.ts';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { HeroAttrGroupView } from '../view/HeroAttrGroupView.ts';

/** All attributes of a hero, be it the player's or not. */
export class HeroAttrTipsDialog extends HeroAttrTipsDialogUI {
  private hero!: p_hero;

  override onOpen(hero: p_hero): void {
    this.hero = hero;
    this.Refresh();
  }

  protected override Refresh(): void {
    const { hero } = this;
    // May be undefined for an unknown type_id; the name then stays empty and the career falls back
    // to 0.
    const type = ConfigManager.cfg_hero_baseCache.get(hero.type_id);
    const color = HeroDataCenter.getColorByHeroOrCfgHero(hero);
    this.heroItem.SetInfo(hero);
    this.colorBg.skin = UrlConfig.getResUIUrl('bag', `tips_color_${color}.png`);
    this.titleTxt.text = type?.name ?? '';
    this.descTxt.text = `类型：${StringUtil.getJobTxt(type?.career ?? 0)}`;
    this.powerTxt.text = `战力：${StringUtil.powerFormat(hero.power)}`;
    // The old views go first, as otherwise each redraw would add another set of groups below the
    // last.
    this.groups.destroyChildren();
    for (const group of attributeGroups) this.groups.addChild(new HeroAttrGroupView()).show(group, hero);
    this.content.refresh();
  }
}
