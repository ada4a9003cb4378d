import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request, send } from '#core/net/send';
import type { p_kv, p_sweapon } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { SystemAccess } from '#core/SystemAccess';
import { SkillDataCenter } from '#modules/heroes/skill/SkillDataCenter';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { has } from '#modules/items/bag/canPay';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { shopHooks } from '#modules/shop/shop/shopHooks';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import {
  type m_master_info_toc,
  type m_sweapon_info_toc,
  m_sweapon_info_tos,
  m_sweapon_operate_tos,
  m_sweapon_set_lineup_tos,
} from './masterMessages.ts';
import { SweaponCfgVo } from './SweaponCfgVo.ts';
import { SweaponVo } from './SweaponVo.ts';

const { MASTAR_WEAPON } = PanelEventConstants;

/** The lord, and his divine weapons. */
export class MasterDataCenter {
  // Places of the red points under the panel of divine weapons; also the ids of its tabs.
  static readonly TAB_SUM = 1;
  static readonly TAB_SHENBIN = 2;
  static readonly TAB_KARMA = 3;
  static readonly TAB_FORGE = 4;
  /** The tabs on which a single weapon can call. */
  static readonly weaponTabs = [MasterDataCenter.TAB_SHENBIN, MasterDataCenter.TAB_KARMA, MasterDataCenter.TAB_FORGE];
  /** Raising stars is a system of its own. */
  static readonly SYS_STAR = 5;
  /** The lord's equipment, under the panel of the lord. */
  static readonly TAB_EQUIP = 6;

  static readonly news = [
    ModuleCommand.SWEAPON_INFO_TOC,
    ModuleCommand.SWEAPON_OPERATE_TOC,
    ModuleCommand.SWEAPON_SET_LINEUP,
  ];

  static get instance(): MasterDataCenter {
    return perRole(MasterDataCenter);
  }

  /** The player's weapons, in the order in which he got them. */
  sweaponVos: SweaponVo[] = [];
  /** Type ids of the weapons that are carried into fights, by place. */
  load_list: readonly number[] = [];
  /** Which skill comes first: 1 the one that is ready, 2 by place; 0 before the server has said so. */
  skill_cast_type = 0;
  /** Active bonds: their ids, with 1. */
  karma_list: readonly p_kv[] = [];
  /** The weapon that the red points of the tabs tell of; 0 for all of them. */
  private shownWeapon = 0;
  /** The lord's power and attributes. */
  data: m_master_info_toc | null = null;

  // ---- what the server says ----

  SetSweaponInfo({ weapon_list, load_list, skill_cast_type, karma_list }: m_sweapon_info_toc): void {
    this.sweaponVos = weapon_list.map((weapon) => new SweaponVo(weapon));
    Object.assign(this, { load_list, skill_cast_type, karma_list });
  }

  /** Stores a weapon that has changed or is new. */
  updateSweapon(typeId: number, weapon: p_sweapon): void {
    const known = this.getIdToSweapon(typeId);
    if (known) known.sweapon = weapon;
    else this.sweaponVos.push(new SweaponVo(weapon));
  }

  // ---- weapons ----

  getIdToSweapon(typeId: number): SweaponVo | null {
    return this.sweaponVos.find((weapon) => weapon.typeId === typeId) ?? null;
  }

  /** Every weapon that there is: the carried ones first, then the player's others. */
  get allWeapons(): SweaponCfgVo[] {
    return [...ConfigManager.cfg_sweaponCache.values()]
      .filter(({ is_open }) => is_open !== 0)
      .map((row) => new SweaponCfgVo(row, this.getIdToSweapon(row.type_id)))
      .sort((a, b) => this.sortSweaponCfgVo(a, b));
  }

  /** Sorts weapons: those that are carried into fights, then the player's others, then the rest. */
  private sortSweaponCfgVo(a: SweaponCfgVo, b: SweaponCfgVo): number {
    const [one, other] = [a.sweaponVo, b.sweaponVo];
    if (!one && !other) return a.type_id - b.type_id;
    if (!one || !other) return one ? -1 : 1;
    const isCarried = this.load_list.includes(a.type_id);
    const isOtherCarried = this.load_list.includes(b.type_id);
    if (isCarried && isOtherCarried) return other.color - one.color || a.type_id - b.type_id;
    return Number(isOtherCarried) - Number(isCarried);
  }

  /** How many of its chips the next star of a weapon takes; undefined when it has them all. */
  chipsToNextStar(chipType: number): number | undefined {
    const weapon = ConfigManager.cfg_sweaponChipComposeCache.get(chipType) ?? 0;
    return this.nextStarOf(weapon)?.chip_num;
  }

  /** The row of a weapon's next star: star 1 if the player hasn't got the weapon yet, undefined after the last star. */
  nextStarOf(typeId: number): ConfigManager.cfg_sweapon_star | undefined {
    return ConfigManager.getSweaponStar(typeId, (this.getIdToSweapon(typeId)?.star ?? 0) + 1);
  }

