import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_client_p6_effect } from '#core/config/tables/battle';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { Camp } from '../actors.ts';
import { alone, atOnce, crowd, turnsOf } from '../hurt/turns.ts';
import { BuffTime, HurtType, isCriticalBlow, type p_fight_hurt, type p_skill_buff } from '../recordMessages.ts';
import { HurtFly, type RoleBase } from '../role/RoleBase.ts';
import type { SceneElementMgr } from '../SceneElementMgr.ts';
import { firstDelayHarm, type HitPart, hitParts, shareOf } from './hitTimes.ts';
import type { SkillAttackVo } from './SkillAttackVo.ts';
import { effectsOf } from './SkillMgr.ts';

const skillWithoutEffectMs = 1000;
/** Critical arrows and spells are felt, too, though others don't shake the ground. */
const criticalShock = '120,1,5,3,0.9,1';
/** How long the targets of what comes by itself are marked: before anybody acts again. */
const eventMarkMs = 500;

/** How the hits of a cast look, and when they can be seen. */
interface Impact {
  /** The effect on the targets. */
  effect: cfg_client_p6_effect | null;
  /** Whether the caster looks to the right. */
  facing: number;
  attacker: number;
  /** Ms until the first hit. */
  delay: number;
  /** Several parts split every hurt among them. */
  parts: readonly HitPart[];
  fly: number;
  /** It is one of many that a skill has sent out, each to its own target. */
  isOneOfMany?: boolean;
}

/** Shows what skills do when they reach their targets: numbers, blows, protectors, buffs. */
export class SkillLanding {
  private readonly scene: SceneElementMgr;

  constructor(scene: SceneElementMgr) {
    this.scene = scene;
  }

  show(cast: SkillAttackVo, hitEffectId: number): void {
    const { stepSkill, skillInfo } = cast;
    if (!stepSkill) return;
    const { scene } = this;
    const impact = impactOf(cast, hitEffectId);
    const { effect, delay } = impact;
    const showMs = effect ? effect.delay + effect.time_out : showMsOf(cast);
    this.showHurts(stepSkill.skill_hurts, impact);
    this.showHurts(stepSkill.other_hurts, { ...impact, effect: null, fly: HurtFly.XY });
    if (stepSkill.skill_hurts.length === 0) this.showBlessing(stepSkill.add_buffs, impact);
    cast.onHit?.(Math.max(showMs, cast.endsAt - scene.time.now));
    scene.timer.once(delay, this, this.finish, [cast], false);
    const isCritical = !impact.isOneOfMany && stepSkill.skill_hurts.some(isCriticalBlow);
    const shocks = [skillInfo?.shock ?? '', isCritical ? criticalShock : ''];
    const shock = shocks.find((cell) => cell.length > 1);
    if (shock) scene.timer.once(delay, scene, scene.shake, [shock, isCritical], false);
  }

  private finish({ stepSkill, skillInfo, userRole }: SkillAttackVo): void {
    this.scene.casting.onHit();
    this.showBuffs(stepSkill!.add_buffs, BuffTime.WithHit);
    if (skillInfo && userRole)
      DispatchManager.dispatchEvent(ModuleCommand.FIGHT_SKILL_END, [skillInfo.skill_id, userRole.actor_sn]);
  }

  // ---- hurts ----

  /** Hurts that come by themselves have no attacker; their targets are marked on the ground. */
  showEventHurts(hurts: readonly p_fight_hurt[]): void {
    this.showHurts(hurts, { effect: null, facing: 1, attacker: 0, delay: 0, parts: [], fly: HurtFly.X });
    for (const { hurt_type, hurt_val, dest_actor_sn } of hurts) {
      const target = this.scene.findRole(dest_actor_sn);
      if (!target || hurt_type !== HurtType.HitPoints) continue;
      target.setfloorSkin(0, hurt_val < 0 ? 0 : target.camp);
      this.scene.timer.once(eventMarkMs, target, target.resetZOrder);
    }
  }

  showHurts(hurts: readonly p_fight_hurt[], impact: Impact): void {
    const protectors = new Set<number>();
    const turnOf = turnsOf(hurts.map(({ dest_actor_sn }) => dest_actor_sn));
    const firstTurn = impact.isOneOfMany ? atOnce : alone;
    for (const hurt of hurts) {
      const target = this.scene.findRole(hurt.dest_actor_sn);
      if (!target) continue;
      this.callProtector(hurt, target, protectors);
      if (hurt.hurt_type === HurtType.BuffsRemoved) this.showLoss(hurt, target);
      // Who leaps aside isn't hit.
      if (impact.effect && hurt.hurt_type !== HurtType.Dodge) target.showHit(impact.effect, impact.facing);
      target.ToHurt(hurt, impact.delay, impact.fly, impact.attacker);
      this.showNumbers(hurt, target, impact, Math.max(firstTurn, turnOf(hurt.dest_actor_sn)));
    }
    if (impact.attacker > 0 && impact.parts.length > 1) showCombos(this.scene, hurts, impact);
  }

