import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ESkillType } from '#core/constants/ESkillType';
import {
  type BuffTime,
  HurtType,
  type p_actor_buff,
  type p_fight_actor,
  type p_fight_hurt,
  type p_fight_kv,
  type p_fight_step,
  type p_fight_turn,
  type p_skill_buff,
} from '../recordMessages.ts';
import { reportMissing } from '../reportMissing.ts';
import { BuffDataVo } from './BuffDataVo.ts';

/** These change the hit points that their holder can have. */
const vitalityBuffs: readonly number[] = [461, 462];

/** A fighter's hit points by now. */
export interface Vitality {
  hp: number;
  maxHp: number;
}

/** What a turn has made of its fighters so far: hit points here, buffs in `BuffDataVo`. */
export class FightState {
  /** That of the fight that runs, for whoever wants to show it. */
  static current: FightState | null = null;

  private readonly actors = new Map<number, p_fight_actor>();
  private readonly vitalities = new Map<number, Vitality>();

  constructor({ left_actors, right_actors }: p_fight_turn) {
    BuffDataVo.clear();
    FightState.current = this;
    for (const actor of [...left_actors, ...right_actors]) this.enter(actor);
  }

  private enter(actor: p_fight_actor): void {
    this.actors.set(actor.actor_sn, actor);
    this.setVitality(actor.actor_sn, actor.hp, actor.max_hp);
    for (const { key, val } of actor.buff_list) this.giveBuff(actor.actor_sn, key, val);
  }

  vitalityOf(actor: number): Vitality | null {
    return this.vitalities.get(actor) ?? null;
  }

  isDead(actor: number): boolean {
    return this.actors.get(actor)?.isDie ?? false;
  }

  private setVitality(actor: number, hp: number, maxHp: number): void {
    const record = this.actors.get(actor);
    if (!record) return;
    this.vitalities.set(actor, { hp, maxHp });
    record.isDie = hp <= 0;
  }

  // ---- what hurts do ----

  takeHurts(hurts: readonly p_fight_hurt[]): void {
    for (const hurt of hurts) this.takeHurt(hurt);
  }

  private takeHurt({ hurt_type, dest_actor_sn: actor, hurt_val, dest_val, params }: p_fight_hurt): void {
    if (hurt_type === HurtType.HitPoints && hurt_val !== 0) {
      this.setVitality(actor, dest_val, this.vitalityOf(actor)?.maxHp ?? 0);
    } else if (hurt_type === HurtType.BuffAdded) {
      this.giveBuff(actor, dest_val, 1);
    } else if (hurt_type === HurtType.LayersLost) {
      BuffDataVo.buffLayerChange(actor, params, -1);
    } else if (hurt_type === HurtType.BuffsRemoved) {
      takeBuffs(actor, params);
    }
  }

  // ---- buffs ----

  /** Gives the buffs of a list whose time it is. */
  addBuffs(buffs: readonly p_skill_buff[], time: BuffTime): void {
    for (const { buff_type, before_hurt, actor_list, extras } of buffs) {
      if (before_hurt !== time) continue;
      const cell = ConfigManager.cfg_buff_typeCache.get(buff_type)?.del_buff_types ?? '';
      // Cells write 0 for none; in records it means all.
      const replaced = numberList(cell).filter(Boolean);
      for (const { key, val } of actor_list) {
        this.giveBuff(key, buff_type, val);
        takeBuffs(key, replaced);
      }
      if (vitalityBuffs.includes(buff_type)) this.changeVitalities(extras);
    }
  }

  private giveBuff(actor: number, buffType: number, layers: number): void {
    if (ConfigManager.cfg_buff_typeCache.has(buffType)) BuffDataVo.addBuff(actor, buffType, layers);
    else reportMissing(`buff不存在：${buffType}`);
  }

  delBuffs(buffs: readonly p_actor_buff[]): void {
    for (const { actor_sn, buff_types } of buffs) takeBuffs(actor_sn, buff_types);
  }

  /** Some buffs last so many attacks of their holder. */
  countAttacks({ src_actor_sn, skills }: p_fight_step): void {
    for (const { skill_id } of skills) {
      if (ConfigManager.cfg_skillCache.get(skill_id)?.type !== ESkillType.normal_skill) continue;
      BuffDataVo.buffDurationTypeCheck(src_actor_sn, BuffDataVo.BUFF_DURATION_TYPE_3, -1);
    }
  }

  /** Entries of fighter, new maximum and new hit points. */
  changeVitalities(entries: readonly p_fight_kv[]): void {
    for (const { key, val1, val2 } of entries) this.setVitality(key, val2, val1);
  }
}

function takeBuffs(actor: number, buffTypes: readonly number[]): void {
  for (const type of buffTypes) BuffDataVo.delBuff(actor, type);
}
