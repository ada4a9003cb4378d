import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_fmlwar_fb } from '#core/config/tables/crossServerWar';
import type { cfg_wars_city } from '#core/config/tables/war';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { request, send } from '#core/net/send';
import { p_war_family_info } from '#core/net/sharedRecords';
import { answerAnew } from '#core/owed';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { m_family_ranking_list_tos } from '#modules/legion/family/familyMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { WarState } from '../wars/WarState.ts';
import { warsHooks } from '../wars/warsHooks.ts';
import { m_wars_city_sm_list_toc, p_war_city_sm } from '../wars/warsMessages.ts';
import {
  type m_fmlwar_fb_info_toc,
  m_fmlwar_fb_info_tos,
  m_fmlwar_fb_logs_tos,
  m_fmlwar_fb_op_tos,
} from './familyTrialWarMessages.ts';

const { FAMILY } = PanelEventConstants;
const { SUB_ID_FAMILY_TRIAL } = FamilyDataCenter;
const war_type = GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR;
export const citiesPerChapter = 5;
/** The place on the map where each chapter begins. */
const camp = 1;

/** Red points of the legion's panel. */
export const FamilyTrialWarRedId = { SCORE_SOLO_RED: 501, RANK_RED: 502 } as const;

export const RewardState = { Waiting: 1, Taken: 2, Ahead: 3 } as const;

/**
 * What a claim is for: `City` takes the reward of a city. `AllOrRank` takes the rewards of all cities with the target 0,
 * and for any other target the reward for the player's place in that city's ranking.
 */
export const Claim = { City: 1, AllOrRank: 2 } as const;

/**
 * The trials of the player's legion: one city after the other, five to a chapter. The chapters share a land. Cities go by
 * their numbers in the campaign everywhere but in the map's file.
 */
export class FamilyTrialWarDataCenter {
  static readonly news = [ModuleCommand.FAMILY_TRIAL_WAR_FB_INFO, ModuleCommand.ON_QUIT_FAMILY];

  static get instance(): FamilyTrialWarDataCenter {
    return perRole(FamilyTrialWarDataCenter);
  }

  info: m_fmlwar_fb_info_toc | null = null;
  private land: { readonly chapter: number; readonly cities: ReadonlyMap<number, cfg_wars_city> } | null = null;

  readonly m_fmlwar_fb_info_tos = request(m_fmlwar_fb_info_tos);
  readonly m_fmlwar_fb_logs_tos = request(m_fmlwar_fb_logs_tos, 'log_type');

  /** Claims have no answer of their own, so the state is asked for right after them. */
  m_fmlwar_fb_op_tos(op_type: number, target_id: number): void {
    send(new m_fmlwar_fb_op_tos({ op_type, target_id }));
    this.m_fmlwar_fb_info_tos();
  }

  /** The city for whose ranking the player has just claimed a reward; 0 for none. */
  claimedRank = 0;
  /**
   * Cities whose ranking has been rewarded. The server only tells how many more such rewards wait, not for which cities.
   */
  private readonly settledRanks = new Set<number>();

  claimRank(cityId: number): void {
    this.claimedRank = cityId;
    this.m_fmlwar_fb_op_tos(Claim.AllOrRank, cityId);
  }

  /** Whether the player may still get a reward for his place in a city's ranking. */
  mayClaimRank(cityId: number): boolean {
    return (this.info?.has_rank_fetch ?? 0) > 0 && cityId <= this.myBornFbId && !this.settledRanks.has(cityId);
  }

  /**
   * The city whose ranking most likely has a reward for the player: the last one that may have, or the last before another
   * city. 0 for none.
   */
  likelyRank(before = Number.POSITIVE_INFINITY): number {
    return this.goals.findLast(({ id }) => id < before && this.mayClaimRank(id))?.id ?? 0;
  }

  /** Forgets what belongs to the former legion: the next one has taken other cities, and has rankings of its own. */
  leaveLegion(): void {
    this.info = null;
    this.claimedRank = 0;
    this.settledRanks.clear();
  }

  /** Asks for the ranking of a city: who has beaten the most enemies there. */
  askForRanks(param: number): boolean {
    return send(new m_family_ranking_list_tos({ rank_key: RankKeys.RANK_KEY_FAMILY_FMLWAR_FB_SCORE, param }));
  }

  get isOpen(): boolean {
    return SystemAccess.isOpen(FAMILY, SUB_ID_FAMILY_TRIAL);
  }

  // ---- how far the legion has come ----

  /** The city that it has taken last; 0 before the server has told. */
  get myBornFbId(): number {
    return this.info?.cur_city_id ?? 0;
  }

  /** The city that comes next; after the last one, that one. */
  get target(): number {
    const told = this.info?.tar_city.city_id ?? 0;
    const last = Math.max(...ConfigManager.cfg_fmlwar_fbCache.keys());
    return Math.min(last, told > camp ? told : Math.max(this.myBornFbId, camp) + 1);
  }