  /** Each comes once, however many he protects. */
  private callProtector({ prot_actor_sn }: p_fight_hurt, target: RoleBase, called: Set<number>): void {
    if (prot_actor_sn <= 0 || prot_actor_sn === target.actor_sn || called.has(prot_actor_sn)) return;
    called.add(prot_actor_sn);
    this.scene.findRole(prot_actor_sn)?.fsm.protect(target.x, target.y);
  }

  private showLoss({ effect_id }: p_fight_hurt, target: RoleBase): void {
    this.scene.hurtMgr.showWord(target, ConfigManager.cfg_skillCache.get(effect_id)?.word ?? '');
  }

  private showNumbers(hurt: p_fight_hurt, target: RoleBase, { parts, delay }: Impact, turn: number): void {
    const { hurtMgr } = this.scene;
    if (parts.length < 2) {
      hurtMgr.showFightHurt(target, hurt, delay, turn);
      return;
    }
    let time = Math.max(0, delay - parts[0].delay);
    for (const part of parts) {
      time += part.delay;
      hurtMgr.showFightHurt(target, hurt, time, turn, part);
    }
  }

  // ---- buffs ----

  /** Skills that hurt nobody show their effect on those whom they give something. */
  private showBlessing(buffs: readonly p_skill_buff[], { effect, facing }: Impact): void {
    if (!effect) return;
    const blessed = new Set(buffs.flatMap(({ actor_list }) => actor_list.map(({ key }) => key)));
    for (const actor of blessed) this.scene.findRole(actor)?.showHit(effect, facing);
  }

  /** Calls out the buffs of a list whose time it is, and shows what everybody has by now. */
  showBuffs(buffs: readonly p_skill_buff[], time: BuffTime): void {
    const coming = buffs.filter(({ before_hurt }) => before_hurt === time);
    const turnOf = turnsOf(coming.flatMap(({ actor_list }) => actor_list.map(({ key }) => key)));
    for (const { buff_type, actor_list } of coming) {
      const row = ConfigManager.cfg_buff_typeCache.get(buff_type);
      if (!row) continue;
      for (const { key } of actor_list) {
        const role = this.scene.findRole(key);
        if (role) this.scene.hurtMgr.showBuff(role, row, turnOf(key));
      }
    }
    this.scene.refreshRoles();
  }
}

function impactOf(cast: SkillAttackVo, hitEffectId: number): Impact {
  const { userRole } = cast;
  const effect = ConfigManager.cfg_client_p6_effectCache.get(hitEffectId) ?? null;
  const lastEffect = ConfigManager.cfg_client_p6_effectCache.get(effectsOf(cast).at(-1) ?? 0);
  return {
    effect,
    facing: !userRole || userRole.camp === Camp.Left ? 1 : -1,
    attacker: userRole?.actor_sn ?? 0,
    delay: effect ? firstDelayHarm(hitEffectId) + effect.delay : 0,
    parts: hitParts((effect ?? lastEffect)?.delay_harm ?? ''),
    fly: effect?.fly_type || HurtFly.X,
    isOneOfMany: cast.otherTargetInfo.length >= crowd,
  };
}

/** How long a skill without an effect on its targets can be seen after it has hit. */
function showMsOf(cast: SkillAttackVo): number {
  const last = ConfigManager.cfg_client_p6_effectCache.get(effectsOf(cast).at(-1) ?? 0);
  return last ? last.delay + last.time_out - firstDelayHarm(last.effect_id) : skillWithoutEffectMs;
}

/** Tells how the hits of a skill add up: healing and damage apart. */
function showCombos(scene: SceneElementMgr, hurts: readonly p_fight_hurt[], { attacker, parts }: Impact): void {
  const isMine = scene.findRole(attacker)?.camp === Camp.Left;
  const values = hurts.filter(({ hurt_type }) => hurt_type === HurtType.HitPoints).map(({ hurt_val }) => hurt_val);
  for (const kind of [values.filter((value) => value > 0), values.filter((value) => value <= 0)]) {
    if (kind.length === 0) continue;
    let time = 0;
    let count = 0;
    let sum = 0;
    for (const part of parts) {
      time += part.delay;
      count += kind.length;
      sum += kind.reduce((all, value) => all + shareOf(value, part), 0);
      const combo = [isMine, count, sum] as const;
      const tell = () => DispatchManager.dispatchEvent(ModuleCommand.UPDATE_BATTER, combo);
      scene.timer.once(time, scene.landing, tell);
    }
  }
}
