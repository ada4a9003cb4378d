import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { type p_hero, type p_item, p_kv, type p_maze_hero } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { changesWith } from '#core/reading';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { FightDataCenter, type FightOptions } from '#modules/campaign/fight/FightDataCenter';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { heroHooks } from '#modules/heroes/hero/heroHooks';
import { SkillDataCenter } from '#modules/heroes/skill/SkillDataCenter';
import type { Foes } from '#modules/start/guide/standingAdvice';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { RentHeroDataCenter } from '../rentHero/RentHeroDataCenter.ts';
import { MazeInfoVo, MazeNode, MazeStatus } from './MazeInfoVo.ts';
import {
  m_maze_auto_sweep_tos,
  m_maze_chose_tos,
  m_maze_fetch_tos,
  m_maze_hero_tos,
  type m_maze_info_toc,
  m_maze_info_tos,
  type m_maze_monster_toc,
  m_maze_monster_tos,
  m_maze_pass_tos,
  m_maze_pub_tos,
  m_maze_save_fight_tos,
  m_maze_spoils_tos,
  m_maze_start_tos,
  m_maze_use_item_tos,
} from './mazeMessages.ts';

const { MAZE } = PanelEventConstants;
const hard = 1;
/** `type` of heroes that other players have lent; the others were hired in a tavern. */
export const borrowed = 2;
/** How much stronger guards are in the hard mode, and how much more they are worth. */
export const hardShare = 1.5;

/** What the player wants to do with the guards of a node. It waits until the server has let him go there. */
interface BattleState {
  readonly pos: number;
  /** The heroes who fight at once. Without any, the player lines them up first. */
  readonly fighters: number[];
}

/** The maze: where the player stands, what he has found, and how his heroes are. */
export class MazeDataCenter {
  static readonly TYPE_COMMON = MazeNode.common;
  static readonly TYPE_ELITE = MazeNode.elite;
  static readonly TYPE_BOSS = MazeNode.boss;
  static readonly TYPE_PUB = MazeNode.pub;
  static readonly TYPE_CURE = MazeNode.cure;
  static readonly TYPE_HERBS = MazeNode.herbs;
  static readonly TYPE_MERCHANT = MazeNode.merchant;
  /** Where the fights are, in `cfg_pvp_map`. */
  static readonly MAP_ID = 1_020_001;
  /** The item that revives heroes. */
  static readonly POTION = 70010001;
  /** The position of the last guard on each floor. */
  static readonly lastPos = 24;
  static get lastFloor(): number {
    return ConfigManager.cfg_mazeCache.size;
  }
  static readonly news = [ModuleCommand.UPDATE_MAZE_INFO];

  static get instance(): MazeDataCenter {
    return perRole(MazeDataCenter);
  }

  cur_floor = 0;
  cur_pos = 0;
  /** The position of the player's figure: the last node that is done. */
  model_pos = 0;
  end_time = 0;
  is_fetch = false;
  hard_type = 0;
  /** The spoils of which the player may take one now. */
  chose_spoils: readonly number[] = [];
  spoils_list: readonly number[] = [];
  floor_reward: readonly p_item[] = [];
  /** The nodes of the floor, by position. */
  readonly mazeInfos = new Map<number, MazeInfoVo>();
  hero_hp_list: readonly p_kv[] = [];
  battleState: BattleState | null = null;
  /** The guards whom the player has looked at last: how strong they are, and what is left of them. */
  guards: m_maze_monster_toc | null = null;
  /** The hard maze is cleared. */
  is_finish = false;
  /** The `situation` in which the player was last at a node's dialog. */
  seen = '';
  /** The screen that shows a sweep is open. */
  isSweep = false;
  /** When the maze ends in which the player has fought last. */
  private foughtUntil = 0;
  private fights = 0;
  private lentHeroes: readonly p_maze_hero[] = [];
  private freePotions = 0;

  // ---- what the server says ----

