import { ConfigManager } from '#core/config/ConfigManager';
import { cellsOf } from '#core/config/cells';
import type { p_hero_book_info } from '#core/net/sharedRecords';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { canPayCell } from '#modules/items/bag/canPay';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';

type BookLevel = ConfigManager.cfg_hero_book_level;
type BookSkill = ConfigManager.cfg_hero_book_skill;

/** How far each hero counts in a group's progress, whatever the last level is. */
const levelsPerHero = 30;

const attributesOf = (row: object | undefined) => FightAttrMgr.instance.parseAttrVo(row);
/** The sums of all attributes, in the order of their codes. */
export const sumOfAttributes = (attributes: readonly FightAttrVO[]) =>
  FightAttrMgr.instance.GetSumFightAttr(attributes).sort((a, b) => a.code - b.code);

/** The biography of a hero of a group. His chips raise its level, whether the player has the hero or not. */
export class LieZhuanRoleVo {
  readonly group_id: number;
  readonly roleId: number;
  readonly herobase: ConfigManager.cfg_hero_base | undefined;
  lv = 0;

  constructor(group_id: number, roleId: number) {
    this.group_id = group_id;
    this.roleId = roleId;
    this.herobase = ConfigManager.cfg_hero_baseCache.get(roleId);
  }

  get getHeroColor(): number {
    return this.herobase ? HeroDataCenter.getColorByHeroOrCfgHero(this.herobase) : 0;
  }

  /** What a level gives, and what the next one costs. */
  rowOf(level: number): BookLevel | undefined {
    return ConfigManager.cfg_hero_book_levelCache.get(this.getHeroColor)?.get(level);
  }

  /** The first row also serves before the first level. */
  get cfg(): BookLevel | undefined {
    return this.rowOf(Math.max(1, this.lv));
  }

  get nextcfg(): BookLevel | undefined {
    return this.rowOf(this.lv + 1);
  }

  /** The attributes that the biography gives: all 0 before the first level. */
  get attr(): FightAttrVO[] {
    const attributes = attributesOf(this.cfg);
    if (this.lv === 0) for (const attribute of attributes) attribute.val = 0;
    return attributes;
  }

  /** How many of the hero's chips can't be spent here, as the player still needs them to compose the hero. */
  get fullNum(): number {
    return HeroDataCenter.instance.getHeroByTypeId(this.roleId) ? 0 : (this.herobase?.compose_chip_num ?? 0);
  }

  /** How many of the hero's chips can be spent here; below 0 while there aren't even enough to compose the hero. */
  get itemTrueNumber(): number {
    return GoodsManager.instance.GetGoodsNumByTypeId(this.herobase?.hero_chip_id ?? 0) - this.fullNum;
  }

  get getItemNumber(): number {
    return Math.max(0, this.itemTrueNumber);
  }

  get canUp(): boolean {
    return this.chipsForAll > 0;
  }

  /** Whether the biography calls. Chips that can raise the hero's star now call to the hero instead. */
  get isRed(): boolean {
    return this.canUp && !HeroDataCenter.instance.IsCanStarUpdateTypeId(this.roleId);
  }

  /** How many chips go if the biography is raised for as long as they last. */
  get chipsForAll(): number {
    let spent = 0;
    for (let level = this.lv; this.rowOf(level + 1); level++) {
      const cost = this.rowOf(Math.max(1, level))?.cost_num ?? Number.POSITIVE_INFINITY;
      if (spent + cost > this.getItemNumber) break;
      spent += cost;
    }
    return spent;
  }
}

/** A skill of a group: each star waits for the group's progress. */
export class LieZhuanSkillVo {
  readonly group: LieZhuanVo;
  readonly skillId: number;
  lv = 0;

  constructor(group: LieZhuanVo, skillId: number) {
    this.group = group;
    this.skillId = skillId;
  }

  get rows(): ReadonlyMap<number, BookSkill> {
    return ConfigManager.cfg_hero_book_skillCache.get(this.skillId) ?? new Map();
  }

