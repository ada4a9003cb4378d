import type { cfg_client_p6_skill } from '#core/config/tables/battle';
import type { p_fight_step, p_step_skill } from '../recordMessages.ts';
import type { RoleBase } from '../role/RoleBase.ts';

/** How fighters get to their targets: `combat_type` of a skill's row. */
export const CombatType = { Stand: 0, MoveToTar: 1, MoveToSprint: 2 } as const;

/** A skill on its way from a fighter to his targets, or one of the blows that a skill consists of. */
export class SkillAttackVo {
  userRole: RoleBase | null = null;
  targetInfo: RoleBase | null = null;
  /** For skills that fly to each of their targets. */
  otherTargetInfo: readonly RoleBase[] = [];
  /** Where to run to, when it isn't the target's place. */
  tarX = 0;
  tarY = 0;
  /** How the skill is played; skills without a row have only their results. */
  skillInfo: cfg_client_p6_skill | null = null;
  /** What it does. */
  stepSkill: p_step_skill | null = null;
  fightStep: p_fight_step | null = null;
  /** When its effects have played out, in play time. */
  endsAt = 0;
  /** Told when its effects begin. */
  onBegin: (() => void) | null = null;
  /**
   * Told when it reaches its target, with the ms of play time that its results take to be seen. Of several blows only the
   * last one tells: the others' results are seen while the skill still goes on.
   */
  onHit: ((showMs: number) => void) | null = null;

  constructor(values: Partial<SkillAttackVo> = {}) {
    Object.assign(this, values);
  }

  /** The same skill with another part of its work. */
  with(values: Partial<SkillAttackVo>): SkillAttackVo {
    return new SkillAttackVo({ ...this, ...values });
  }
}
