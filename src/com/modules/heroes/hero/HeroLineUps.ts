import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { EventArguments, EventName } from '#core/EventData';
import type { p_hero } from '#core/net/sharedRecords';
import { changesWith } from '#core/reading';
import { HeroRules } from './HeroRules.ts';
import { heroHooks } from './heroHooks.ts';

/** So many heroes make a whole team where the table doesn't tell. */
const usualTeamSize = 6;

/** Matches that are fought by a squad of several troops, which have one screen together. */
const squadMatches: readonly number[] = [GameConst.MATCH_TYPE_ARENA_MATCH, GameConst.MATCH_TYPE_TM_BOSS_TEAM];

/** In matches of several teams each is a line-up of its own; their types follow one another from here on. */
export const firstTeamOf = (matchType: number) => 100 * matchType;

/**
 * Which heroes stand where: for each line-up type the hero ids of its positions, 0 for an empty one. Part of
 * `HeroDataCenter`. Modes that fight with a line-up of their own file it under their match type.
 */
export abstract class HeroLineUps extends HeroRules {
  /** The campaign's, and that of every mode without a line-up of its own. */
  static readonly LINE_UP_FIGHT = 1;
  /** Reinforcements. */
  static readonly LINE_UP_YUAN_JUN = 2;
  /** Heroes that the maze lends. */
  static readonly LINE_UP_MAZE_LEASE = 3;
  /** What the list of heroes to choose from edits by default. */
  static readonly LINE_UP_BREED = 4;
  static readonly LINE_UP_PREVIEW = 5;

  // Filed by their modes under the match type.
  static readonly LINE_UP_AREAN = GameConst.MATCH_TYPE_ARENA;
  static readonly LINE_UP_CHAOS_FB = GameConst.MATCH_TYPE_CHAOS_FB;
  static readonly LINE_UP_RANDOM_PVP = GameConst.MATCH_TYPE_CS_RANDOM_PVP;
  static readonly LINE_UP_TM_MULTI_BOSS_TEAM = GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM;
  /** The first of the two training teams. */
  static readonly LINE_UP_TRAINING = firstTeamOf(GameConst.MATCH_TYPE_TRAINING);

  // Each the first of several teams that fight by themselves.
  static readonly LINE_UP_WAR_AUTO = 1000;
  static readonly LINE_UP_CROSSREALM_WAR_AUTO = 1010;
  static readonly LINE_UP_CSGD_WAR_AUTO = 1020;
  static readonly LINE_UP_FAMILY_TRIAL_WAR_AUTO = 1030;
  /** Teams that gather for an attack. */
  static readonly LINE_UP_WAR_ATK = 1040;
  static readonly LINE_UP_FLY_WAR_AUTO = 1050;

  private readonly _lineupMap = new Map<number, number[]>();
  /** The teams of match types that are fought by several. */
  private readonly teamsOf = new Map<number, readonly number[]>();

  abstract getHero(heroId: number): p_hero | null;

  // ---- storing and reading ----

  /** A line-up that was never set is empty; callers then take the main one where their mode does so. */
  getLineUpListByType(type: number): number[] {
    changesWith(ModuleCommand.UPDATE_LINE_UP);
    return this._lineupMap.get(type) ?? [];
  }

