import { p_fight_common } from '#battle/recordMessages';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { LayerManager } from '#core/LayerManager';
import { Connection } from '#core/net/Connection';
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

/** The key of the only row in `cfg_arena_match`. */
const onlyRow = 1;
const { MATCH, ARENA_TYPE } = PanelEventConstants;
/** The local setting that remembers for a day whom the player has guessed. */
const guessKey = 'isGuessRed';
const ofDay = 1;

/** The `result` of a fight. The sides are those on the screen. */
export const FightState = { Waiting: 0, Running: 1, LeftWon: 2, RightWon: 3 } as const;

/** A time of the tables ("12:30:00") without its seconds. */
export const hourOf = (time = '') => time.slice(0, -3);

/** The three troops of a squad, with one, two and three heroes. */
const troopsOf = ({ troop_1v1, troop_2v2, troop_3v3 }: p_squad_lineup) => [troop_1v1, troop_2v2, troop_3v3];

/** The daily match of the arena, and the squads of all matches that are fought by three troops. */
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
  // Sub ids of the red points in the system `MATCH`
  static readonly MATCH_SIGN = 1;
  static readonly MATCH_GUESS = 2;

  /** The player's state in the match; null until the server has told it. */
  info: m_arena_match_simple_info_toc | null = null;
  /** The player's fights of the day. */
  logInfo: m_arena_match_info_toc | null = null;
  /** When the next fight of the finals begins, in seconds. */
  finals_cd = 0;
  /** The player's guess hasn't been answered yet. */
  isGuess = false;
  /** Whether there is anybody to guess. Before the very first match there isn't. */
  private hasCandidates = true;
  /** All troops while the player arranges them, and the index of the one that he edits: no hero may be in two. */
  troops: number[][] = [];
  troopIndex = 0;
  /** The saved squads, by match type. */
  private readonly squads = new Map<number, readonly number[][]>();

  // ---- the day ----

  get cfgMatch(): ConfigManager.cfg_arena_match | undefined {
    return ConfigManager.cfg_arena_matchCache.get(onlyRow);
  }

  private timeOf(moment: 'start_time' | 'final_start_time' | 'end_time'): number {
    const { cfgMatch } = this;
    return cfgMatch ? DateUtil.GetTodaySecondsTime(cfgMatch[moment]) : Number.POSITIVE_INFINITY;
  }

  /** When today's match begins, in server seconds. */
  get startTime(): number {
    return this.timeOf('start_time');
  }

  /** Whether the match is going on. */
  get isOpenMatch(): boolean {
    const now = roleState.serverTimeSeconds;
    return this.cfgMatch !== undefined && this.timeOf('start_time') <= now && now < this.timeOf('end_time');
  }

  /** Whether players can still sign up for today's match. */
  get isNotOpen(): boolean {
    return this.cfgMatch !== undefined && roleState.serverTimeSeconds < this.timeOf('start_time');
  }

  /** The message for players who want to sign up too late. */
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

  /**
   * Whether the player can sign up. Screens use it instead of `isSignRed`, which also counts the red point and so would
   * draw them anew.
   */
  get canSignUp(): boolean {
    return this.info !== null && !this.info.is_sign && this.isNotOpen;
  }

  isSignRed(): number {
    return mark(MATCH, MatchDataCenter.MATCH_SIGN, this.canSignUp);
  }

  isGuessRed(): number {
    return mark(MATCH, MatchDataCenter.MATCH_GUESS, this.isNotOpen && this.hasCandidates && !this.hasGuessed);
  }

  private get hasGuessed(): boolean {
    return LocalStorageUtil.CheckUserLocalStorage(guessKey, ofDay);
  }

  isRedAll(): void {
    const count = this.isSignRed() + this.isGuessRed();
    RedPointMgr.ins.SetRedData(ARENA_TYPE, ArenaDataCenter.TYPE_MATCH, SystemAccess.isOpen(MATCH) ? count : 0);
    this.isSquadRed();
  }

  /** Raises a red point if heroes of the squad are still at their first level. */
  isSquadRed(): void {
    const squad = this.getSquadLineup(GameConst.MATCH_TYPE_ARENA_MATCH) ?? [];
    const isUntrained = HeroDataCenter.instance.CheckLineUpListInitialHero(squad.flat());
    mark(ARENA_TYPE, ArenaDataCenter.MATCH_LINE_UP_RED_ID, isUntrained && SystemAccess.isOpen(MATCH));
  }

  /** Remembers that the player has guessed, so that no red point calls him to it. */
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

  /** The type of the match whose squad has the hero, or of the smallest one if there are several; 0 for none. */
  getMatchTypeByHeroId(heroId: number): number {
    const types = [...this.squads.keys()].filter((type) => this.isInSquad(heroId, type));
    return types.length > 0 ? Math.min(...types) : 0;
  }

  isInSquad(heroId: number, matchType: number): boolean {
    return this.squads.get(matchType)?.flat().includes(heroId) ?? false;
  }

  /** The size of the edited troop: one, two or three heroes. */
  get troopSize(): number {
    return this.troopIndex + 1;
  }

  /** The heroes of all troops except the edited one. */
  get otherTroopHeroes(): number[] {
    return this.troops.filter((_, index) => index !== this.troopIndex).flat();
  }

  /** A hero of another troop who lives on the same star of the temple: the two can't fight together. */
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
    // If the answer is lost with the line, the candidates tell that the guess counts.
    const nothing = () => {};
    Connection.instance.unheard.await({ onHeard: nothing, onLost: nothing, isSeenDone: () => this.hasGuessed });
  }

  /**
   * Plays back a finished fight, as seen by one of its two players. Without further parameters it is a fight of the
   * match, seen by the player himself.
   */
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
