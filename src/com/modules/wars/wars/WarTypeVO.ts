import { ConfigManager } from '#core/config/ConfigManager';
import type {
  cfg_wars_city,
  cfg_wars_city_rewards,
  cfg_wars_city_type,
  cfg_wars_score_reward,
} from '#core/config/tables/war';
import { XmlFormatVo } from '#core/config/XmlFormatVo';
import { GameConst } from '#core/constants/GameConst';
import { warsHooks } from './warsHooks.ts';
import { type CityGroup, type WarTraits, warTraits } from './warTraits.ts';

const none = new Map<number, never>();

/** Hour and minute of a time in the tables, as texts. */
export const clockOf = (cell: string): string[] => XmlFormatVo.GetArr(cell);

/** A daily time in the tables at which something begins, to be shown to players. */
export const beginsAt = (cell: string): string => clockOf(cell).slice(0, 2).join(':');

/** A daily time at which something ends: midnight is shown as 24:00. */
export function endsAt(cell: string): string {
  const [hour = '', minute = ''] = clockOf(cell);
  return `${Number(hour) || 24}:${Number(minute) === 0 ? '00' : minute}`;
}

const Traits = class {
  constructor(traits: WarTraits) {
    Object.assign(this, traits);
  }
} as new (
  traits: WarTraits,
) => WarTraits;

/**
 * A kind of war between legions. All of them have the same rules and messages. Whatever differs is asked for here, so that
 * no screen needs to know which war it shows.
 */
export class WarTypeVO extends Traits {
  readonly warType: number;
  /** The war to which the player's teams belong; another one if it shares its teams. */
  readonly teamsOf: number;
  readonly bornCityType = GameConst.WARS_CITY_TYPE_BORN;

  // Sub ids of the red points of a war between servers.
  readonly RED_SCORE_SOLO = 1;
  readonly RED_SCORE_FAMILY = 2;
  readonly RED_DAILY_GIFT = 3;
  readonly RED_CROSSREALM_EQUIP = 4;

  constructor(warType: number) {
    const traits = warTraits(warType);
    super(traits);
    this.warType = warType;
    this.teamsOf = traits.sharesTeamsOf ?? warType;
  }

  // ---- tables ----

  get cityCfg(): ReadonlyMap<number, cfg_wars_city> {
    return this.isCampaign ? warsHooks.trial.cities : (ConfigManager.cfg_wars_cityCache.get(this.warType) ?? none);
  }

  get cityTypeCfg(): ReadonlyMap<number, cfg_wars_city_type> {
    return ConfigManager.cfg_wars_city_typeCache.get(this.warType) ?? none;
  }

  /** What a kind of city brings each hour. */
  get cityRewardCfg(): ReadonlyMap<number, cfg_wars_city_rewards> {
    return ConfigManager.cfg_wars_city_rewardsCache.get(this.warType) ?? none;
  }

  get scoreRewardCfg(): ReadonlyMap<number, cfg_wars_score_reward> {
    return ConfigManager.cfg_wars_score_rewardCache.get(this.warType) ?? none;
  }

  /** A setting of all wars; empty if there is none. */
  getcfgMiscValue(key: string): string {
    return ConfigManager.cfg_wars_misc_configCache.get(key) ?? '';
  }

  /** Whether fights for cities have a time limit. In other wars they last as long as anybody attacks. */
  get hasTimedFights(): boolean {
    return this.isCrossServer || this.isCampaign;
  }

  // ---- days and hours ----

  private get days() {
    return ConfigManager.cfg_wars_timeCache.get(this.warType);
  }

  /** The days of the war, in words. */
  get open_tips(): string {
    return this.days?.open_tips ?? '';
  }

  /** The first day of the week on which the war is fought: 1 for Monday, 7 for Sunday. */
  get start_week(): number {
    return this.days?.start_week ?? 0;
  }

  /** In days. */
  get duration(): number {
    return this.days?.duration ?? 0;
  }

  /** The player's own score from which on he may take the rewards of his legion. */
  get reward_receive_limit(): number {
    return this.days?.reward_receive_limit ?? 0;
  }

  get war_start_time(): string {
    return this.getcfgMiscValue('war_start_time');
  }

  /** When marches begin to cost twice as much: hour and minute. */
  get war_night_time(): string[] {
    return clockOf(this.getcfgMiscValue('war_night_time'));
  }

  /** When the day's places bring their rewards. */
  get war_end_time(): string {
    return this.getcfgMiscValue('war_end_time');
  }

  get war_truce_time(): string {
    return this.getcfgMiscValue('war_truce_time');
  }

  /** The message to players who can't enter the war because servers will be merged soon. */
  get war_merge_close_tip(): string {
    return this.getcfgMiscValue('war_merge_close_tip');
  }

  get war_preview_reward(): string {
    return this.getcfgMiscValue('war_preview_reward');
  }

  /** How many cities of a group there are to be held. */
  mostCitiesOf({ types, most }: CityGroup): number {
    if (most) return Number(this.getcfgMiscValue(most));
    return [...this.cityCfg.values()].filter(({ type }) => types.includes(type)).length;
  }
}

/**
 * The table row of a city. A city that the national war or the war for the throne lacks is looked up in the other one:
 * `map_type` says where it belongs.
 */
export function warCityRow(warType: number, cityId: number): cfg_wars_city | undefined {
  const { isCrossServer, isCampaign } = warTraits(warType);
  if (isCampaign) return warsHooks.trial.cities.get(cityId);
  const own = ConfigManager.cfg_wars_cityCache.get(warType)?.get(cityId);
  if (own || isCrossServer) return own;
  const types = [GameConst.MATCH_TYPE_KING_WAR, GameConst.MATCH_TYPE_WAR];
  const rows = types.map((type) => ConfigManager.cfg_wars_cityCache.get(type)?.get(cityId));
  return rows.find((row) => row !== undefined);
}
