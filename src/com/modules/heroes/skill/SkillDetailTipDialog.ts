/*
 * Fills a tip about one skill from the tables and from the level and hero that the caller passes
 * in. On opening it looks up the skill, then writes the head, the level, the description, the
 * casting rhythm and the next level, and fits its height last. Level 0 means not learnt: such a
 * skill is described as at level 1, and the next level part tells how to activate it. Subclasses
 * can replace the level text, the description and the next level part.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkillType } from '#core/constants/ESkillType';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { SkillDetailTipDialogUI } from '#res/skill/SkillDetailTipDialogUI';
import { getSkillTypeName } from './SkillConsts.ts';
import { ESkillActiveCondition, SkillDataCenter } from './SkillDataCenter.ts';
import type { SkillItemVo } from './SkillItemVo.ts';

type Skill = ConfigManager.cfg_skill;

/**
 * Skills of other types get no line about rounds.
 */
const castInRounds: readonly number[] = [ESkillType.active_skill, ESkillType.sweapon_skill];
const conditionNames: Readonly<Record<number, string>> = {
  [ESkillActiveCondition.hero_level]: '等级',
  [ESkillActiveCondition.hero_star]: '星级',
  [ESkillActiveCondition.equip_reinforce]: '装备强化大师',
};
const belowText = 28;

/** Explains a skill: what it does, when, and what its next level brings. */
export class SkillDetailTipDialog extends SkillDetailTipDialogUI {
  /** Whether there are spaces between numbers and the text around them. */
  protected readonly isSpaced: boolean = true;

  protected override initData(): void {
    this.resName = UrlConfig.HERO_SKILL_RES;
  }

  protected override initUI(): void {
    // A tap on a skill item asks for a skill tip, which is already open here.
    this.skillItem.clickEnable = false;
  }

  override onOpen(vo: SkillItemVo): void {
    const skill = ConfigManager.cfg_skillCache.get(vo.skill_id);
    if (!skill) {
      this.close();
      return;
    }
    this.showHead(skill);
    this.lbLv.text = this.levelText(vo);
    this.txtSkillDesc.innerHTML = ColorUtil.ReplaceAttrHtml(this.description(skill, vo), this.isSpaced);
    this.txtCdDesc.innerHTML = rhythmOf(skill, vo);
    // Hides the line for skills that have no rhythm to tell.
    this.txtCdDesc.visible = this.txtCdDesc.innerHTML !== '';
    this.showNextLevel(vo);
    // Comes after the texts and their visibility are set, as it depends on the block of lines.
    this.height = this.lines.y + this.lines.height + belowText;
  }

  private showHead(skill: Skill): void {
    this.txtName.text = skill.name;
    this.txtType.text = `类型：${getSkillTypeName(skill.type)}`;
    // A skill with colour 0 or none gets the picture of colour 1.
    this.colorBg.skin = `heroSkill/tips_color_${skill.color || 1}.png`;
    this.skillItem.setItemData(skill);
  }

  protected levelText({ skill_level }: SkillItemVo): string {
    return `Lv.${skill_level || 1}`;
  }

  /** What the skill does at its level. One that isn't learnt yet is explained as it begins. */
  protected description(skill: Skill, { skill_id, skill_level }: SkillItemVo): string {
    // Levels 0 and 1 both read the row of level 1. Without a row, the skill's own description
    // stands in.
    const row = SkillDataCenter.ins.GetCfgSkillLevelFirstCfg(skill_id, skill_level || 1);
    return row?.skill_desc ?? skill.skill_desc;
  }

  /** The level that comes next: the first one for a skill that isn't learnt. */
  protected showNextLevel({ skill_id, skill_level }: SkillItemVo): void {
    const { ins: skills } = SkillDataCenter;
    const isLearnt = skill_level > 0;
    // Level 0 is checked as level 1, so an unlearnt skill without an open level 2 counts as being
    // at its end; its label then says that it isn't activated.
    const isMax = skills.checkIsSkillMaxLevel(skill_id, skill_level || 1);
    // At level 3 this is what level 4 waits for; at level 0, what level 1 waits for.
    const condition = isMax ? null : skills.conditionOf(skill_id, skill_level + 1);
    this.lbMax.visible = isMax;
    this.lbMax.text = isLearnt ? '技能已满级' : '技能未激活';
    this.skillLevelDesc.visible = condition !== null;
    // The texts below may keep old values, as the part that holds them is hidden.
    if (!condition) return;
    const next = skills.GetCfgSkillLevelFirstCfg(skill_id, skill_level + 1);
    this.titleTxt.text = isLearnt ? `${skill_level + 1}级` : '激活条件';
    this.nextDescTxt.visible = isLearnt;
    this.nextDescTxt.innerHTML = ColorUtil.ReplaceAttrHtml(next?.skill_desc ?? '', this.isSpaced);
    this.txtLvUpCondition.innerHTML = conditionText(condition, isLearnt);
  }
}

function conditionText({ type, value }: { type: number; value: number }, isLearnt: boolean): string {
  // The default covers condition types that have no name in the table above.
  const green = (text = '') => ColorUtil.GetColorHtml(text, ColorUtil.FONT_GREEN_2);
  return `${green(isLearnt ? '升级条件：' : '激活条件：')} 武将激活且${green(conditionNames[type])}提升至${ColorUtil.GetColorHtml(String(value), ColorUtil.GREEN)}`;
}

/** From which round on the skill is cast, and how long it rests then. */
function rhythmOf(skill: Skill, vo: SkillItemVo): string {
  if (!castInRounds.includes(skill.type)) return '';
  // A rest of 4 rounds with a reduction of 1 leaves 3. With a reduction of 4 or more, the text
  // says that there is no rest.
  const rest = skill.cd_rounds - reductionOf(skill, vo);
  const colored = (rounds: number) => ColorUtil.GetColorHtml(String(rounds), ColorUtil.GREEN);
  return `第${colored(skill.min_round)}回合释放, ${rest > 0 ? `冷却${colored(rest)}回合` : '无冷却'}`;
}

/** Heroes may have an attribute that shortens the rest of one of their skills. */
function reductionOf({ skill_seq }: Skill, { skill_level, heroInfo }: SkillItemVo): number {
  const attribute = ConfigManager.cfg_fightAttrByKeyCache.get(`skill_${skill_seq}_reduce_cd`);
  // Without a hero, or for an unlearnt skill, the tip shows the full rest from the table.
  if (!attribute || !heroInfo || skill_level === 0) return 0;
  return heroInfo.fight.ext_attrs.find(({ key }) => key === attribute.attrID)?.val ?? 0;
}
