import type { cfg_wars_city } from '#core/config/tables/war';
import { GameConst } from '#core/constants/GameConst';
import { DataCenter } from '#modules/start/login/DataCenter';
import { WarCodes } from './WarCodes.ts';
import type { WarState } from './WarState.ts';
import { warsHooks } from './warsHooks.ts';
import type { p_war_city_sm } from './warsMessages.ts';

const statusNames: Readonly<Record<number, string>> = {
  [WarCodes.CITY_STATUS_WAR]: '城战中',
  [WarCodes.CITY_STATUS_AVOID_WAR]: '免战中',
  [WarCodes.CITY_STATUS_XUAN_WAR]: '集结中',
};

/** A city of a war: what the server last said of it, and whose it is. */
export class WarCityVO {
  cityInfo: p_war_city_sm;
  /** None for a city that the tables don't know. */
  readonly cfgCity: cfg_wars_city | undefined;
  /** Whether the player's legion has won the city with the latest record. */
  isWon = false;
  /** Whether the player's legion has lost the city with the latest record. */
  isLost = false;
  private readonly war: WarState;

  constructor(cityInfo: p_war_city_sm, war: WarState) {
    this.cityInfo = cityInfo;
    this.war = war;
    this.cfgCity = war.type.cityCfg.get(cityInfo.city_id);
  }

  /** Takes a newer record from the server. */
  take(cityInfo: p_war_city_sm): void {
    const wasOurs = this.isMyFamily;
    this.cityInfo = cityInfo;
    this.isWon = this.isMyFamily && !wasOurs;
    this.isLost = wasOurs && !this.isMyFamily;
  }

  get city_id(): number {
    return this.cityInfo.city_id;
  }

  get war_type(): number {
    return this.war.type.warType;
  }

  /** In a campaign a taken city brings its reward once, not every hour. */
  get isOfCampaign(): boolean {
    return this.war.type.isCampaign;
  }

  get status(): number {
    return this.cityInfo.status;
  }

  get statusName(): string {
    return statusNames[this.status] ?? '和平';
  }

  /** A gate that is broken for good. */
  get isBroken(): boolean {
    return this.war_type === GameConst.MATCH_TYPE_KING_WAR && warsHooks.kingWar.lose_door_list.includes(this.city_id);
  }

  get is_focus(): boolean {
    return this.cityInfo.is_focus;
  }

  get auto_give_up_time(): number {
    return this.cityInfo.auto_give_up_time;
  }

  // ---- its legion ----

  /** The id of the legion that holds the city. Its home always belongs to the player's legion, whatever the record says. */
  get owner_id(): number {
    return this.city_id === this.war.bornCityId ? DataCenter.myFamilyId : this.cityInfo.owner_id || this.campOwner;
  }

  /** The legion that began in this camp, as records name none. In the national war several share one: nobody's. */
  private get campOwner(): number {
    const isShared = this.war_type === GameConst.MATCH_TYPE_WAR;
    return this.isBorn && !isShared ? (this.war.bornIn(this.city_id)[0] ?? 0) : 0;
  }

  get isMyFamily(): boolean {
    return this.owner_id !== 0 && this.owner_id === DataCenter.myFamilyId;
  }

  /** Whether the city is on the player's side: in a war against the land itself, those of all legions are. */
  get isOurs(): boolean {
    return this.isMyFamily || (this.war.type.isPvE && this.cityInfo.owner_id > 0);
  }

  /** Whether legions begin here. */
  get isBorn(): boolean {
    return this.cfgCity?.type === GameConst.WARS_CITY_TYPE_BORN;
  }

  get ownerName(): string {
    return this.war.families.get(this.owner_id)?.family_name ?? '';
  }

  get flag_name(): string {
    return this.war.families.get(this.owner_id)?.flag_name ?? '';
  }
}
