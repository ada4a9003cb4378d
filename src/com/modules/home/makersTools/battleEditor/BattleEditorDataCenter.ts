import { ConfigManager } from '#core/config/ConfigManager';
import { emptyRow } from '#core/config/table';
import { cfg_client_p6_effect, cfg_client_p6_skill } from '#core/config/tables/battle';
import { XmlFormatVo } from '#core/config/XmlFormatVo';
import { askToTryAgain } from '#core/net/askToTryAgain';
import { perRole } from '#core/perRole';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TableEdits } from './TableEdits.ts';

const {
  cfg_client_p6_skillCache: skills,
  cfg_client_p6_effectCache: effects,
  cfg_hero_baseCache: heroes,
} = ConfigManager;

/** How skills look in fights: what belongs together, and what of it was changed. It lives until the client ends. */
export class BattleEditorDataCenter {
  /** A new effect has this number until somebody gives it one. */
  static readonly newEffectId = 999_999_999;

  readonly skills = new TableEdits(cfg_client_p6_skill, skills, 1);
  readonly effects = new TableEdits(cfg_client_p6_effect, effects, 2);

  static get ins(): BattleEditorDataCenter {
    return perRole(BattleEditorDataCenter);
  }

  /** The effects of a skill, each followed by the one that it leaves on those whom it hits. */
  getAllEffectsBelongSkill(skillId: number): cfg_client_p6_effect[] {
    const ids = skills.get(skillId)?.effect_id.split('|').map(Number) ?? [];
    return ids.flatMap((id) => {
      const effect = effects.get(id);
      return effect ? [effect, ...[effects.get(effect.hit_effect_id) ?? []].flat()] : [];
    });
  }

  getSkillBelongHeros(skillId: number): ConfigManager.cfg_hero_base[] {
    return [...heroes.values()].filter((hero) => skillsOf(hero).includes(skillId));
  }

  getAllSkillHasEffect(effectId: number): cfg_client_p6_skill[] {
    return [...skills.values()].filter(({ skill_id }) =>
      this.getAllEffectsBelongSkill(skill_id).some(({ effect_id }) => effect_id === effectId),
    );
  }

  /** Whether the skill or one of its effects was changed. */
  isSkillChanged(skillId: number): boolean {
    const own = this.getAllEffectsBelongSkill(skillId);
    return this.skills.isChanged(skillId) || own.some(({ effect_id }) => this.effects.isChanged(effect_id));
  }

  /** Adds an empty effect. There is one at a time: what was typed into it stays. */
  createNewEffect(): void {
    const { newEffectId } = BattleEditorDataCenter;
    if (effects.has(newEffectId)) return;
    effects.set(newEffectId, Object.assign(emptyRow(cfg_client_p6_effect), { effect_id: newEffectId }));
  }

  revert(to: 'loaded' | 'committed'): void {
    this.skills.revert(to);
    this.effects.revert(to);
  }

  commit(): void {
    tell(this.skills.commit(), '技能');
    tell(this.effects.commit(), '效果');
  }
}

/** The skills of a hero, his attack first. */
export const skillsOf = ({ normal_skill, active_skills }: ConfigManager.cfg_hero_base) => [
  normal_skill,
  ...XmlFormatVo.GetArr(active_skills, true),
];

function tell(count: number, what: string): void {
  if (count < 0) askToTryAgain();
  else TipsUtil.showTips(count ? `已提交${count}项修改的${what}` : `没有修改的${what}`);
}
