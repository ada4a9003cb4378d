import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { request } from '#core/net/send';
import type { p_hero } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { FightDataCenter } from '#modules/campaign/fight/FightDataCenter';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import {
  type m_chaos_copy_info_toc,
  m_chaos_copy_info_tos,
  m_chaos_copy_monster_tos,
  type m_chaos_copy_reward_toc,
} from './chaosMessages.ts';

/** In messages a pass and its chapter are one number: 1000 times the chapter plus the pass. */
const chapterUnit = 1000;
/** The column of `cfg_hero_base` that a rule looks at, by the rule's type. */
const ruleColumns = [null, 'nation', 'career', 'sex', 'rare_type'] as const;

/** How far the player has come in the chaos copy, and what holds there now. */
export interface ChaosCopyVo {
  cur_level: number;
  cur_chapter: number;
  /** The next pass to fight, or the last one of all once the level is cleared. */
  cur_pass: number;
  /** The level is cleared. */
  cur_pass_status: boolean;
  cur_rule_id: number;
  cur_buff_id: number;
  end_time: number;
  /** The levels and the chapters whose first clearing was rewarded. */
  level_reward: readonly number[];
  chapter_reward: readonly number[];
}

/** A chapter as its card shows it. */
export interface ChaosChapterVo {
  chapterId: number;
  level: number;
  isLock: boolean;
  /** Cleared, so that its reward was given. */
  isComplete: boolean;
  /** Its passes can be fought now. */
  isEnter: boolean;
}

/** The chaos copy: chapters of fights under rules that change from time to time. */
export class ChaosDataCenter {
  /** Where the fights are, in `cfg_pvp_map`. */
  static readonly MAP_ID = 3_010_002;

  static readonly news = [ModuleCommand.CHAOS_COPY_INFO];

  static get instance(): ChaosDataCenter {
    return perRole(ChaosDataCenter);
  }

  /** None before the first answer. */
  chaosCopyInfo: ChaosCopyVo | null = null;
  /** Rewards for first clearings that the player hasn't been shown yet. */
  readonly rewardList: m_chaos_copy_reward_toc[] = [];
  /**
   * The chapter that has just opened, until its card has celebrated it; 0 for none, −1 before the server's first
   * answer.
   */
  openChapter = -1;

  setChaosCopyInfo(info: m_chaos_copy_info_toc): void {
    const cur_chapter = Math.floor(info.cur_pass / chapterUnit);
    const cur_pass = info.cur_pass % chapterUnit;
    const { cur_level: oldLevel, cur_chapter: oldChapter } = this.chaosCopyInfo ?? {};
    const isNew = info.cur_level !== oldLevel || cur_chapter !== oldChapter;
    this.chaosCopyInfo = { ...info, cur_chapter, cur_pass };
    if (this.openChapter < 0) this.openChapter = 0;
    // The server tells the same state again after a lost fight: only another chapter or level is news.
    else if (cur_pass === 1 && isNew) this.openChapter = cur_chapter;
  }

  // ---- chapters and passes ----

  /** The chapters of the current level, in their order. */
  get chapters(): ChaosChapterVo[] {
    const ids = ConfigManager.cfg_chaos_lvList.get(this.chaosCopyInfo?.cur_level ?? 0) ?? [];
    return [...ids].sort((a, b) => a - b).map((id) => this.chapterOf(id));
  }

  private chapterOf(chapterId: number): ChaosChapterVo {
    const { cur_level: level, cur_chapter, cur_pass_status: isAllDone, chapter_reward } = this.chaosCopyInfo!;
    const isLock = chapterId > cur_chapter;
    const isDone = chapterId < cur_chapter || isAllDone || chapter_reward.includes(chapterId);
    return {
      chapterId,
      level,
      isLock,
      isComplete: !isLock && isDone,
      isEnter: chapterId === cur_chapter && !isAllDone,
    };
  }

  get currentChapter(): ChaosChapterVo | null {
    return this.chaosCopyInfo && this.chapterOf(this.chaosCopyInfo.cur_chapter);
  }