  setMazeInfo(info: m_maze_info_toc): void {
    const { cur_floor, cur_pos, end_time, is_fetch, free_use_times, hard_type } = info;
    const { chose_spoils, spoils_list, floor_reward } = info;
    Object.assign(this, { cur_floor, cur_pos, end_time, is_fetch, free_use_times, hard_type });
    Object.assign(this, { chose_spoils, spoils_list, floor_reward });
    this.checkFinish();
    this.mazeInfos.clear();
    for (const node of info.list) this.mazeInfos.set(node.pos, new MazeInfoVo(node, cur_floor, this));
    this.model_pos = Math.max(1, ...info.list.filter(({ status }) => status === MazeStatus.Done).map(({ pos }) => pos));
  }

  private checkFinish(): void {
    this.is_finish = this.is_fetch && this.isHard && this.cur_floor >= MazeDataCenter.lastFloor;
  }

  /** The reward of the floor has come. */
  setFetched(): void {
    this.is_fetch = true;
    this.checkFinish();
  }

  get isHard(): boolean {
    return this.hard_type === hard;
  }

  // ---- nodes ----

  /** Whether the maze of the last fight is gone: a fight may go on past midnight. */
  get isFightOutdated(): boolean {
    return this.foughtUntil > 0 && this.foughtUntil <= roleState.serverTimeSeconds;
  }

  /** The node where the player's figure stands. */
  get cfgInfoVo(): MazeInfoVo | undefined {
    return this.mazeInfos.get(this.model_pos);
  }

  /** The guards where the player is, as far as they still stand. */
  get foes(): Foes | undefined {
    const { info } = this.mazeInfos.get(this.cur_pos) ?? {};
    if (!info || !this.guards) return undefined;
    const { monster_hp_list, show_power: power } = this.guards;
    const fallen = monster_hp_list.filter(({ val }) => val === 0).map(({ key }) => key);
    const foes = info.list.map(({ id, hero_id }) => (fallen.includes(id) ? 0 : hero_id));
    return { foes, leader: info.show_hero, words: '', power };
  }

  /** What the guards are called who have stopped a sweep: the player still stands before them. Empty if nobody has. */
  get victor(): string {
    const { isGuard, status, mission_type } = this.mazeInfos.get(this.cur_pos) ?? {};
    if (!isGuard || status !== MazeStatus.Entered) return '';
    return ConfigManager.cfg_maze_mission_typeCache.get(mission_type ?? 0)?.name ?? '';
  }

  /** What the player has before him at his node: another text whenever he has gone on, fought or chosen. */
  get situation(): string {
    const { cur_floor, cur_pos, is_fetch, fights, chose_spoils } = this;
    return [cur_floor, cur_pos, this.isDone(cur_pos), is_fetch, fights, ...chose_spoils].join();
  }

  isDone(pos: number): boolean {
    return this.mazeInfos.get(pos)?.status === MazeStatus.Done;
  }

  get gridMaxCount(): number {
    return this.mazeInfos.size;
  }

  /** The player has reached the level of the hard maze. */
  get isHardOpen(): boolean {
    return roleState.myLevel >= MiscConst.hard_level_limit;
  }

  // ---- heroes ----

  /** How often the player can still use the potion for free. */
  get free_use_times(): number {
    changesWith(ModuleCommand.UPDATE_MAZE_USE_POTION_INFO);
    return this.freePotions;
  }

  set free_use_times(value: number) {
    this.freePotions = value;
  }

  get maze_hero_list(): readonly p_maze_hero[] {
    changesWith(ModuleCommand.UPDATE_MAZE_HERO_INFO);
    return this.lentHeroes;
  }

  set maze_hero_list(heroes: readonly p_maze_hero[]) {
    this.lentHeroes = heroes;
    this.setMazeHeroListDefaultSkillLevel(heroes);
  }

  /** Hired heroes have all their skills at the first level; borrowed ones as their owners have trained them. */
  setMazeHeroListDefaultSkillLevel(heroes: readonly p_maze_hero[]): void {
    for (const { hero } of heroes) {
      if (this.isMazeBorrowHero(hero.hero_id)) continue;
      hero.skill_list = SkillDataCenter.ins.getHeroActiveSkills(hero.type_id).map((key) => new p_kv({ key, val: 1 }));
    }
  }

  get hero_list(): p_hero[] {
    return this.lentHeroes.map(({ hero }) => hero);
  }