  /** The first row also serves before the first star. */
  get cfg(): BookSkill | undefined {
    return this.rows.get(Math.max(1, this.lv));
  }

  get nextcfg(): BookSkill | undefined {
    return this.rows.get(this.lv + 1);
  }

  /** The attributes that the skill gives at its present star. */
  get attr(): FightAttrVO[] {
    return this.lv > 0 ? attributesOf(this.cfg) : [];
  }

  /** The attributes that count for the group. Those of other skills only describe what the skill does in fights. */
  get totalAttr(): FightAttrVO[] {
    return this.cfg?.attr_type === 1 ? this.attr : [];
  }

  /** The progress that the next star waits for; 0 at the last one. */
  get nextLv(): number {
    return this.nextcfg?.need_process ?? 0;
  }

  get isReached(): boolean {
    return this.group.totalLv >= this.nextLv;
  }

  get isRed(): boolean {
    return this.nextLv > 0 && this.isReached && canPayCell(this.nextcfg?.cost_item);
  }

  /** What the next star waits for, in words. */
  get condition(): string {
    return this.nextcfg ? `列传进度≥${this.nextLv}可升星${this.lv + 1}星技能` : '';
  }
}

/** A group of heroes whose stories belong together, with what it gives to all heroes. */
export class LieZhuanVo {
  readonly group_id: number;
  readonly bg: string;
  /** The heroes of the group, in the order of their types. */
  readonly roleList: readonly LieZhuanRoleVo[];
  readonly skillList: readonly LieZhuanSkillVo[];

  constructor(row: ConfigManager.cfg_hero_book) {
    this.group_id = row.group_id;
    this.bg = row.bg;
    this.roleList = cellsOf(row, 'hero_id_')
      .map(Number)
      .filter((type) => type > 0)
      .sort((a, b) => a - b)
      .map((type) => new LieZhuanRoleVo(row.group_id, type));
    const skills = ConfigManager.cfg_hero_book_skillGroupCache.get(row.group_id) ?? [];
    this.skillList = [...skills].sort((a, b) => a - b).map((skill) => new LieZhuanSkillVo(this, skill));
  }

  /** Takes over what the server has told. Heroes and skills that it doesn't name stay as they are. */
  setData({ hero_list, skill_list }: p_hero_book_info): void {
    for (const { key, val } of hero_list) {
      const role = this.getRole(key);
      if (role) role.lv = val;
    }
    for (const { key, val } of skill_list) {
      const skill = this.getSkill(key);
      if (skill) skill.lv = val;
    }
  }

  getRole(heroType: number): LieZhuanRoleVo | undefined {
    return this.roleList.find(({ roleId }) => roleId === heroType);
  }

  getSkill(id: number): LieZhuanSkillVo | undefined {
    return this.skillList.find(({ skillId }) => skillId === id);
  }

  // ---- what it gives ----

  get normalattr(): FightAttrVO[] {
    return sumOfAttributes(this.roleList.flatMap(({ attr }) => attr));
  }

  get skillattr(): FightAttrVO[] {
    return sumOfAttributes(this.skillList.flatMap(({ totalAttr }) => totalAttr));
  }

  get attr(): FightAttrVO[] {
    return sumOfAttributes([...this.normalattr, ...this.skillattr]);
  }

  // ---- how far it has come ----

  get totalLv(): number {
    return this.roleList.reduce((sum, { lv }) => sum + lv, 0);
  }

  get fullLv(): number {
    return levelsPerHero * this.roleList.length;
  }

  get chipsForAll(): number {
    return this.roleList.reduce((sum, { chipsForAll }) => sum + chipsForAll, 0);
  }

  get canRaiseRoles(): boolean {
    return this.roleList.some(({ canUp }) => canUp);
  }

  get isRoleRed(): boolean {
    return this.roleList.some(({ isRed }) => isRed);
  }

  get isRed(): boolean {
    return this.isRoleRed || this.skillList.some(({ isRed }) => isRed);
  }
}
