import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import type { p_family_info } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { changesWith } from '#core/reading';
import { provideRoleState } from '#core/roleState';
import { DateUtil, secondsPerDay } from '#core/util/DateUtil';
import { storage } from '#engine/io/Storage';
import type { LoginRecord } from './LoginRecord.ts';
import type { m_login_chose_toc, p_role, p_role_attr } from './loginMessages.ts';
import { lastLoginKey, lastNoticeKey } from './loginStorage.ts';
import { roleHooks } from './roleHooks.ts';

const gameMaster = 98;
/** The day counts on a little before midnight, so that a message of the new day finds it there. */
const earlySeconds = 4;
/**
 * How far the last known time of the server may lie before midnight when a new day begins: pages that are hidden or
 * asleep hear of the time late.
 */
const slowestClockSeconds = 43_200;

class Government {
  maxTravelScore = 0;
}

/** The logged-in account, its role and the server's time, for anyone who asks. */
export class DataCenter {
  static readonly secondsPerDay = secondsPerDay;
  static readonly NATION_ALL = 0;
  static readonly NATION_WEI = 1;
  static readonly NATION_SHU = 2;
  static readonly NATION_WU = 3;
  static readonly NATION_QUN = 4;

  private static _instance: DataCenter | null = null;

  /** The page's other script and the platforms find the role by a global name. */
  static get instance(): DataCenter {
    if (!DataCenter._instance) {
      DataCenter._instance = new DataCenter();
      Object.assign(globalThis, { BundleDataCenter: DataCenter });
    }
    return DataCenter._instance;
  }

  // ---- an announced merge of servers, in seconds; 0 for none ----

  mergeTime = 0;
  mergeOverTime = 0;

  /** What goes out before any other request of a role that has just come. */
  priorityTos(): void {
    roleHooks.requestFirst();
  }

  // ---- login ----

  static loginaccount = '';
  static loginserverid = 0;
  static curLoginInfo: LoginRecord | null = null;

  static get lastLoginInfo(): LoginRecord | null {
    return storage.getJSON(lastLoginKey) as LoginRecord | null;
  }

  static set lastLoginInfo(value: LoginRecord | null) {
    storage.setJSON(lastLoginKey, value);
    DataCenter.curLoginInfo = value;
  }

  static get lastNoticeInfo(): unknown {
    return storage.getJSON(lastNoticeKey);
  }

  static set lastNoticeInfo(value: unknown) {
    storage.setJSON(lastNoticeKey, value);
  }

  // ---- the role ----

  private static _user: p_role | null = null;

  /** Null until the server lets a role in; replaced whole at each login. */
  static get user(): p_role | null {
    return DataCenter._user;
  }

  static set user(value: p_role | null) {
    const before = DataCenter._user;
    DataCenter._user = value;
    if (!value) return;
    GlobalConfig.updateRechargeStatus(value.attr.vip_level);
    roleHooks.onRole(value, before);
  }

  /** The role, for code that runs after the login only. */
  private static get role(): p_role {
    if (!DataCenter._user) throw new Error('Nobody is logged in yet');
    return DataCenter._user;
  }

  private static get amounts(): p_role_attr | null {
    changesWith(ModuleCommand.ROLE_ATTR_CHANGE);
    return DataCenter._user?.attr ?? null;
  }

  static get myRoleID(): number {
    return DataCenter._user?.base.role_id ?? 0;
  }

  /** 1 male, 2 female. */
  static get sex(): number {
    return DataCenter.role.base.sex;
  }

  static get myAccountName(): string {
    return DataCenter.role.base.account_name;
  }

  static get IsGM(): boolean {
    return DataCenter._user?.base.account_type === gameMaster;
  }

  static get myRoleName(): string {
    changesWith(ModuleCommand.ATTR_CHANGE_NAME);
    return DataCenter._user?.base.role_name ?? '';
  }

  static set myRoleName(value: string) {
    DataCenter.role.base.role_name = value;
  }

