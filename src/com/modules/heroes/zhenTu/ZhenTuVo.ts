import { ConfigManager } from '#core/config/ConfigManager';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { hooks } from '#core/hooks';
import { p_kv, p_zhentu_info } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { compareInTurn } from '#core/util/compareInTurn';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { canPayCell } from '#modules/items/bag/canPay';
import { SkillDataCenter } from '../skill/SkillDataCenter.ts';
import { canPayStep } from './chartCosts.ts';
import { type ChartEntry, entryRow, lastEntryLevel, lastSkillLevel, skillRow } from './chartRows.ts';

/** Filters that ask for something else than an attribute. */
export const ChartFilter = { All: 10_001, Wishes: 10_002, Skills: 10_003 } as const;

/** What every chapter shows of its attributes: attack, health and their increase. */
const baseCodes = [11, 12, 21];

/** A chapter of the formation charts: its entries from level 0 (not learnt) on, and its skills. */
export class ZhenTuVo {
  readonly info: p_zhentu_info;
  readonly cfg: ConfigManager.cfg_zhentu | undefined;

  constructor(info: p_zhentu_info) {
    this.info = info;
    this.cfg = ConfigManager.cfg_zhentuCache.get(info.chapter);
  }

  /** A chapter of which nothing has been learnt. */
  static empty(chapter: number): ZhenTuVo {
    return new ZhenTuVo(new p_zhentu_info({ chapter }));
  }

  get chapter(): number {
    return this.info.chapter;
  }

  // ---- its value ----

  private get rows(): readonly ChartEntry[] {
    return ConfigManager.cfg_zhentu_upgrade_chapter_all_Cache.get(this.chapter) ?? [];
  }

  private get reachedRows(): ChartEntry[] {
    const levels = new Map(this.info.upgrade_list.map(({ key, val }) => [key, val]));
    return this.rows.filter(({ mission_id, level }) => level <= (levels.get(mission_id) ?? -1));
  }

  get sumValue(): number {
    return totalOf(this.rows);
  }

  get ownValue(): number {
    return totalOf(this.reachedRows);
  }

  // ---- when it opens ----

  get isLevelReached(): boolean {
    return roleState.myLevel >= (this.cfg?.level ?? 0);
  }

  isCanUpdateStar(): boolean {
    return roleState.myLevel >= (this.cfg?.upgrade_level ?? 0);
  }

  /** Whether items that are missing for an entry are composed automatically. */
  get isAuto(): boolean {
    return this.cfg?.isAuto === 1;
  }

  // ---- entries ----

  levelOf(missionId: number): number {
    return this.info.upgrade_list.find(({ key }) => key === missionId)?.val ?? 0;
  }

  isWished(missionId: number): boolean {
    return this.info.collect_list.includes(missionId);
  }

  private entryOf(missionId: number): p_kv {
    return new p_kv({ key: missionId, val: this.levelOf(missionId) });
  }

  get missionList(): p_kv[] {
    const ids = [...new Set(this.rows.map(({ mission_id }) => mission_id))];
    return this.sort(ids.map((missionId) => this.entryOf(missionId)).filter((entry) => isListed(entry)));
  }

  /** The entries on the player's wish list, also those that the campaign hasn't opened yet. */
  get collectList(): p_kv[] {
    return this.sort(this.info.collect_list.map((missionId) => this.entryOf(missionId)));
  }

  getTypeMissionList(type: number): p_kv[] {
    if (type === ChartFilter.All) return this.missionList;
    if (type === ChartFilter.Wishes) return this.collectList;
    return this.missionList.filter((entry) => {
      const row = this.nextRowOf(entry);
      if (type === ChartFilter.Skills) return (row?.skill_id ?? 0) > 0;
      return FightAttrMgr.instance.parseAttrVo(row).some(({ code }) => code === type);
    });
  }

  /** What the next step of an entry would bring; its own row where there is none. */
  nextRowOf({ key, val }: p_kv): ChartEntry | undefined {
    const next = this.isCanUpdateStar() ? val + 1 : Math.max(1, val);
    return entryRow(key, Math.min(next, lastEntryLevel(key)));
  }

