import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { ColorUtil } from '#core/util/ColorUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { isReady, MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { type m_hero_collect_info_toc, m_hero_collect_operate_tos } from './heroCollectMessages.ts';

/** The stages of the collection, as tables and messages number them. */
export const EHeroCollectTabType = { beauty: 1, elite: 2, legend: 3 } as const;

/** What there is to do now. */
export const EHeroCollectPanelStatus = { close: 0, select_nation: 1, mission: 2, fight_boss: 3 } as const;

const { beauty, elite, legend } = EHeroCollectTabType;
const titles: Readonly<Record<number, string>> = { [beauty]: '初出茅庐', [elite]: '开疆扩土', [legend]: '霸业风流' };
const { HERO_COLLECT } = PanelEventConstants;
const Operation = { ChooseNation: 1, AskForBoss: 2 } as const;

/** A hero with the star that he must have. */
interface WantedHero {
  readonly typeId: number;
  readonly star: number;
}

type Boss = ConfigManager.cfg_hero_collect_boss;

/** The collection of heroes: each day has its missions and then its boss, each stage a nation. */
export class HeroCollectDataCenter {
  static readonly news = [ModuleCommand.UPDATE_HERO_COLLECT_MAIN_UI_SHOW, ModuleCommand.UPDATE_HERO_COLLECT_MISSION];

  static get instance(): HeroCollectDataCenter {
    return perRole(HeroCollectDataCenter);
  }

  m_hero_collect_info_toc: m_hero_collect_info_toc | null = null;
  /** The nation that the player has chosen for each stage; less than 0 while the stage is locked. */
  private readonly typeSelectNation = new Map<number, number>([
    [beauty, 0],
    [elite, -1],
    [legend, -1],
  ]);
  private readonly _missionMapNew = new Map<number, p_simp_mission>();
  private readonly _missionMapNew_daily = new Map<number, p_simp_mission>();

  private readonly operate = request(m_hero_collect_operate_tos, 'op_type', 'nation');

  chooseNation(nation: number): void {
    this.operate(Operation.ChooseNation, nation);
  }

  /** Asks how strong the boss is now, and what weakens him. The answer is a new state. */
  askForBoss(): void {
    if (this.status === EHeroCollectPanelStatus.fight_boss) this.operate(Operation.AskForBoss, 0);
  }

  // ---- the state ----

  updateInfo(info: m_hero_collect_info_toc): void {
    this.m_hero_collect_info_toc = info;
    for (const { key, val } of info.nation_list) this.typeSelectNation.set(key, val);
  }

  get status(): number {
    return this.m_hero_collect_info_toc?.panel_status ?? EHeroCollectPanelStatus.close;
  }

  checkCurrTabType(): number {
    return [legend, elite].find((stage) => this.checkIsTabTypeUnlock(stage)) ?? beauty;
  }

  getCurrTypeTitle(): string {
    return titles[this.checkCurrTabType()];
  }

  checkIsTabTypeUnlock(stage: number): boolean {
    return (this.typeSelectNation.get(stage) ?? -1) >= 0;
  }

  /** Whether a stage may begin with a nation now. With `isTold` the player hears what is missing. */
  checkCanUnlockTypeMission(stage: number, nation: number, isTold = false): boolean {
    if (this.checkIsTabTypeUnlock(stage)) return false;
    if (stage !== beauty && !this.checkIsTabTypeUnlock(stage - 1)) {
      if (isTold) TipsUtil.showTips(`请先激活${ColorUtil.GetColorHtml('精英队阵营', ColorUtil.TOTAL_GREEN)}`);
      return false;
    }
    const wanted = rowsOf(stage, nation).flatMap(heroesWanted);
    const canBegin = wanted.every(isThere);
    if (!canBegin && isTold) tellWanted(wanted);
    return canBegin;
  }

  /** The heroes of a stage, which are shown to the player while he chooses its nation. */
  heroesOf(stage: number, nation: number): number[] {
    return (rowsOf(stage, nation)[0]?.heroes ?? '').split('|').filter(Boolean).map(Number);
  }

  // ---- missions ----

