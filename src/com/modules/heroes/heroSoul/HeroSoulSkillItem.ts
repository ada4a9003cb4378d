/*
 * Draws the skill of one war soul as a cell that shows either the skill with its name or a lock. A
 * list passes its data through `UpdateItem`, other owners call `setVo` themselves, and both ways
 * end in the same drawing code. The object kept there also decides what a later tap does: ask for
 * the dialog with the details, or tell the player that the soul is still locked.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { HeroSoulSkillItemUI } from '#res/heroSoul/HeroSoulSkillItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { SkillItem } from '../skill/SkillItem.ts';
import { appear, skillIn } from '../skill/skillIn.ts';
import type { HeroSoulSkillVO } from './HeroSoulSkillVO.ts';

/** The skill of a war soul, or its lock. */
export class HeroSoulSkillItem extends HeroSoulSkillItemUI {
  private vo!: HeroSoulSkillVO | null;
  private skill!: SkillItem;

  protected override initData(): void {
    this.vo = null;
  }

  protected override initUI(): void {
    this.skill = skillIn(this.skillBox);
    // One factor taken from the widths scales the cell to its box: a cell of 100 in a box of 80
    // gets 0.8.
    this.skill.scale(this.skillBox.width / this.skill.width);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.openDetails);
  }

  UpdateItem({ data }: UIListItemData<HeroSoulSkillVO>): void {
    this.setVo(data);
  }

  setVo(vo: HeroSoulSkillVO): void {
    const { isUnlock, skillId, skillLevel, cfgSkill, isShowSkillName } = vo;
    this.vo = vo;
    this.boxUnLock.visible = isUnlock;
    this.boxLock.visible = !isUnlock;
    // A locked skill has the id 0, so there is no name or icon to look up.
    if (!isUnlock) return;
    this.skillNameBox.visible = isShowSkillName;
    this.skillNameTxt.text = cfgSkill?.name ?? '';
    this.skillNameTxt.color = ColorUtil.GetQualityToColor(cfgSkill?.color);
    this.skill.skillLevel = skillLevel;
    this.skill.setDataById(skillId);
  }

  showEffect(name = 'common_daojuhuoqu'): void {
    appear(this.boxUnLock);
    this.ShowEffectCenter(name, this);
  }

  private openDetails(): void {
    if (this.vo?.isUnlock) this.dispatchEvent(ModuleCommand.OPEN_HERO_SOUL_SKILL_DETAIL_DIALOG, this.vo);
    else TipsUtil.showTips('战魂尚未解锁');
  }
}
