import { p_fight_common } from '#battle/recordMessages';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { LayerManager } from '#core/LayerManager';
import { request, send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { DateUtil } from '#core/util/DateUtil';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { m_fight_replay_tos } from '#modules/campaign/fight/fightMessages';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { heroHooks } from '#modules/heroes/hero/heroHooks';
import { SocketCommand } from '#modules/SocketCommand';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { ArenaDataCenter } from '../arena/ArenaDataCenter.ts';
import {
  m_arena_match_fetch_tos,
  m_arena_match_finals_info_tos,
  m_arena_match_finals_tos,
  type m_arena_match_guess_info_toc,
  m_arena_match_guess_info_tos,
  m_arena_match_guess_tos,
  type m_arena_match_info_toc,
  m_arena_match_info_tos,
  m_arena_match_leave_tos,
  m_arena_match_sign_tos,
  type m_arena_match_simple_info_toc,
  m_arena_match_simple_info_tos,
  m_arena_match_top_info_tos,
  m_squad_lineup_get_tos,
  m_squad_lineup_set_tos,
  type p_squad_lineup,
} from './matchMessages.ts';

/** The table has a single row. */
const onlyRow = 1;
const { MATCH, ARENA_TYPE } = PanelEventConstants;
/** Set once the player has guessed, until the day is over. */
const guessKey = 'isGuessRed';
const ofDay = 1;

/** How a fight stands, as its `result` says; the sides are left and right. */
export const FightState = { Waiting: 0, Running: 1, LeftWon: 2, RightWon: 3 } as const;

/** A time of the tables without its seconds. */
export const hourOf = (time = '') => time.slice(0, -3);

/** One, two and three heroes. */
const troopsOf = ({ troop_1v1, troop_2v2, troop_3v3 }: p_squad_lineup) => [troop_1v1, troop_2v2, troop_3v3];

/** The match of the arena, which takes place once a day, and the squads of all matches that are fought by three troops. */
export class MatchDataCenter {
  static readonly news = [
    ModuleCommand.MATCH_SIMPLE_INFO,
    ModuleCommand.ARENA_MATCH_INFO,
    ModuleCommand.ARENA_MATCH_FETCH,
    ModuleCommand.ARENA_MATCH_GUESS_INFO,
    SocketCommand.SQUAD_LINEUP_GET,
  ];

  static get instance(): MatchDataCenter {
    return perRole(MatchDataCenter);
  }

  /** Where the fights take place, in `cfg_pvp_map`. */
  static readonly MAP_ID = 1_090_001;
  // Red points below `MATCH`
  static readonly MATCH_SIGN = 1;
  static readonly MATCH_GUESS = 2;

  /** How the player stands in the match; none before the server has told it. */
  info: m_arena_match_simple_info_toc | null = null;
  /** His fights of the day. */
  logInfo: m_arena_match_info_toc | null = null;
  /** When the next fight of the finals begins, in seconds. */
  finals_cd = 0;
  /** A guess is on its way. */
  isGuess = false;
  /** Before the very first match there is nobody to be guessed. */
  private hasCandidates = true;
  /** The troops while the player arranges them, and the one that he edits: no hero fights in two. */
  troops: number[][] = [];
  troopIndex = 0;
  /** As the server knows them, by match type. */
  private readonly squads = new Map<number, readonly number[][]>();

  // ---- the day ----

  get cfgMatch(): ConfigManager.cfg_arena_match | undefined {
    return ConfigManager.cfg_arena_matchCache.get(onlyRow);
  }

  private timeOf(moment: 'start_time' | 'final_start_time' | 'end_time'): number {
    const { cfgMatch } = this;
    return cfgMatch ? DateUtil.GetTodaySecondsTime(cfgMatch[moment]) : Number.POSITIVE_INFINITY;
  }

  /** Of today's match, in server seconds. */
  get startTime(): number {
    return this.timeOf('start_time');
  }

  /** It is going on now. */
  get isOpenMatch(): boolean {
    const now = roleState.serverTimeSeconds;
    return this.cfgMatch !== undefined && this.timeOf('start_time') <= now && now < this.timeOf('end_time');
  }

  /** Players can still sign up for today. */
  get isNotOpen(): boolean {
    return this.cfgMatch !== undefined && roleState.serverTimeSeconds < this.timeOf('start_time');
  }

  /** For whoever comes too late. */
  get lateNotice(): string {
    return `请在 ${hourOf(this.cfgMatch?.start_time)} 前报名！`;
  }

  get isBeforeFinals(): boolean {
    return roleState.serverTimeSeconds < this.timeOf('final_start_time');
  }

  get isFinalGame(): boolean {
    return this.isOpenMatch && !this.isBeforeFinals;
  }

  // ---- red points ----

  /** Without a report: screens ask this, as each report redraws them. */
  get canSignUp(): boolean {
    return this.info !== null && !this.info.is_sign && this.isNotOpen;
  }

  isSignRed(): number {
    return mark(MATCH, MatchDataCenter.MATCH_SIGN, this.canSignUp);
  }

  isGuessRed(): number {
    const hasGuessed = LocalStorageUtil.CheckUserLocalStorage(guessKey, ofDay);
    return mark(MATCH, MatchDataCenter.MATCH_GUESS, this.isNotOpen && this.hasCandidates && !hasGuessed);
  }

  isRedAll(): void {
    const count = this.isSignRed() + this.isGuessRed();
    RedPointMgr.ins.SetRedData(ARENA_TYPE, ArenaDataCenter.TYPE_MATCH, SystemAccess.isOpen(MATCH) ? count : 0);
    this.isSquadRed();
  }

  /** Nobody has trained one of the heroes who would fight. */
  isSquadRed(): void {
    const squad = this.getSquadLineup(GameConst.MATCH_TYPE_ARENA_MATCH) ?? [];
    const isUntrained = HeroDataCenter.instance.CheckLineUpListInitialHero(squad.flat());
    mark(ARENA_TYPE, ArenaDataCenter.MATCH_LINE_UP_RED_ID, isUntrained && SystemAccess.isOpen(MATCH));
  }

  /** Nobody has to guess twice. */
  noteGuess({ guess_id: roleId, guess_list }: m_arena_match_guess_info_toc): void {
    this.hasCandidates = guess_list.length > 0;
    if (roleId > 0) LocalStorageUtil.setUserLocalStorage(guessKey, roleId, ofDay);
  }

  // ---- squads ----

  setSquadLineup(squad: p_squad_lineup): void {
    this.squads.set(squad.match_type, troopsOf(squad));
  }

  getSquadLineup(matchType: number): readonly number[][] | undefined {
    return this.squads.get(matchType);
  }

  /** The match whose squad has the hero, the smaller type first; 0 for none. */
  getMatchTypeByHeroId(heroId: number): number {
    const types = [...this.squads.keys()].filter((type) => this.isInSquad(heroId, type));
    return types.length > 0 ? Math.min(...types) : 0;
  }

  isInSquad(heroId: number, matchType: number): boolean {
    return this.squads.get(matchType)?.flat().includes(heroId) ?? false;
  }

  /** Each troop has one hero more than the one before. */
  get troopSize(): number {
    return this.troopIndex + 1;
  }

  /** The heroes of the troops beside the one that is edited. */
  get otherTroopHeroes(): number[] {
    return this.troops.filter((_, index) => index !== this.troopIndex).flat();
  }

  /** A hero of another troop on the same star of the temple, who keeps this one out. */
  findRival(heroId: number) {
    const { instance: heroes } = HeroDataCenter;
    const hero = heroes.getHero(heroId);
    return hero && heroes.findOnSameStar(hero, this.otherTroopHeroes);
  }

  // ---- requests ----

  readonly m_arena_match_sign_tos = request(m_arena_match_sign_tos);
  readonly m_arena_match_simple_info_tos = request(m_arena_match_simple_info_tos);
  readonly m_arena_match_info_tos = request(m_arena_match_info_tos);
  readonly m_arena_match_fetch_tos = request(m_arena_match_fetch_tos, 'reward_id', 'is_all');
  readonly m_arena_match_finals_tos = request(m_arena_match_finals_tos, 'type');
  readonly m_arena_match_finals_info_tos = request(m_arena_match_finals_info_tos, 'type', 'id');
  readonly m_arena_match_guess_info_tos = request(m_arena_match_guess_info_tos);
  readonly m_arena_match_leave_tos = request(m_arena_match_leave_tos);
  readonly m_arena_match_top_info_tos = request(m_arena_match_top_info_tos);

  guess(target_role_id: number): void {
    this.isGuess = true;
    send(new m_arena_match_guess_tos({ target_role_id }));
  }

  /** Shows a fight that is over, by default one of the match, as somebody who was in it has seen it. */
  replay(target_id: number, match_type: number = GameConst.MATCH_TYPE_ARENA_MATCH, role_id = roleState.myRoleID): void {
    if (LayerManager.rebackFight(match_type)) return;
    const scenename = ConfigManager.cfg_pvp_mapCache.get(MatchDataCenter.MAP_ID)?.scenename;
    if (scenename) DispatchManager.dispatchEvent(ModuleCommand.FIGHT_START_LOADING, scenename);
    const common_info = new p_fight_common({ scenename, fightype: 1, finishevent: ModuleCommand.FIGHT_CONTEST_DATA });
    send(new m_fight_replay_tos({ match_type, target_id, role_id, common_info }));
  }

  readonly m_squad_lineup_get_tos = request(m_squad_lineup_get_tos, 'match_type');
  readonly m_squad_lineup_set_tos = request(
    m_squad_lineup_set_tos,
    'match_type',
    'troop_1v1',
    'troop_2v2',
    'troop_3v3',
  );
}

function mark(panel: number, redPoint: number, isRed: boolean): number {
  RedPointMgr.ins.SetRedData(panel, redPoint, isRed);
  return Number(isRed);
}

heroHooks.getMatchTypeByHeroId = (heroId) => MatchDataCenter.instance.getMatchTypeByHeroId(heroId);
heroHooks.isInSquad = (heroId, matchType) => MatchDataCenter.instance.isInSquad(heroId, matchType);
