/*
 * Offers the skills that soulSkillsFor finds for one hero and writes the picked one into the
 * record it was opened with. Nothing is sent from here: the change stays in the client until the
 * line-up is saved.
 */
import { HeroActHeroSoulSelectDialogUI } from '#res/heroAct/HeroActHeroSoulSelectDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { HeroActHeroLineUpVO } from '../HeroActHeroLineUpVO.ts';
import type { SoulHero } from '../heroActEvents.ts';
import { HeroActHeroSoulSelectItem } from '../view/HeroActHeroSoulSelectItem.ts';
import { soulSkillsFor } from '../warSouls.ts';

/** The skills of war souls from which a hero can have one. */
export class HeroActHeroSoulSelectDialog extends HeroActHeroSoulSelectDialogUI {
  private hero!: HeroActHeroLineUpVO;
  private skills!: UIList<HeroActHeroSoulSelectItem>;

  protected override initUI(): void {
    this.skills = UIList.SetUIList(this, this.listBox, HeroActHeroSoulSelectItem, () => {});
    this.skills.SetSpace(0, 12);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnSelect, () => {
      const chosen = this.skills.array.get(this.skills.selectedIndex)?.data;
      // Without a selected row chosen is undefined; the hero then keeps his skill, and the dialog
      // closes all the same.
      if (chosen) this.hero.soul_skill = chosen.skill_id;
      this.close();
    });
  }

  override onOpen({ lineUpVO }: SoulHero): void {
    this.hero = lineUpVO;
    this.skills.parameter = lineUpVO.type_id;
    this.skills.array = soulSkillsFor(lineUpVO.type_id);
  }
}