  static get myHead(): number {
    changesWith(ModuleCommand.UPDATE_ROLE_HEAD);
    return DataCenter._user?.base.head ?? 0;
  }

  static set myHead(value: number) {
    DataCenter.role.base.head = value;
  }

  static get myHeadFrame(): number {
    changesWith(ModuleCommand.UPDATE_ROLE_HEAD_FRAME);
    return DataCenter._user?.base.head_frame ?? 0;
  }

  static set myHeadFrame(value: number) {
    DataCenter.role.base.head_frame = value;
  }

  static get myChatSkinId(): number {
    changesWith(ModuleCommand.UPDATE_ROLE_CHAT_SKIN);
    return DataCenter._user?.base.chat_bubble ?? 0;
  }

  static set myChatSkinId(value: number) {
    DataCenter.role.base.chat_bubble = value;
  }

  static get myappearance(): number {
    changesWith(ModuleCommand.UPDATE_ROLE_SHOW);
    return DataCenter._user?.base.appearance ?? 0;
  }

  static set myappearance(value: number) {
    DataCenter.role.base.appearance = value;
  }

  /** The title that the role wears. */
  static get title(): p_role['base']['title'] | undefined {
    changesWith(ModuleCommand.UPDATE_TITLE_VIEW);
    return DataCenter._user?.base.title;
  }

  static get myFamilyId(): number {
    changesWith(ModuleCommand.UPDATE_FAMILY_INFO);
    return DataCenter._user?.base.family_id ?? 0;
  }

  static get myFamilyName(): string {
    changesWith(ModuleCommand.UPDATE_FAMILY_INFO);
    return DataCenter._user?.base.family_name ?? '';
  }

  static set family_info(value: Pick<p_family_info, 'family_id' | 'family_name'> | null) {
    if (!DataCenter._user) return;
    DataCenter._user.base.family_id = value?.family_id ?? 0;
    DataCenter._user.base.family_name = value?.family_name ?? '';
  }

  /** The server where the role was made. */
  static get orginserverid(): number {
    return DataCenter._user?.base.server_id ?? 0;
  }

  static get myLevel(): number {
    changesWith(ModuleCommand.LEVEL_UP);
    return DataCenter._user?.attr.level ?? 1;
  }

  static setMyLevel(level: number, exp: number, nextExp: number): void {
    Object.assign(DataCenter.role.attr, { level, exp, next_level_exp: nextExp });
  }

  static get exp(): number {
    return DataCenter.amounts?.exp ?? 0;
  }

  static get nextExp(): number {
    return DataCenter.amounts?.next_level_exp ?? 0;
  }

  static get vipLevel(): number {
    changesWith(ModuleCommand.ATTR_CHANGE_VIP_LEVEL);
    return DataCenter._user?.attr.vip_level ?? 0;
  }

  static get myPaymoney(): number {
    return DataCenter.amounts?.pay_money ?? 0;
  }

  static get mySilver(): number {
    return DataCenter.amounts?.silver ?? 0;
  }

  static get myGold(): number {
    return DataCenter.amounts?.gold ?? 0;
  }

  static get myPower(): number {
    return DataCenter.amounts?.power ?? 0;
  }

  static get myPrestige(): number {
    return DataCenter.amounts?.prestige ?? 0;
  }

  static get myHonor(): number {
    return DataCenter.amounts?.honor ?? 0;
  }

  static get ride_score(): number {
    return DataCenter.amounts?.ride_score ?? 0;
  }

  static get forage(): number {
    return DataCenter.amounts?.forage ?? 0;
  }

  static get equips_jinglian(): number {
    return DataCenter.amounts?.equips_jinglian ?? 0;
  }

  static get myTravelScore(): number {
    return DataCenter.amounts?.travel_score ?? 0;
  }

  /** The title that its power has earned the role. */
  static get prefix(): number {
    return DataCenter.amounts?.prefix ?? 0;
  }

  static get create_vip_status(): number {
    return DataCenter._user?.ext.create_vip_status ?? 0;
  }

  static set create_vip_status(value: number) {
    DataCenter.role.ext.create_vip_status = value;
  }

