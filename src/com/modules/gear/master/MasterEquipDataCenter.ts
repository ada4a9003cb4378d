import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCells, numberList } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import type { p_kv } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { entryOf } from '#engine/core/entryOf';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { canPay, has } from '#modules/items/bag/canPay';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { MasterDataCenter } from './MasterDataCenter.ts';
import { equipKindArr, MasterEquipManager } from './MasterEquipManager.ts';
import {
  m_role_equip_auto_load_tos,
  m_role_equip_compose_tos,
  m_role_equip_info_tos,
  m_role_equip_operate_tos,
  m_role_equip_up_skill_tos,
} from './masterMessages.ts';
import type { RoleEquipVo } from './RoleEquipVo.ts';

const { MASTER_EQUIP, MAIN_ROLE } = PanelEventConstants;

type LevelRow = ConfigManager.cfg_role_equip_reinforce | ConfigManager.cfg_role_equip_refine;

/** One of the two ways to raise a place of the lord's equipment: where its level, rows and cap stand. */
export interface Training {
  /** The `op_type` for one level or some of them, and the one for all that can be paid. */
  readonly some: number;
  readonly all: number;
  levelOf(place: RoleEquipVo): number;
  capOf(grade: ConfigManager.cfg_role_equip_misc): number;
  /** The row of a level; with "max", of the last one. */
  rowOf(kind: number, level: number | 'max'): LevelRow | undefined;
}

export const strengthening: Training = {
  some: 1,
  all: 2,
  levelOf: ({ strength }) => strength,
  capOf: ({ reinforce_max_level }) => reinforce_max_level,
  rowOf: (kind, level) => ConfigManager.cfg_role_equip_reinforceCache.get(`${kind}_${level}`),
};

export const refining: Training = {
  some: 3,
  all: 4,
  levelOf: ({ refine }) => refine,
  capOf: ({ refine_max_level }) => refine_max_level,
  rowOf: (kind, level) => ConfigManager.cfg_role_equip_refineCache.get(`${kind}_${level}`),
};

/** Refine suits that are shown together. */
export interface SuitGroup {
  readonly group: number;
  readonly cfgList: ConfigManager.cfg_role_equip_refine_suit[];
}

/** What can be done with the lord's equipment, and what that has brought. */
export class MasterEquipDataCenter {
  // Tabs of the panel, and their red points
  static readonly TAB_BASE = 1;
  static readonly TAB_STRENGTH = 2;
  static readonly TAB_REFINE = 3;

  static readonly news = [ModuleCommand.UPDATE_ROLE_EQUIP_INFO];

  static get instance(): MasterEquipDataCenter {
    return perRole(MasterEquipDataCenter);
  }

  /** Everything that the equipment gives; none before the server has told it. */
  attr_list: readonly p_kv[] | null = null;

  /** An attribute's name. Those of weapons are the weapons' own; all others are for everybody. */
  static getAttrName({ code, name }: FightAttrVO): string {
    return FightAttrMgr.checkIsAttrBelongSweapon(code) ? name : `全体${name}`;
  }

  private get places(): readonly RoleEquipVo[] {
    return [...MasterEquipManager.instance.roleEquipMap.values()];
  }

  // ---- levels of a place ----

  /** How far the worn piece lets a place rise; 0 without one. */
  capOf(training: Training, { goods }: RoleEquipVo): number {
    const grade = ConfigManager.cfg_role_equip_miscCache.get(goods?.stage ?? 0);
    return goods && grade ? training.capOf(grade) : 0;
  }

  /** Whether a place can rise by so many levels, and the bag pays for them. */
  canRaise(training: Training, kind: number, times = 1): boolean {
    const place = MasterEquipManager.instance.roleEquipMap.get(kind);
    if (!place) return false;
    const level = training.levelOf(place);
    if (level >= this.capOf(training, place)) return false;
    const costs = new Map<number, number>();
    for (let next = level + 1; next <= level + times; next++) {
      for (const { typeId, num } of goodsCells(training.rowOf(kind, next) ?? {}, 'cost_')) {
        costs.set(typeId, (costs.get(typeId) ?? 0) + num);
      }
    }
    return costs.size > 0 && [...costs].every(([typeId, num]) => has(typeId, num));
  }

  // ---- refine suits ----

  /** Whether enough places are refined for a suit. */
  isRefineSuitAct({ min_level, min_num }: ConfigManager.cfg_role_equip_refine_suit): boolean {
    return this.places.filter(({ refine }) => refine > 0 && refine >= min_level).length >= min_num;
  }