  /** Replaces all missions: those of the day, or those of the stage. */
  setMissions(missions: readonly p_simp_mission[], isDaily: boolean): void {
    (isDaily ? this._missionMapNew_daily : this._missionMapNew).clear();
    this.updateMissions(missions, isDaily);
  }

  /** Applies changes to single missions. */
  updateMissions(missions: readonly p_simp_mission[], isDaily: boolean): void {
    const map = isDaily ? this._missionMapNew_daily : this._missionMapNew;
    for (const mission of missions) map.set(mission.id, mission);
  }

  getMissionList(): p_simp_mission[] {
    return [...this._missionMapNew.values()].sort((a, b) => a.id - b.id);
  }

  /**
   * Whether the rewards of all missions of a stage have been taken. Missions that the server hasn't sent belong to
   * other days, and count as done.
   */
  checkTypeMissionFinished(stage: number): boolean {
    const rows = ConfigManager.cfg_hero_collect_planCache.get(stage) ?? [];
    const isOpen = ({ id }: { id: number }) => {
      const mission = this._missionMapNew.get(id);
      return mission !== undefined && mission.status !== MissionStatus.Taken;
    };
    return this.checkIsTabTypeUnlock(stage) && !rows.some(isOpen);
  }

  get missionDaily(): p_simp_mission | undefined {
    return [...this._missionMapNew_daily.values()].sort((a, b) => a.id - b.id)[0];
  }

  // ---- bosses ----

  get boss(): Boss | undefined {
    return ConfigManager.cfg_hero_collect_bossCache.get(this.m_hero_collect_info_toc?.days ?? 0);
  }

  /** The bosses whose defeat makes all heroes stronger, by their days. */
  get bosses(): Boss[] {
    const rows = [...ConfigManager.cfg_hero_collect_bossCache.values()];
    return rows.filter(({ attr_1 }) => attr_1).sort((a, b) => a.days - b.days);
  }

  isBeaten({ days }: Boss): boolean {
    const { days: today = 0, is_pass = false } = this.m_hero_collect_info_toc ?? {};
    return days < today || (days === today && is_pass);
  }

  // ---- red points ----

  updateRedPoint(): void {
    const isRed = this.isCalling || [...this._missionMapNew_daily.values()].some(isReady);
    RedPointMgr.ins.SetRedData(HERO_COLLECT, 0, isRed);
  }

  private get isCalling(): boolean {
    const { select_nation, mission, fight_boss } = EHeroCollectPanelStatus;
    switch (this.status) {
      case select_nation:
        return true;
      case mission:
        return this.getMissionList().some(isReady);
      case fight_boss:
        return !this.m_hero_collect_info_toc?.is_pass;
      default:
        return false;
    }
  }
}

/** The rows that say what a stage demands of a nation; nation 0 stands for all of them. */
function rowsOf(stage: number, nation: number): ConfigManager.cfg_hero_collect2[] {
  const { cfg_hero_collectNationCache: byNation } = ConfigManager;
  const rows = nation === 0 ? [...byNation.values()].flat() : (byNation.get(nation) ?? []);
  return rows.filter(({ tab_type }) => tab_type === stage);
}

/** The heroes that must be had before a stage begins. A stage without such heroes has "0" there, or a pair with a 0. */
function heroesWanted({ unlock_condition }: ConfigManager.cfg_hero_collect2): WantedHero[] {
  const values = numberList(unlock_condition);
  const pairs = values.flatMap((typeId, place) => (place % 2 === 0 ? { typeId, star: values[place + 1] ?? 0 } : []));
  return pairs.filter(({ typeId, star }) => typeId > 0 && star > 0);
}

const isThere = ({ typeId, star }: WantedHero) => (HeroDataCenter.instance.getHeroByTypeId(typeId)?.star ?? -1) >= star;

function tellWanted(wanted: readonly WantedHero[]): void {
  const { TOTAL_GREEN: green, FONT_RED: red } = ColorUtil;
  const names = wanted.map((hero) => {
    const name = ConfigManager.cfg_hero_baseCache.get(hero.typeId)?.name ?? '';
    return ColorUtil.GetColorHtml(name, isThere(hero) ? green : red);
  });
  TipsUtil.showTips(`请先将${names.join('、')}升至${ColorUtil.GetColorHtml(`${wanted.at(-1)!.star}星`, green)}`);
}
