/*
 * Shows the attributes as lines of text and the skills as a list, both for the hero now selected
 * in HeroDataCenter. UpdateInfo first settles whose souls count, and keeps that id in a field. The
 * two lookups use it, and so does a later tap on the panel, which asks for the dialog with all
 * attributes.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { HeroInfoFightSoulViewUI } from '#res/heroInfo/HeroInfoFightSoulViewUI';
import { UIList } from '#ui/lists/UIList';
import { HeroSoulDataCenter } from '../../heroSoul/HeroSoulDataCenter.ts';
import { HeroSoulSkillItem } from '../../heroSoul/HeroSoulSkillItem.ts';
import { baseRows } from '../attributeGroups.ts';
import { HeroDataCenter } from '../HeroDataCenter.ts';

/** What the war souls of a hero give it: attributes and skills. */
export class HeroInfoFightSoulView extends HeroInfoFightSoulViewUI {
  /** The hero whose souls are shown. */
  private heroId!: number;
  private skills!: UIList<HeroSoulSkillItem>;

  protected override initUI(): void {
    this.skills = UIList.SetUIList(this, this.boxSkill, HeroSoulSkillItem);
    this.skills.SetSpace(30, 16);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.panelContent, () => {
      // The id is read at the time of the tap, so the dialog gets the hero shown last; for one in
      // the temple that is the main hero.
      this.dispatchEvent(ModuleCommand.OPEN_HERO_SOUL_HERO_ALL_ATTR_DIALOG, { hero_id: this.heroId });
    });
  }

  /** Heroes in the temple have the souls of their main hero. */
  UpdateInfo(): void {
    const { select_hero_id: shown } = HeroDataCenter.instance;
    this.heroId = HeroDataCenter.getTempleMainHero(shown)?.hero_id ?? shown;
    const attributes = HeroSoulDataCenter.instance.computeAttrsByHeroId(this.heroId);
    const lines = baseRows().map(({ attrID, attrDesc }) => {
      // An attribute that the souls don't give is shown as 0, so the rows stay the same for each
      // hero.
      const value = attributes.get(attrID)?.valString ?? 0;
      return `${attrDesc}：${ColorUtil.GetColorHtml(value, ColorUtil.FONT_GREEN)}`;
    });
    this.txtAttr.innerHTML = lines.join('<br/>');
    this.notAttrTip.visible = lines.length === 0;
    this.panelContent.refresh();
    this.skills.array = HeroSoulDataCenter.instance.getHeroSoulSkillVoList(this.heroId);
  }
}
