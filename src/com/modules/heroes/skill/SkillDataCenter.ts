import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { doings } from '#core/net/Doings';
import { type p_hero, p_kv } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { ColorUtil } from '#core/util/ColorUtil';
import { engine } from '#engine/Engine';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { heroHooks } from '../hero/heroHooks.ts';

/** What a skill waits for: the first number of an `active_cond` cell. The second says how much of it. */
export const ESkillActiveCondition = { hero_level: 1, hero_star: 2, equip_reinforce: 3 } as const;

/** Table cells with fewer characters than this hold no condition. */
const shortestCondition = 3;
/** Lets what has raised the skill show first. */
const announceDelay = 1200;

/** A skill that a hero has learnt or that has risen, as its pop-up shows it. */
export interface SkillActiveOrLvUpVo {
  readonly isSkillActive: boolean;
  readonly isSkillLvUp: boolean;
  readonly skillCfg1: ConfigManager.cfg_skill | undefined;
  readonly skillLv1: number;
  readonly skillCfg2?: ConfigManager.cfg_skill;
  readonly skillLv2?: number;
}

/** What the tables and the heroes' records say about skills. */
export class SkillDataCenter {
  static readonly news = [ModuleCommand.UPDATE_HERO_SKILL];

  static get ins(): SkillDataCenter {
    return perRole(SkillDataCenter);
  }

  // ---- tables ----

  /** All levels of a skill, or the one that is asked for. */
  GetCfgSkillLevel2Arr(skillId: number, level = 0): ConfigManager.cfg_skill_level[] {
    const rows = ConfigManager.cfg_skill_levelCache.get(skillId) ?? [];
    return level === 0 ? rows : rows.filter((row) => row.level === level);
  }

  GetCfgSkillLevelFirstCfg(skillId: number, level = 0): ConfigManager.cfg_skill_level | null {
    return this.GetCfgSkillLevel2Arr(skillId, level)[0] ?? null;
  }

  checkIsSkillHasLevel(skillId: number): boolean {
    return this.GetCfgSkillLevel2Arr(skillId).length > 0;
  }

  /** Whether a skill has no further level, or none that is open yet. */
  checkIsSkillMaxLevel(skillId: number, level = 0): boolean {
    const next = this.GetCfgSkillLevelFirstCfg(skillId, level + 1);
    return !next || next.is_close === 1;
  }

  /** What a level of a skill waits for; null when it waits for nothing. */
  conditionOf(skillId: number, level = 1): { type: number; value: number } | null {
    const cell = this.GetCfgSkillLevelFirstCfg(skillId, level)?.active_cond ?? '';
    if (cell.length < shortestCondition) return null;
    const [type = 0, value = 0] = numberList(cell);
    return { type, value };
  }

  /** What a level does; the first one that the table has stands in for a missing one. */
  getLevelDescHtml(skillId: number, level: number): string {
    const row = this.GetCfgSkillLevelFirstCfg(skillId, level) ?? this.GetCfgSkillLevelFirstCfg(skillId);
    return ColorUtil.ReplaceAttrHtml(row?.skill_desc ?? '');
  }

  /** What a skill does, with its numbers and names coloured. */
  getSkillDescHtml(skillId: number): string {
    const text =
      this.GetCfgSkillLevelFirstCfg(skillId)?.skill_desc ?? ConfigManager.cfg_skillCache.get(skillId)?.skill_desc;
    return ColorUtil.ReplaceAttrHtml(text ?? '', true);
  }

  // ---- heroes ----

  /** The skills that a type of hero has by itself. */
  getHeroActiveSkills(heroTypeId: number): number[] {
    return numberList(ConfigManager.cfg_hero_baseCache.get(heroTypeId)?.active_skills ?? '');
  }

  /** The level of each of a hero's skills; 0 for one that it hasn't learnt yet. */
  GetHeroActiveSkills_id_Level_map(hero: p_hero | null): Map<number, number> {
    if (!hero) return new Map();
    const levels = new Map(hero.skill_list.map(({ key, val }) => [key, val]));
    for (const skillId of this.getHeroActiveSkills(hero.type_id)) {
      if (!levels.has(skillId)) levels.set(skillId, 0);
    }
    return levels;
  }

  /** Stores how far a hero has learnt a skill. */
  setHeroSkillLevel(hero: p_hero | null, skillId: number, level: number): void {
    const known = hero?.skill_list.find(({ key }) => key === skillId);
    if (known) known.val = level;
    else hero?.skill_list.push(new p_kv({ key: skillId, val: level }));
  }

  /** The server tells the skills of a hero anew. What is new about them is announced a moment later. */
  setHeroSkillList(heroId: number, skills: p_kv[]): void {
    const hero = heroHooks.getHero(heroId);
    const changes = hero ? skills.flatMap((skill) => changeOf(skill, hero.skill_list) ?? []) : [];
    if (hero) hero.skill_list = skills;
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_HERO_SKILL);
    if (changes.length === 0) return;
    const announceAll = () => changes.forEach(announce);
    engine.timer.once(announceDelay, this, doings.onThisScreen(announceAll), null, false);
  }

  /**
   * To be called before a hero takes equipment off. If one of his skills depends on his smithy master, which may fall
   * then, the player is asked first. Returns whether he is: `confirm` runs if he agrees.
   */
  checkSkillLvChangeWhenEquipUnload(heroId: number, confirm: () => void): boolean {
    const skills = heroHooks.getHero(heroId)?.skill_list ?? [];
    const isBound = ({ key, val }: p_kv) => this.conditionOf(key, val)?.type === ESkillActiveCondition.equip_reinforce;
    if (!skills.some(isBound)) return false;
    const green = (text: string) => ColorUtil.GetColorHtml(text, ColorUtil.FONT_GREEN_2);
    const text =
      `更换/卸下装备后,可能会导致${green('强化大师')}等级降低,` +
      `从而导致${green('武将技能等级')}降低/失效,是否继续进行该操作?`;
    TipsUtil.showDialog(this, text, '提示', confirm, { todayTipKey: 'SkillLvDownTips' });
    return true;
  }
}

/** The server may list skills that the hero hasn't learnt yet, at level 0. */
function changeOf({ key, val }: p_kv, before: readonly p_kv[]): SkillActiveOrLvUpVo | null {
  const level = before.find((skill) => skill.key === key)?.val ?? 0;
  const skill = ConfigManager.cfg_skillCache.get(key);
  if (val <= level) return null;
  if (level === 0) return { isSkillActive: true, isSkillLvUp: false, skillCfg1: skill, skillLv1: val };
  return {
    isSkillActive: false,
    isSkillLvUp: true,
    skillCfg1: skill,
    skillLv1: level,
    skillCfg2: skill,
    skillLv2: val,
  };
}

function announce(change: SkillActiveOrLvUpVo): void {
  PopUpWindows.showInTurn(ModuleCommand.OPEN_SKILL_ACTIVE_OR_LV_UP_DIALOG, change);
}