  get actRefineSuitList(): ConfigManager.cfg_role_equip_refine_suit[] {
    return [...ConfigManager.cfg_role_equip_refine_suitCache.values()].filter((suit) => this.isRefineSuitAct(suit));
  }

  // ---- skills of the mirror and the kit ----

  skillsOf(kind: number): number[] {
    return numberList(ConfigManager.cfg_role_equip_ext_skillCache.get(kind)?.skills ?? '');
  }

  /** How far the worn piece lets the skills of its place rise. */
  skillCapOf(kind: number): number {
    const stage = MasterEquipManager.instance.getEquipGoodsVo(kind)?.stage ?? 0;
    return ConfigManager.cfg_role_equip_miscCache.get(stage)?.skill_max_level ?? 0;
  }

  getFightAttrVO(skillId: number, level: number): FightAttrVO | null {
    const cell = ConfigManager.getRoleEquipUpSkill(skillId, level)?.attr_1;
    return cell ? FightAttrMgr.instance.getStrToAttrVO(cell) : null;
  }

  isEquipSkillUpRed(kind: number, skillId: number): boolean {
    const place = MasterEquipManager.instance.roleEquipMap.get(kind);
    const level = place?.skillLevel(skillId) ?? 0;
    const next = ConfigManager.getRoleEquipUpSkill(skillId, level + 1);
    if (!place?.goods || !next || level >= this.skillCapOf(kind)) return false;
    return canPay(next);
  }

  isEquipSkillKindRed(kind: number): boolean {
    return this.skillsOf(kind).some((skillId) => this.isEquipSkillUpRed(kind, skillId));
  }

  // ---- red points ----

  /** Whether something can be done with what is worn in a place. */
  isPlaceRed(kind: number): boolean {
    const manager = MasterEquipManager.instance;
    return manager.isBetterEquip(kind) || manager.isCanComposeEquip(kind) || this.isEquipSkillKindRed(kind);
  }

  updateRoleEquipBaseRedPoint(): void {
    const isRed =
      MasterEquipManager.instance.composePlan !== null || equipKindArr.some((kind) => this.isPlaceRed(kind));
    this.setRed(MasterEquipDataCenter.TAB_BASE, isRed);
  }

  updateRoleEquipStrengthRedPoint(): void {
    const isRed = equipKindArr.some((kind) => this.canRaise(strengthening, kind));
    this.setRed(MasterEquipDataCenter.TAB_STRENGTH, isRed);
  }

  updateRoleEquipRefineRedPoint(): void {
    const isRed = equipKindArr.some((kind) => this.canRaise(refining, kind));
    this.setRed(MasterEquipDataCenter.TAB_REFINE, isRed);
  }

  /** Sets the red point of the lord's icon, which tells of all three tabs of his equipment. */
  updateMainRoleIconRedPoint(): void {
    const isRed = RedPointMgr.ins.IsCheckRedPoint(MASTER_EQUIP);
    RedPointMgr.ins.SetRedData(MAIN_ROLE, MasterDataCenter.TAB_EQUIP, isRed);
  }

  private setRed(tab: number, isRed: boolean): void {
    RedPointMgr.ins.SetRedData(MASTER_EQUIP, tab, isRed);
  }

  // ---- requests ----

  readonly m_role_equip_info_tos = request(m_role_equip_info_tos);
  readonly m_role_equip_auto_load_tos = request(m_role_equip_auto_load_tos);
  readonly m_role_equip_operate_tos = request(m_role_equip_operate_tos, 'op_type', 'kind', 'num');
  readonly m_role_equip_compose_tos = request(m_role_equip_compose_tos, 'op_type', 'item_id');
  readonly m_role_equip_up_skill_tos = request(m_role_equip_up_skill_tos, 'kind', 'skill_id');
}

/** Puts suits into the groups in which they are shown, each suit once. */
export function sortingRefineSuitCfgList(suits: readonly ConfigManager.cfg_role_equip_refine_suit[]): SuitGroup[] {
  const groups = new Map<number, SuitGroup>();
  for (const suit of [...new Set(suits)].sort((a, b) => a.show_level - b.show_level || a.suit_id - b.suit_id)) {
    const group = entryOf(groups, suit.show_level, () => ({ group: suit.show_level, cfgList: [] }));
    group.cfgList.push(suit);
  }
  return [...groups.values()];
}
