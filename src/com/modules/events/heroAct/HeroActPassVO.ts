import { ConfigManager } from '#core/config/ConfigManager';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { p_hero, type p_status_item } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { secondsPerDay } from '#core/util/DateUtil';
import { MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { HeroActHeroLineUpVO } from './HeroActHeroLineUpVO.ts';
import type { m_hero_act_pass_toc, p_hero_act_lineup } from './heroActMessages.ts';

type Boss = ConfigManager.cfg_hero_act_hero;

const { HERO_ACT, HERO_ACT_PASS } = PanelEventConstants;

/** The bosses of the hero activity, whom everybody fights with the same heroes. */
export class HeroActPassVO {
  private info: m_hero_act_pass_toc | null = null;
  /** The types of the heroes in the line-up, by place. */
  lineUpTypeIds: readonly number[] = [];
  private readonly lineUpMap = new Map<number, HeroActHeroLineUpVO>();
  /** When the last boss goes, in server seconds. It stays while the edition does. */
  passIconEndTime = 0;

  setHeroActPassInfo(info: m_hero_act_pass_toc): void {
    // The same edition may run again, from another day on.
    const isNewEdition = info.rewards_id !== this.info?.rewards_id || info.start_time !== this.info.start_time;
    this.info = info;
    this.setLineUp(info.lineup_list, isNewEdition);
    if (isNewEdition || !this.passIconEndTime) {
      this.passIconEndTime = Math.max(info.start_time, ...this.bosses.map((boss) => this.windowOf(boss).end));
    }
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_HERO_ACT_PASS_INFO);
  }

  get rewards_id(): number {
    return this.info?.rewards_id ?? 0;
  }

  get start_time(): number {
    return this.info?.start_time ?? 0;
  }

  get end_time(): number {
    return this.info?.end_time ?? 0;
  }

  /** The highest damage of the whole activity. */
  get max_hurt(): number {
    return this.info?.max_hurt ?? 0;
  }

  /** The damage of all today's fights together. */
  get acc_hurt(): number {
    return this.info?.acc_hurt ?? 0;
  }

  get today_max_hurt(): number {
    return this.info?.today_max_hurt ?? 0;
  }

  /** The rewards for the damage of a day, and how they stand. */
  get fetch_status(): readonly p_status_item[] {
    return this.info?.fetch_status ?? [];
  }

  /** The heroes whom the activity lends to everybody, the best first. Their types serve as ids. */
  get lentHeroes(): p_hero[] {
    const heroes = this.info?.hero_list ?? [];
    return heroes
      .toSorted((a, b) => b.color - a.color || b.star - a.star || a.hero_type_id - b.hero_type_id)
      .map(({ hero_type_id, star }) => new p_hero({ hero_id: hero_type_id, type_id: hero_type_id, star }));
  }

  // ---- bosses ----

  get bosses(): readonly Boss[] {
    return ConfigManager.cfg_hero_act_heroCache.get(this.rewards_id) ?? [];
  }

  /** When a boss is here: from the first moment of his first day to the last one of his last, in server seconds. */
  windowOf({ start_day, end_day }: Boss): { start: number; end: number } {
    return { start: this.start_time + (start_day - 1) * secondsPerDay, end: this.start_time + end_day * secondsPerDay };
  }

  // ---- the line-up ----

  setLineUp(lineUp: readonly p_hero_act_lineup[], isFinal = true): void {
    for (const record of lineUp) this.getHeroLineUpVOByTypeId(record.hero_type_id)?.setInfo(record, isFinal);
    const typeIds = lineUp.map(({ hero_type_id }) => hero_type_id);
    // A line-up of nothing but empty places counts as none.
    this.lineUpTypeIds = typeIds.some((typeId) => typeId > 0) ? typeIds : [];
  }

  /** The skills with which a hero fights; undefined for a hero that nobody knows. */
  getHeroLineUpVOByTypeId(typeId: number): HeroActHeroLineUpVO | undefined {
    let vo = this.lineUpMap.get(typeId);
    if (!vo && ConfigManager.cfg_hero_baseCache.has(typeId)) {
      vo = new HeroActHeroLineUpVO(typeId);
      this.lineUpMap.set(typeId, vo);
    }
    return vo;
  }

  /** Gives heroes their saved souls back where another choice wasn't saved, except for the `kept` ones. */
  undoSouls(kept: readonly number[] = []): void {
    for (const hero of this.lineUpMap.values()) if (!kept.includes(hero.type_id)) hero.undo();
  }

  // ---- red points ----

  private get isOver(): boolean {
    return this.passIconEndTime < roleState.serverTimeSeconds;
  }

  private hasReward(wanted: number): boolean {
    return !this.isOver && this.fetch_status.some(({ status }) => status === wanted);
  }

  get redPoint_fight(): boolean {
    return this.hasReward(MissionStatus.Running);
  }

  get redPoint_reward(): boolean {
    return this.hasReward(MissionStatus.Ready);
  }

  get redPoint_line_up(): boolean {
    return !this.isOver && this.lineUpTypeIds.length === 0;
  }

  updateRedPoint(): void {
    const waiting = Number(this.redPoint_fight) + Number(this.redPoint_reward);
    const { HERO_ACT_PASS: subType } = ActSubType;
    RedPointMgr.ins.SetRedData(HERO_ACT, subType, waiting + Number(this.redPoint_line_up));
    RedPointMgr.ins.SetRedData(HERO_ACT_PASS, subType, waiting);
  }
}