  /** The skill of a weapon at a star, with its words. */
  getSkillLevelCfgByCfgSweaponStar({
    skill_id,
    skill_lv,
  }: ConfigManager.cfg_sweapon_star): ConfigManager.cfg_skill_level | null {
    return SkillDataCenter.ins.GetCfgSkillLevelFirstCfg(skill_id, skill_lv);
  }

  /** Whether a rebirth would give anything back. */
  isCanSwaponRecycle(typeId: number): boolean {
    const weapon = this.getIdToSweapon(typeId);
    return weapon !== null && (weapon.stage > 0 || weapon.sweapon.stone_list.length > 0);
  }

  // ---- bonds ----

  isKarmaAct(karmaId: number): boolean {
    return this.karma_list.some(({ key }) => key === karmaId);
  }

  /** Active bonds that a weapon belongs to. */
  getKarmaIdIncludeWeapon(typeId: number): number[] {
    const bonds = ConfigManager.cfg_sweapon_karmaCache.get(typeId) ?? [];
    return this.karma_list
      .filter(({ key, val }) => val !== 0 && bonds.some(({ id }) => id === key))
      .map(({ key }) => key);
  }

  /** The lowest star among its weapons; 0 while one is missing. */
  getKarmaStarByKarmaId(karmaId: number): number {
    const bond = ConfigManager.cfg_sweapon_karmaByIdCache.get(karmaId);
    if (!bond) return 0;
    return Math.min(...membersOf(bond).map(({ typeId }) => this.getIdToSweapon(typeId)?.star ?? 0));
  }

  /** Whether the weapons of a bond are there, with the stars that it asks for. */
  canActivate(bond: ConfigManager.cfg_sweapon_karma): boolean {
    return membersOf(bond).every(({ typeId, star }) => (this.getIdToSweapon(typeId)?.star ?? 0) >= star);
  }

  // ---- stages ----

  /** How many of a stone are in the weapon, on the way to its next stages. */
  getWeaponForgeNum(weapon: SweaponVo | null, stoneType: number): number {
    return weapon?.sweapon.stone_list.find(({ key }) => key === stoneType)?.val ?? 0;
  }

  /** What all stages of a weapon have cost so far, with the stones that are in it for the next one. */
  getSweaponForgeTotalCostGoods(typeId: number): GoodsVO[] {
    const weapon = this.getIdToSweapon(typeId);
    if (!weapon) return [];
    const stages = stagesOf(typeId).slice(0, weapon.stage);
    const stones = weapon.sweapon.stone_list.map(({ key, val }) => GoodsVO.GetVoByTypeId(key, val));
    return GoodsVO.GetSumGoodsVo([...stages.flatMap(stonesOf), ...stones]);
  }

  /** Whether no stage follows. */
  isMaxStage({ typeId, stage }: SweaponVo): boolean {
    return stage >= stagesOf(typeId).length - 1;
  }

  /** The stones that the present stage asks for. */
  stonesOfStage({ typeId, stage }: SweaponVo): GoodsVO[] {
    const row = ConfigManager.getSweaponStage(typeId, stage);
    return row ? stonesOf(row) : [];
  }

  /** How many of a stone all stages still ask for, from the present one on. */
  private stonesNeeded({ typeId, stage }: SweaponVo, stoneType: number): number {
    const stones = stagesOf(typeId).slice(stage).flatMap(stonesOf);
    return stones.reduce((sum, stone) => sum + (stone.typeId === stoneType ? stone.num : 0), 0);
  }

  /** Whether the bag holds a stone that the weapon would take. */
  getForgeCostRed(typeId: number, stoneType: number): boolean {
    const weapon = this.getIdToSweapon(typeId);
    if (!weapon || this.isMaxStage(weapon)) return false;
    const isWanted = this.stonesNeeded(weapon, stoneType) > this.getWeaponForgeNum(weapon, stoneType);
    return isWanted && GoodsManager.instance.GetGoodsNumByTypeId(stoneType) > 0;
  }

  /** Whether the weapon takes no more of a stone, in any stage. */
  getForgeCostIsMax(typeId: number, stoneType: number): boolean {
    const weapon = this.getIdToSweapon(typeId);
    if (!weapon) return false;
    const needed = this.stonesNeeded(weapon, stoneType);
    return this.isMaxStage(weapon) || (needed > 0 && this.getWeaponForgeNum(weapon, stoneType) >= needed);
  }

  /** Which of the stage's stones to put in first: one that the bag holds, or else one that the weapon still takes. */
  getForgeRedIndex(typeId: number): number {
    const weapon = this.getIdToSweapon(typeId);
    const stones = weapon ? this.stonesOfStage(weapon) : [];
    const held = stones.findIndex((stone) => this.getForgeCostRed(typeId, stone.typeId));
    const open = stones.findIndex((stone) => !this.getForgeCostIsMax(typeId, stone.typeId));
    return Math.max(0, held < 0 ? open : held);
  }

  // ---- attributes ----

  /** What all weapons give together. */
  getSumAttr(): FightAttrVO[] {
    return FightAttrMgr.instance.GetSumFightAttr(this.sweaponVos.flatMap(({ attributes }) => attributes));
  }