  static get last_offline_time(): number {
    return DataCenter._user?.login.last_offline_time ?? 0;
  }

  static get qqvip(): number {
    return roleHooks.qqvip();
  }

  static get isking_family(): boolean {
    const king = roleHooks.kingFamilyId();
    return king > 0 && king === DataCenter.myFamilyId;
  }

  static getValueByFieldName(field: string): number {
    changesWith(ModuleCommand.ROLE_ATTR_CHANGE);
    return roleHooks.valueOf(field);
  }

  static getIsActive(profileType: number, id: number): boolean {
    return roleHooks.isActive(profileType, id);
  }

  /** The player's age, as the platform reported it; 0 for unknown. */
  static age = 0;
  static world_level = 0;

  /** The highest `myTravelScore` that the role can have; 0 until the server has told it. */
  static get maxTravelScore(): number {
    return perRole(Government).maxTravelScore;
  }

  static set maxTravelScore(value: number) {
    perRole(Government).maxTravelScore = value;
  }

  // ---- the server ----

  private static _roleChoseInfo: m_login_chose_toc | null = null;
  private static openedDay = 0;
  private static originalDay = 0;

  static serverTimeSeconds = 0;
  /** The id of the server where the role plays now. */
  static serveridOnServer = 0;
  static server_key = 0;

  static get serverTime(): number {
    return DataCenter.serverTimeSeconds * 1000;
  }

  static get roleChoseInfo(): m_login_chose_toc | null {
    return DataCenter._roleChoseInfo;
  }

  static set roleChoseInfo(value: m_login_chose_toc | null) {
    DataCenter._roleChoseInfo = value;
    DataCenter.clearOpenedDays();
    if (value) DataCenter.serverTimeSeconds = value.server_time;
  }

  /** Whether a key belongs to this server: keys carry the server's id and more. */
  static equalsServer(key: number): boolean {
    return key % 100_000 === DataCenter.serveridOnServer;
  }

  static get openedTime(): number {
    return DataCenter._roleChoseInfo?.opened_time ?? 0;
  }

  static get originalOpenedTime(): number {
    return DataCenter._roleChoseInfo?.original_opened_time ?? 0;
  }

  /**
   * Begins a new day, as the server says. The server's clock, as it was last heard, may still stand before midnight.
   */
  static beginDay(): void {
    const midnight = DateUtil.GetTodaySecondsTime('24:00:00');
    if (midnight - DataCenter.serverTimeSeconds <= slowestClockSeconds) DataCenter.serverTimeSeconds = midnight;
    DataCenter.clearOpenedDays();
  }

  /** Lets the next question count the days anew. Midnight alone changes nothing. */
  static clearOpenedDays(): void {
    DataCenter.openedDay = 0;
    DataCenter.originalDay = 0;
  }

  /** The day since the opening of the server where the role plays, from 1. */
  static get serverOpenedDay(): number {
    changesWith(ModuleCommand.CHANGE_DAY);
    DataCenter.openedDay ||= dayNumber(DataCenter.openedTime);
    return DataCenter.openedDay;
  }

  /** The day since the opening of the role's first server, from 1. */
  static get originalOpenedDay(): number {
    changesWith(ModuleCommand.CHANGE_DAY);
    DataCenter.originalDay ||= dayNumber(DataCenter.originalOpenedTime);
    return DataCenter.originalDay;
  }

  static get roleCreateDay(): number {
    changesWith(ModuleCommand.CHANGE_DAY);
    return DataCenter._user ? dayNumber(DataCenter._user.base.create_time) : 0;
  }

  static reset(): void {
    DataCenter._user = null;
    DataCenter.roleChoseInfo = null;
  }
}

function dayNumber(since: number): number {
  const today = DateUtil.getDateStartTime(DataCenter.serverTimeSeconds + earlySeconds);
  // Rounded: between winter and summer time an hour is missing.
  return Math.max(1, 1 + Math.round((today - DateUtil.getDateStartTime(since)) / secondsPerDay));
}

provideRoleState(DataCenter);
