import { ConfigManager } from '#core/config/ConfigManager';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { DateUtil } from '#core/util/DateUtil';
import { RedPointMgr } from '#ui/RedPointMgr';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { heroHooks } from '../hero/heroHooks.ts';
import { DataCenter } from '../login/DataCenter.ts';
import { redPointChecks } from '../redPoint/redPointChecks.ts';
import {
  type m_arena_match_simple_info_toc,
  m_squad_lineup_get_tos,
  m_squad_lineup_set_tos,
  type p_squad_lineup,
} from './matchMessages.ts';

/** The table has a single row. */
const onlyRow = 1;
/** The red point of the sign-up, below the panel of the match. */
const signDot = 1;

/** One, two and three heroes. */
const troopsOf = ({ troop_1v1, troop_2v2, troop_3v3 }: p_squad_lineup) => [troop_1v1, troop_2v2, troop_3v3];

/** The match of the arena, which takes place once a day, and the squads of all matches that are fought by three troops. */
export class MatchDataCenter {
  static get instance(): MatchDataCenter {
    return perRole(MatchDataCenter);
  }

  /** How the player stands in the match; none before the server has told it. */
  info: m_arena_match_simple_info_toc | null = null;
  /** The troops while the player arranges them, and the one that he edits: no hero fights in two. */
  troops: number[][] = [];
  troopIndex = 0;
  /** As the server knows them, by match type. */
  private readonly squads = new Map<number, readonly number[][]>();

  // ---- the day ----

  get cfgMatch(): ConfigManager.cfg_arena_match | undefined {
    return ConfigManager.cfg_arena_matchCache.get(onlyRow);
  }

  /** It is going on now. */
  get isOpenMatch(): boolean {
    const { cfgMatch } = this;
    const now = DataCenter.serverTimeSeconds;
    if (!cfgMatch) return false;
    return (
      DateUtil.GetTodaySecondsTime(cfgMatch.start_time) <= now && now < DateUtil.GetTodaySecondsTime(cfgMatch.end_time)
    );
  }

  /** Players can still sign up for today. */
  get isNotOpen(): boolean {
    const { cfgMatch } = this;
    return cfgMatch !== undefined && DataCenter.serverTimeSeconds <= DateUtil.GetTodaySecondsTime(cfgMatch.start_time);
  }

  isSignRed(): number {
    const count = Number(this.info !== null && !this.info.is_sign && this.isNotOpen);
    RedPointMgr.ins.SetRedData(PanelEventConstants.MATCH, signDot, count);
    return count;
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
    const types = [...this.squads].filter(([, troops]) => troops.some((troop) => troop.includes(heroId)));
    return types.length > 0 ? Math.min(...types.map(([type]) => type)) : 0;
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

  readonly m_squad_lineup_get_tos = request(m_squad_lineup_get_tos, 'match_type');
  readonly m_squad_lineup_set_tos = request(
    m_squad_lineup_set_tos,
    'match_type',
    'troop_1v1',
    'troop_2v2',
    'troop_3v3',
  );
}

heroHooks.getMatchTypeByHeroId = (heroId) => MatchDataCenter.instance.getMatchTypeByHeroId(heroId);
redPointChecks.match = { isSignRed: () => MatchDataCenter.instance.isSignRed() };