  get nowChapter(): number {
    return Math.ceil((this.target - 1) / citiesPerChapter);
  }

  /** The city from which the present chapter sets out. */
  private get campId(): number {
    return (this.nowChapter - 1) * citiesPerChapter + camp;
  }

  /** How many cities of the present chapter are taken. */
  get taken(): number {
    return Math.max(0, this.myBornFbId - this.campId);
  }

  // ---- its cities ----

  /** Where a city stands on the land. Those of former chapters lie behind the camp. */
  private placeOf(cityId: number): number {
    return cityId <= this.campId ? camp : (ConfigManager.cfg_fmlwar_fbCache.get(cityId)?.map_city_id ?? 0);
  }

  /** All of them by their numbers in the campaign, as the present chapter has them on the map. */
  get cities(): ReadonlyMap<number, cfg_wars_city> {
    const { nowChapter: chapter } = this;
    if (this.land?.chapter !== chapter) this.land = { chapter, cities: this.layOut() };
    return this.land.cities;
  }

  private layOut(): Map<number, cfg_wars_city> {
    const places = ConfigManager.cfg_wars_cityCache.get(war_type);
    const rows = [...ConfigManager.cfg_fmlwar_fbCache.values()].flatMap(({ id, name }) => {
      const place = places?.get(this.placeOf(id));
      return place ? { ...place, id, name, neighbour: `${id - 1}|${id + 1}` } : [];
    });
    return new Map(rows.map((row) => [row.id, row]));
  }

  /** The camp and the cities of the present chapter. */
  get shownCities(): cfg_wars_city[] {
    const isShown = ({ id }: cfg_wars_city) => id >= this.campId && id <= this.campId + citiesPerChapter;
    return [...this.cities.values()].filter(isShown);
  }

  /** The cities of the present chapter that are to be taken: all but the first camp. */
  get goals(): cfg_fmlwar_fb[] {
    return [...ConfigManager.cfg_fmlwar_fbCache.values()].filter(({ id }) => id > camp);
  }

  cityOn(place: number): number {
    return this.shownCities.find(({ id }) => this.placeOf(id) === place)?.id ?? 0;
  }

  /** The level that the player lacks to attack a city; 0 for none, as for cities that his legion holds or attacks. */
  missingLevel = (cityId: number): number => {
    const { open_level = 0 } = ConfigManager.cfg_fmlwar_fbCache.get(cityId) ?? {};
    const isFree = cityId === this.info?.last_atk_city_id || cityId <= this.myBornFbId;
    return isFree || open_level <= roleState.myLevel ? 0 : open_level;
  };

  // ---- what the server says ----

  /** Keeps the state of the trials. Returns the cities in the form that all wars use. */
  setInfo(info: m_fmlwar_fb_info_toc): m_wars_city_sm_list_toc {
    // If fewer rewards wait than before, the claim has been granted. One that was refused can be repeated.
    if (info.has_rank_fetch < (this.info?.has_rank_fetch ?? 0)) this.settledRanks.add(this.claimedRank);
    this.info = info;
    const { familyInfo } = FamilyDataCenter.instance;
    const war = WarState.of(war_type);
    if (familyInfo) war.setFamilies([new p_war_family_info({ ...familyInfo, owner_name: familyInfo.owner_role_name })]);
    const { city_id: target, status, time } = info.tar_city;
    const city_list = this.shownCities.map(({ id: city_id }) => {
      const owner_id = city_id <= info.cur_city_id ? DataCenter.myFamilyId : 0;
      return new p_war_city_sm(city_id === target ? { city_id, owner_id, status, time } : { city_id, owner_id });
    });
    const list = new m_wars_city_sm_list_toc({ war_type, init_city_id: info.cur_city_id, city_list });
    war.setCities(list);
    return list;
  }

  // ---- rewards ----

  rewardStateOf(cityId: number): number {
    if (this.info?.can_fetch_list.includes(cityId)) return RewardState.Waiting;
    return cityId <= this.myBornFbId ? RewardState.Taken : RewardState.Ahead;
  }

  checkRewardRedpoint(): number {
    const { can_fetch_list = [], has_rank_fetch = 0 } = (this.isOpen && this.info) || {};
    const total = can_fetch_list.length + has_rank_fetch;
    RedPointMgr.ins.SetRedData(FAMILY, FamilyTrialWarRedId.SCORE_SOLO_RED, can_fetch_list.length);
    RedPointMgr.ins.SetRedData(FAMILY, FamilyTrialWarRedId.RANK_RED, has_rank_fetch);
    RedPointMgr.ins.SetRedData(FAMILY, SUB_ID_FAMILY_TRIAL, total);
    return total;
  }
}

answerAnew(warsHooks, 'trial', () => FamilyTrialWarDataCenter.instance);
