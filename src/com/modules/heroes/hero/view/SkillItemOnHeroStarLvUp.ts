/*
 * Draws one skill for the star screen in one of three states: locked with its condition, at its
 * top level, or with the level to come and a light around it. UpdateItem works out the level from
 * the parameter and keeps a SkillItemVo, which a press hands to the detail dialog.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { SkillItemOnHeroStarLvUpUI } from '#res/base/SkillItemOnHeroStarLvUpUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ESkillActiveCondition, SkillDataCenter } from '../../skill/SkillDataCenter.ts';
import { SkillItemVo } from '../../skill/SkillItemVo.ts';

/** A skill that the next star raises or unlocks. */
export class SkillItemOnHeroStarLvUp extends SkillItemOnHeroStarLvUpUI {
  private vo!: SkillItemVo;

  protected override initData(): void {
    this.vo = new SkillItemVo();
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => TipsUtil.showSkillDetailDialog(this.vo));
  }

  UpdateItem({ data: skillId, parameter }: UIListItemData<number, SkillItemVo>): void {
    // A skill missing from the map counts as level 0, which means not learnt.
    const level = parameter.skill_id_level_map?.get(skillId) ?? 0;
    this.vo = new SkillItemVo({ ...parameter, skill_id: skillId, skill_level: level });
    this.skillIcon.skin = `${UrlConfig.SKILL_RES_URL}${ConfigManager.cfg_skillCache.get(skillId)?.icon}.png`;
    const isMax = SkillDataCenter.ins.checkIsSkillMaxLevel(skillId, level);
    this.lock.visible = level === 0;
    this.lbMax.visible = level > 0 && isMax;
    const nextLevel = isMax ? '' : `Lv.${level + 1}`;
    // Level 2 shows Lv.3, a top level shows nothing, and level 0 shows the condition instead.
    this.lbLv.text = level === 0 ? conditionOf(skillId) : nextLevel;
    this.showLight(level > 0 && !isMax);
  }

  /** Shows a light around a skill that the star raises. */
  private showLight(isShown: boolean): void {
    // The light gets a name so that a later update can find it and hide it when the cell turns to
    // a skill that needs none.
    const name = 'light';
    const { width, height } = this.skillIcon;
    const light = isShown
      ? this.ShowEffect('ui_wupinlanex', this.skillIcon, true, width / 2, height / 2, undefined, name)
      : this.skillIcon.getChildByName(name);
    if (light) light.visible = isShown;
  }
}

function conditionOf(skillId: number): string {
  const condition = SkillDataCenter.ins.conditionOf(skillId);
  if (!condition) return '';
  return condition.type === ESkillActiveCondition.hero_star ? `武将${condition.value}星\n解锁` : '技能激活';
}