  /** Whether the next step of an entry is allowed, and the player can pay for it. */
  isReady({ key, val }: p_kv): boolean {
    const row = entryRow(key, val);
    const isAllowed = val === 0 || (this.isCanUpdateStar() && val < lastEntryLevel(key));
    return row !== undefined && isAllowed && canPayStep(row, this.isAuto);
  }

  private sort(entries: readonly p_kv[]): p_kv[] {
    const ranks = new Map(entries.map((entry) => [entry, this.rankOf(entry)]));
    return [...entries].sort((a, b) => compareInTurn(ranks.get(a)!, ranks.get(b)!));
  }

  /**
   * Sorts entries: what can be learnt now comes first, then what can rise, then the rest by level; what is finished
   * comes last.
   */
  private rankOf(entry: p_kv): readonly number[] {
    const { key, val } = entry;
    const wish = val === 0 && this.isWished(key) ? 0 : 1;
    if (this.isReady(entry)) return [val === 0 ? 0 : 1, wish, key];
    const isFull = val >= lastEntryLevel(key);
    return [isFull ? 3 : 2, val, wish, key];
  }

  // ---- skills ----

  get skillList(): p_kv[] {
    const rows = ConfigManager.cfg_zhentu_skill_chapter_all_Cache.get(this.chapter) ?? [];
    const ids = new Set(rows.map(({ mission_id }) => mission_id));
    return [...ids].sort((a, b) => a - b).map((skillId) => this.skillOf(skillId));
  }

  skillOf(skillId: number): p_kv {
    const { val = 0 } = this.info.skill_list.find(({ key }) => key === skillId) ?? {};
    return new p_kv({ key: skillId, val });
  }

  canAwaken({ key, val }: p_kv): boolean {
    const row = skillRow(key, val);
    if (!row || val >= lastSkillLevel(key) || row.cost_zhentu > this.ownValue) return false;
    return canPayCell(row.cost_item);
  }

  /** What the awakened skills add to the player's power. */
  getSkillPower(): number {
    return this.info.skill_list.reduce((sum, { key, val }) => {
      const { skill_id = 0, level = 0 } = (val > 0 && skillRow(key, val)) || {};
      return sum + (SkillDataCenter.ins.GetCfgSkillLevelFirstCfg(skill_id, level)?.power ?? 0);
    }, 0);
  }

  // ---- attributes ----

  getSumAttr(): FightAttrVO[] {
    return FightAttrMgr.instance.GetSumFightAttr(
      this.reachedRows.flatMap((row) => [
        ...FightAttrMgr.instance.parseAttrVo(row),
        ...FightAttrMgr.instance.parseAttrVo(row, 'skill_attr_'),
      ]),
    );
  }

  getBaseAttr(): FightAttrVO[] {
    const reached = this.reachedRows.flatMap((row) => FightAttrMgr.instance.parseAttrVo(row));
    return FightAttrMgr.instance.GetSumFightAttr([
      ...baseCodes.map((code) => FightAttrMgr.instance.getAttrVO(code)),
      ...reached.filter(({ code }) => baseCodes.includes(code)),
    ]);
  }

  // ---- what waits ----

  isCanShowRed(): boolean {
    return (
      SystemAccess.isOpen(PanelEventConstants.ZhEN_TU) &&
      (this.missionList.some((entry) => this.isReady(entry)) || this.skillList.some((skill) => this.canAwaken(skill)))
    );
  }
}

const totalOf = (rows: readonly ChartEntry[]) => rows.reduce((sum, { get_zhentu }) => sum + get_zhentu, 0);

/** Whether a chapter lists an entry. Before it is learnt, an entry may have to wait for the campaign. */
export function isListed({ key, val }: Pick<p_kv, 'key' | 'val'>): boolean {
  return val > 0 || (entryRow(key, 0)?.pass_limit ?? 0) <= hooks.progress.campaignPass();
}
