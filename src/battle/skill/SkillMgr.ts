import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { p_skill_buff, p_step_skill } from '../recordMessages.ts';
import type { RoleBase } from '../role/RoleBase.ts';
import type { SceneElementMgr } from '../SceneElementMgr.ts';
import type { SkillAttackVo } from './SkillAttackVo.ts';

/** Turns the use of a skill into its effects. The last of them tells the stage when the skill hits. */
export class SkillMgr {
  private readonly scene: SceneElementMgr;

  constructor(scene: SceneElementMgr) {
    this.scene = scene;
  }

  /** It hits at once if it has no effects. */
  UserSkill(cast: SkillAttackVo): void {
    cast.onBegin?.();
    const { otherTargetInfo: targets } = cast;
    if (targets.length === 0) {
      this.showEffects(cast);
      return;
    }
    for (const target of targets) this.showEffects(partFor(target, cast));
  }

  private showEffects(cast: SkillAttackVo): void {
    const { userRole, targetInfo } = cast;
    const ids = effectsOf(cast);
    const rows = ids.flatMap((id) => ConfigManager.cfg_client_p6_effectCache.get(id) ?? []);
    const user = userRole ?? targetInfo;
    if (rows.length === 0 || !user) {
      this.hit(cast, 0);
      return;
    }
    cast.endsAt = this.scene.time.now + Math.max(...rows.map(({ delay, time_out }) => delay + time_out));
    // By its place: the same effect may be shown several times.
    for (const [index, row] of rows.entries()) {
      const isLast = index === rows.length - 1;
      const onHit = isLast ? (hitEffectId: number) => this.hit(cast, hitEffectId) : undefined;
      this.scene.effectMgr.setData(row, user, targetInfo, { onHit });
    }
  }

  private hit(cast: SkillAttackVo, hitEffectId: number): void {
    this.scene.landing.show(cast, hitEffectId);
  }
}

/** The effects of a skill, in the order in which they are shown. */
export function effectsOf({ skillInfo }: SkillAttackVo): number[] {
  const cell = skillInfo?.effect_id ?? '';
  return cell.length > 1 ? numberList(cell) : [];
}

/**
 * The part of a skill that flies to one of its targets, with what it does to him. The last part also has everything
 * that belongs to none of the targets.
 */
function partFor(target: RoleBase, cast: SkillAttackVo): SkillAttackVo {
  const { skill_hurts, other_hurts, add_buffs, ...skill } = cast.stepSkill ?? new p_step_skill();
  const others = cast.otherTargetInfo.filter((other) => other !== target).map(({ actor_sn }) => actor_sn);
  const isLast = target === cast.otherTargetInfo.at(-1);
  const isHis = (actor: number) => (isLast ? !others.includes(actor) : actor === target.actor_sn);
  const stepSkill = new p_step_skill({
    ...skill,
    jump_actor_sn: target.actor_sn,
    skill_hurts: skill_hurts.filter(({ dest_actor_sn }) => isHis(dest_actor_sn)),
    other_hurts: other_hurts.filter(({ dest_actor_sn }) => isHis(dest_actor_sn)),
    add_buffs: add_buffs.flatMap((buff) => {
      const actor_list = buff.actor_list.filter(({ key }) => isHis(key));
      return actor_list.length > 0 ? new p_skill_buff({ ...buff, actor_list }) : [];
    }),
  });
  return cast.with({ targetInfo: target, stepSkill });
}