  setLineUpListByType(heroIds: number[], type: number): void {
    this._lineupMap.set(type, heroIds);
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_LINE_UP, type);
  }

  protected hasLineUp(type: number): boolean {
    return this._lineupMap.has(type);
  }

  /** Empties the positions of a hero whom the player no longer has. */
  protected leaveLineUps(heroId: number): void {
    for (const [type, heroIds] of this._lineupMap) {
      if (!heroIds.includes(heroId)) continue;
      this.setLineUpListByType(
        heroIds.map((id) => (id === heroId ? 0 : id)),
        type,
      );
    }
  }

  protected clearLineUps(): void {
    this._lineupMap.clear();
  }

  /** A line-up that was never set, or has no positions, is the main one. */
  getLineUpOrMain(type: number): readonly number[] {
    const own = this.getLineUpListByType(type);
    return own.length > 0 ? own : this.getLineUpListByType(HeroLineUps.LINE_UP_FIGHT);
  }

  /** How many positions are filled. */
  getLineUpListNumByType(type: number): number {
    return this.getLineUpOrMain(type).filter((heroId) => heroId !== 0).length;
  }

  // ---- where a hero stands ----

  /** The smallest type that has the hero; 0 for a hero in no line-up. */
  getHeroLineUpType(heroId: number): number {
    return this.getHeroLineUpTypeList(heroId)[0] ?? 0;
  }

  /** Whether a hero stands in the main line-up. */
  isFighting(heroId: number): boolean {
    return this.getHeroLineUpType(heroId) === HeroLineUps.LINE_UP_FIGHT;
  }

  getHeroLineUpTypeList(heroId: number): number[] {
    const types = [...this._lineupMap.keys()].sort((a, b) => a - b);
    const places = types.filter((type) => this.getLineUpListByType(type).includes(heroId));
    if (heroHooks.isMazeHero(heroId)) places.push(HeroLineUps.LINE_UP_MAZE_LEASE);
    const match = heroHooks.getMatchTypeByHeroId(heroId);
    if (match > 0) places.push(match);
    return places;
  }

  isCheckYuanJun(heroId: number): boolean {
    return this.getLineUpListByType(HeroLineUps.LINE_UP_YUAN_JUN).includes(heroId);
  }

  /**
   * Finds the one of these heroes who has a seat in the same row of the temple as another hero: only one of the two may
   * fight.
   */
  findOnSameStar({ hero_id, temple_hero_id }: p_hero, heroIds: readonly number[]): p_hero | null {
    if (temple_hero_id === 0) return null;
    const isRival = (other: p_hero) => other.hero_id !== hero_id && other.temple_hero_id === temple_hero_id;
    return this.heroesOf(heroIds).find(isRival) ?? null;
  }

  // ---- power ----

  heroesOf(heroIds: readonly number[]): p_hero[] {
    return heroIds.flatMap((heroId) => this.getHero(heroId) ?? []);
  }

  teamHeroPower(heroIds: readonly number[]): number {
    return this.heroesOf(heroIds).reduce((sum, { power }) => sum + power, 0);
  }

  getLineUpTotalPower(type: number): number {
    return this.teamHeroPower(this.getLineUpListByType(type));
  }

  getMaxPowerHeroByLineupTyte(type: number): p_hero | null {
    return this.heroesOf(this.getLineUpListByType(type)).sort((a, b) => b.power - a.power)[0] ?? null;
  }

  // ---- matches of several teams ----

  setCompleteLineUpListByType(teamIds: readonly number[], matchType: number): void {
    this.teamsOf.set(
      matchType,
      [...teamIds].sort((a, b) => a - b),
    );
  }

  getCompleteLineUpListByType(matchType: number): readonly number[] {
    changesWith(ModuleCommand.UPDATE_COMPLETE_LINE_UP);
    return this.teamsOf.get(matchType) ?? [];
  }

  getCompleteTeamList(matchType: number): number[][] {
    return this.getCompleteLineUpListByType(matchType).map((teamId) => this.getLineUpListByType(teamId));
  }

  getCompleteTeamByIndex(matchType: number, index: number): number[] | null {
    return this.getCompleteTeamList(matchType)[index] ?? null;
  }

  getCompleteTeamMaxNum(matchType: number): number {
    return ConfigManager.cfg_lineup_numCache.get(matchType)?.maxnum ?? usualTeamSize;
  }

  // ---- heroes that nobody has trained yet ----

  CheckHeroIsInitial(heroId: number): boolean {
    const hero = this.getHero(heroId);
    return hero !== null && hero.level <= 1 && hero.stage === 0;
  }

  CheckLineUpListInitialHero(heroIds: readonly number[]): boolean {
    return heroIds.some((heroId) => this.CheckHeroIsInitial(heroId));
  }

  CheckLineUpInitialHero(type: number): boolean {
    return this.CheckLineUpListInitialHero(this.getLineUpListByType(type));
  }

  // ---- names and screens ----

  getLineUpTypeName(type: number): string {
    return namedType(type)?.name ?? ConfigManager.cfg_match_typeCache.get(type)?.match_name ?? '';
  }

  /** The event that opens the screen in which a line-up is edited, and what it is raised with. */
  getLineUpTypePanelEvent(type: number): Opening {
    const known = namedType(type)?.opens;
    if (known) return known;
    const trialTeam = type - HeroLineUps.LINE_UP_FAMILY_TRIAL_WAR_AUTO;
    if (trialTeam >= 0 && type < HeroLineUps.LINE_UP_WAR_ATK) {
      return opening(ModuleCommand.EDIT_WAR_TEAM, [GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR, trialTeam]);
    }
    if (squadMatches.includes(type)) return opening(ModuleCommand.OPEN_MATCH_LINEUP_DIALOG, type);
    return opening(ModuleCommand.OPEN_LINE_UP_DIALOG, [type]);
  }

  /** The event that opens the line-up with which the fights of a match type are fought. */
  getMatchLineUpEvent(matchType: number): Opening {
    const type = lineUpsOfMatches.get(matchType) ?? matchType;
    if (type === HeroLineUps.LINE_UP_FIGHT) return opening(ModuleCommand.OPEN_LINE_UP_MULTI_TYPE_VIEW);
    return this.getLineUpTypePanelEvent(type);
  }
}