  passesOf({ level, chapterId }: ChaosChapterVo): ConfigManager.cfg_chaos_base[] {
    const passes = ConfigManager.cfg_chaos_lvChapterList.get(`${level}_${chapterId}`) ?? [];
    const rows = passes.map((pass) => ConfigManager.cfg_chaos_baseCache.get(`${level}_${chapterId}_${pass}`));
    return rows.filter((row) => row !== undefined).sort((a, b) => a.pass - b.pass);
  }

  /** Below 0 for a pass that is cleared, 0 for the next one, above 0 for those to come. */
  distanceTo({ chapter, pass }: ConfigManager.cfg_chaos_base): number {
    const { cur_chapter = 0, cur_pass = 0, cur_pass_status = false } = this.chaosCopyInfo ?? {};
    return chapter === cur_chapter ? pass - cur_pass - Number(cur_pass_status) : chapter - cur_chapter;
  }

  // ---- rules ----

  get rule(): ConfigManager.cfg_chaos_rule | undefined {
    return ConfigManager.cfg_chaos_ruleCache.get(this.chaosCopyInfo?.cur_rule_id ?? 0);
  }

  get buff(): ConfigManager.cfg_chaos_buff | undefined {
    return ConfigManager.cfg_chaos_buffCache.get(this.chaosCopyInfo?.cur_buff_id ?? 0);
  }

  /** The places of the line-up, from 0, that the buff strengthens. */
  get buffedPlaces(): number[] {
    return numberList(this.buff?.sn_list ?? '').map((place) => place - 1);
  }

  /** Whether a hero is one of those that the rule asks for. */
  checkIsRule({ type_id }: p_hero): boolean {
    const hero = ConfigManager.cfg_hero_baseCache.get(type_id);
    const column = ruleColumns[this.rule?.type ?? 0];
    if (!hero || !column) return false;
    return hero[column] === this.rule?.param;
  }

  /**
   * Whether a line-up has as many heroes of the wanted kind as the rule demands. Without a rule, everybody may come.
   */
  checkListIsRule(heroIds: readonly number[]): boolean {
    if (!this.rule) return this.chaosCopyInfo !== null;
    const heroes = heroIds.flatMap((heroId) => HeroDataCenter.instance.getHero(heroId) ?? []);
    const count = heroes.filter((hero) => this.checkIsRule(hero)).length;
    return this.rule.min_num <= count && count <= this.rule.max_num;
  }

  /**
   * The strongest heroes that keep the rule together, as many as there shall be. Too few for the rule are none.
   * `isAllowed` says whether one may join those that have been chosen.
   */
  chooseByRule(
    strongestFirst: readonly p_hero[],
    count: number,
    isAllowed: (hero: p_hero, chosen: readonly p_hero[]) => boolean = () => true,
  ): p_hero[] | null {
    const { min_num = 0, max_num = count } = this.rule ?? {};
    const chosen: p_hero[] = [];
    let matching = 0;
    for (const hero of strongestFirst) {
      if (matching === min_num) break;
      if (!this.checkIsRule(hero) || !isAllowed(hero, chosen)) continue;
      chosen.push(hero);
      matching++;
    }
    if (matching < min_num) return null;
    for (const hero of strongestFirst) {
      if (chosen.length >= count) break;
      if (chosen.includes(hero) || !isAllowed(hero, chosen)) continue;
      const isMatching = this.checkIsRule(hero);
      if (isMatching && matching >= max_num) continue;
      matching += Number(isMatching);
      chosen.push(hero);
    }
    return chosen;
  }

  // ---- requests ----

  readonly m_chaos_copy_info_tos = request(m_chaos_copy_info_tos);
  readonly m_chaos_copy_monster_tos = request(m_chaos_copy_monster_tos, 'cur_level', 'cur_pass');

  reqFight({ chapter, pass }: ConfigManager.cfg_chaos_base, fighter_list: number[]): void {
    FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_CHAOS_FB, chapterUnit * chapter + pass, {
      scenename: ConfigManager.cfg_pvp_mapCache.get(ChaosDataCenter.MAP_ID)?.scenename,
      targetname: `第${pass}关`,
      finishevent: ModuleCommand.CHAOS_COPY_FIGHT_FINISH,
      fighter_list,
    });
  }
}