  /**
   * How the attributes of the lord and of his heroes change from the known ones to these; null before the server has
   * told any.
   */
  getChangeMasterEquipAttrList(lord: readonly p_kv[], heroes: readonly p_kv[]): FightAttrVO[] | null {
    if (!this.data) return null;
    const { master_attrs, exts_attrs } = this.data;
    return FightAttrMgr.instance.parseAttrKV([...changesOf(master_attrs, lord), ...changesOf(exts_attrs, heroes)]);
  }

  // ---- red points ----

  isForgeRed(typeId: number): boolean {
    const weapon = this.getIdToSweapon(typeId);
    if (!weapon || !SystemAccess.isOpen(MASTAR_WEAPON, MasterDataCenter.TAB_FORGE)) return false;
    return this.stonesOfStage(weapon).some((stone) => this.getForgeCostRed(typeId, stone.typeId));
  }

  /** Whether a bond of the weapon can be made now. */
  isLianXieRed(typeId: number): boolean {
    if (!this.getIdToSweapon(typeId) || !SystemAccess.isOpen(MASTAR_WEAPON, MasterDataCenter.TAB_KARMA)) return false;
    const bonds = ConfigManager.cfg_sweapon_karmaCache.get(typeId) ?? [];
    return bonds.some((bond) => !this.isKarmaAct(bond.id) && this.canActivate(bond));
  }

  /** Whether there are chips enough to get the weapon, or its next star. */
  isWeaponStar(typeId: number): boolean {
    const isOwned = this.getIdToSweapon(typeId) !== null;
    if (isOwned && !SystemAccess.isOpen(MASTAR_WEAPON, MasterDataCenter.SYS_STAR)) return false;
    const next = this.nextStarOf(typeId);
    return next !== undefined && has(next.chip_id, next.chip_num);
  }

  /** Sets the red points for what can be done with weapons. */
  isAllRed(): void {
    const { shownWeapon, sweaponVos } = this;
    const open = [...ConfigManager.cfg_sweaponCache.values()].filter(({ is_open }) => is_open !== 0);
    const owned = shownWeapon ? [shownWeapon] : sweaponVos.map(({ typeId }) => typeId);
    const winnable = shownWeapon ? [shownWeapon] : open.map(({ type_id }) => type_id);
    for (const tab of MasterDataCenter.weaponTabs) {
      // Not under the system of stars: weapons are also won while that is closed.
      const weapons = tab === MasterDataCenter.TAB_SHENBIN ? winnable : owned;
      const isRed = weapons.some((weapon) => this.isCalling(weapon, tab));
      RedPointMgr.ins.SetRedData(MASTAR_WEAPON, tab, isRed);
    }
  }

  /** Whether something can be done for a weapon on one of the tabs. */
  isCalling(typeId: number, tab: number): boolean {
    const { TAB_FORGE, TAB_KARMA, TAB_SHENBIN } = MasterDataCenter;
    if (tab === TAB_FORGE) return this.isForgeRed(typeId);
    if (tab === TAB_KARMA) return this.isLianXieRed(typeId);
    return tab === TAB_SHENBIN && this.isWeaponStar(typeId);
  }

  /**
   * Lets the red points of the tabs tell of one weapon, or of all with 0. No news follow the player's choice, so that
   * his screen calls this.
   */
  showRedOf(typeId: number): void {
    this.shownWeapon = typeId;
    this.isAllRed();
  }

  // ---- requests ----

  readonly m_sweapon_info_tos_req = request(m_sweapon_info_tos);
  readonly m_sweapon_set_lineup_tos_req = request(m_sweapon_set_lineup_tos, 'load_list');

  m_sweapon_operate_tos_req(op_type: number, type_id: number, param_id = 0): void {
    send(new m_sweapon_operate_tos({ op_type, type_id, param_id }));
  }
}

const stagesOf = (typeId: number) => ConfigManager.cfg_sweapon_stageCache.get(typeId) ?? [];
const stonesOf = (stage: ConfigManager.cfg_sweapon_stage) => GoodsVO.parseRewards(stage, 'items_');

/** By how much values have changed; those that are gone count negative. */
function changesOf(before: readonly p_kv[], now: readonly p_kv[]): Pick<p_kv, 'key' | 'val'>[] {
  const keys = new Set([...now, ...before].map(({ key }) => key));
  const valueIn = (list: readonly p_kv[], key: number) => Math.max(0, list.find((one) => one.key === key)?.val ?? 0);
  return [...keys]
    .map((key) => ({ key, val: valueIn(now, key) - valueIn(before, key) }))
    .filter(({ val }) => val !== 0);
}

/** The weapons of a bond, one or two, and the stars that they need. */
export function membersOf({ items_1, items_2 }: ConfigManager.cfg_sweapon_karma): { typeId: number; star: number }[] {
  return [items_1, items_2].filter(Boolean).map((cell) => {
    const [typeId = 0, star = 0] = numberList(cell!);
    return { typeId, star };
  });
}

shopHooks.chipsToNextStar = (chipType) => MasterDataCenter.instance.chipsToNextStar(chipType);