/** By match type, the line-ups that aren't filed under it. */
const lineUpsOfMatches: ReadonlyMap<number, number> = new Map([
  [GameConst.MATCH_TYPE_MAIN_BATTLE, HeroLineUps.LINE_UP_FIGHT],
  // No screen arranges heroes for these two.
  [GameConst.MATCH_TYPE_CONTEST, HeroLineUps.LINE_UP_FIGHT],
  [GameConst.MATCH_TYPE_RANDOM_BOSS, HeroLineUps.LINE_UP_FIGHT],
  [GameConst.MATCH_TYPE_TRAINING, HeroLineUps.LINE_UP_TRAINING],
]);

/** Line-ups whose names are missing in the table, or whose screens are their own. */
interface NamedTypes {
  first: number;
  last?: number;
  name?: string;
  opens?: Opening;
}

type Opening = [event: EventName, data: unknown];

const opening = <Name extends EventName>(event: Name, ...[data]: EventArguments<Name>): Opening => [
  event,
  data ?? null,
];

const namedTypes: readonly NamedTypes[] = [
  { first: HeroLineUps.LINE_UP_FIGHT, name: '征战' },
  { first: HeroLineUps.LINE_UP_YUAN_JUN, name: '援军', opens: opening(ModuleCommand.OPEN_YUAN_JUN_DIALOG) },
  {
    first: HeroLineUps.LINE_UP_MAZE_LEASE,
    name: '租赁武将',
    opens: opening(ModuleCommand.OPEN_LINE_UP_DIALOG, [GameConst.MATCH_TYPE_MAZE]),
  },
  {
    first: HeroLineUps.LINE_UP_WAR_AUTO,
    last: HeroLineUps.LINE_UP_WAR_AUTO + 6,
    name: '国战托管',
    opens: opening(ModuleCommand.OPEN_WAR_AUTO_DIALOG),
  },
  {
    first: HeroLineUps.LINE_UP_CROSSREALM_WAR_AUTO,
    last: HeroLineUps.LINE_UP_CROSSREALM_WAR_AUTO + 6,
    name: '六国争霸托管',
    opens: opening(ModuleCommand.OPEN_CROSSREALM_WAR_AUTO),
  },
  {
    first: HeroLineUps.LINE_UP_CSGD_WAR_AUTO,
    last: HeroLineUps.LINE_UP_CSGD_WAR_AUTO + 6,
    name: '官渡之战托管',
    opens: opening(ModuleCommand.OPEN_CSGD_WAR_AUTO, GameConst.MATCH_TYPE_CSGD_WAR),
  },
  {
    first: HeroLineUps.LINE_UP_FLY_WAR_AUTO,
    last: HeroLineUps.LINE_UP_FLY_WAR_AUTO + 6,
    name: '飞将崛起托管',
    opens: opening(ModuleCommand.OPEN_CSGD_WAR_AUTO, GameConst.MATCH_TYPE_FLY_WAR),
  },
  {
    first: HeroLineUps.LINE_UP_TRAINING,
    last: HeroLineUps.LINE_UP_TRAINING + 1,
    name: '天下试炼',
    opens: opening(ModuleCommand.OPEN_TRAINING_TEAM_DIALOG, GameConst.MATCH_TYPE_TRAINING),
  },
  { first: GameConst.MATCH_TYPE_DICE, opens: opening(ModuleCommand.OPEN_LIMIT_TIME_LINEUP_DICE_DIALOG) },
];

const namedType = (type: number): NamedTypes | undefined =>
  namedTypes.find(({ first, last = first }) => first <= type && type <= last);