  /**
   * All heroes who can fight in the maze: the player's own, except reinforcements, and those who have joined him there.
   */
  get sourceHeroList(): p_hero[] {
    const heroes = HeroDataCenter.instance;
    const own = heroes.hero_list.filter(({ hero_id }) => {
      return heroes.getHeroLineUpType(hero_id) !== HeroDataCenter.LINE_UP_YUAN_JUN;
    });
    return [...own, ...this.hero_list];
  }

  /** One of the player's own heroes, or one who has joined him for the maze. */
  findHero(heroId: number): p_hero | null {
    return HeroDataCenter.instance.getHero(heroId) ?? this.getMazeHeroInfo(heroId);
  }

  getMazeHeroInfo(heroId: number): p_hero | null {
    return this.hero_list.find(({ hero_id }) => hero_id === heroId) ?? null;
  }

  isMazeHero(heroId: number): boolean {
    return this.getMazeHeroInfo(heroId) !== null;
  }

  isMazeBorrowHero(heroId: number): boolean {
    return this.lentHeroes.some(({ type, hero }) => hero.hero_id === heroId && type === borrowed);
  }

  /** The picture that marks hired and borrowed heroes; empty for the player's own. */
  markOf(heroId: number): string {
    if (!this.isMazeHero(heroId)) return '';
    return `${UrlConfig.COMMON_PATH}state_${this.isMazeBorrowHero(heroId) ? 3 : 2}.png`;
  }

  /** The hero's health in percent. */
  getHeroHp(heroId: number): number {
    return this.hero_hp_list.find(({ key }) => key === heroId)?.val ?? 100;
  }

  get isAnybodyHurt(): boolean {
    return this.hero_hp_list.some(({ val }) => val < 100);
  }

  isDead(heroId: number): boolean {
    return this.getHeroHp(heroId) <= 0;
  }

  getDeadHeroNum(): number {
    return this.hero_hp_list.filter(({ val }) => val === 0).length;
  }

  /** The line-up for the next fight: that of the maze, or the main one when none of the maze's heroes is left. */
  get lineUp(): readonly number[] {
    const heroes = HeroDataCenter.instance;
    const own = heroes.getLineUpListByType(GameConst.MATCH_TYPE_MAZE);
    const isManned = own.some((heroId) => this.findHero(heroId) !== null);
    return isManned ? own : heroes.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT);
  }

  checkRedPoint(): void {
    RedPointMgr.ins.SetRedData(MAZE, 0, RentHeroDataCenter.instance.checkCanSentHero());
  }

  // ---- requests ----

  readonly m_maze_info_tos_req = request(m_maze_info_tos);
  readonly m_maze_chose_tos_req = request(m_maze_chose_tos, 'next_pos');
  readonly m_maze_start_tos_req = request(m_maze_start_tos, 'pos', 'id', 'is_confirm');
  readonly m_maze_spoils_tos_req = request(m_maze_spoils_tos, 'id');
  readonly m_maze_fetch_tos_req = request(m_maze_fetch_tos);
  readonly m_maze_pass_tos_req = request(m_maze_pass_tos, 'is_hard');
  readonly m_maze_monster_tos = request(m_maze_monster_tos, 'pos');
  readonly m_maze_pub_tos_req = request(m_maze_pub_tos, 'pos');
  readonly m_maze_hero_tos_req = request(m_maze_hero_tos);
  readonly m_maze_save_fight_tos_req = request(m_maze_save_fight_tos, 'is_save');
  readonly m_maze_use_item_tos = request(m_maze_use_item_tos);
  readonly m_maze_auto_sweep_tos = request(m_maze_auto_sweep_tos);

  /** Fights the guards of a node. Without fighters, the player lines them up first. */
  reqFight(pos: number, name: string, fighter_list: number[] = []): void {
    const map = ConfigManager.cfg_pvp_mapCache.get(MazeDataCenter.MAP_ID);
    if (!map) return;
    this.foughtUntil = this.end_time;
    this.fights++;
    const options: Partial<FightOptions> = {
      scenename: map.scenename,
      targetname: name || map.name,
      finishevent: ModuleCommand.FIGHT_MAZE_DATA,
      fighter_list,
      isLineUp: fighter_list.length === 0,
      is_show_skip: true,
    };
    FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAZE, pos, options);
  }
}

heroHooks.isMazeHero = (heroId) => MazeDataCenter.instance.isMazeHero(heroId);
