import { ConfigManager } from '#core/config/ConfigManager';
import { numbersFrom } from '#core/config/cells';
import { XmlFormatVo } from '#core/config/XmlFormatVo';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { DispatchManager } from '#core/DispatchManager';
import type { p_family_info, p_family_member, p_kv } from '#core/net/sharedRecords';
import { answerAnew } from '#core/owed';
import { forget, perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { engine } from '#engine/Engine';
import { rankHooks } from '#modules/people/rank/rankHooks';
import { legionHooks } from '#modules/people/role/legionHooks';
import { m_role_family_change_toc } from '#modules/people/role/roleMessages';
import { SocketCommand } from '#modules/SocketCommand';
import { DataCenter } from '#modules/start/login/DataCenter';
import { roleHooks } from '#modules/start/login/roleHooks';
import { TodayTipSetting } from '#modules/start/setting/TodayTipSetting';
import { HtmlLinkHandler } from '#ui/controls/HtmlLinkHandler';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { FamilyMemberItemVO, titleName } from './FamilyMemberItemVO.ts';
import { FamilyRequests } from './FamilyRequests.ts';
import type { m_war_family_view_toc, p_family_log, p_family_request, p_family_summary } from './familyMessages.ts';

const lowLevel = 28;

/** The player's legion, and what the server has told of the others. */
export class FamilyDataCenter extends FamilyRequests {
  static readonly news = [
    ModuleCommand.UPDATE_FAMILY_INFO,
    ModuleCommand.UPDATE_FAMILY_MEMBER,
    ModuleCommand.INFO_FAMILY_LIST,
    ModuleCommand.INFO_FAMILY_APPLY_LIST,
    ModuleCommand.UPDATE_FAMILY_LOG_DIALOG,
    ModuleCommand.UPDATE_WAR_FAMILY_INFO,
  ];

  static get instance(): FamilyDataCenter {
    return perRole(FamilyDataCenter);
  }

  // Parts of the legion: sub ids in links, opening rules and red points.
  static readonly SUB_ID_FAMILY_HALL = 1;
  static readonly SUB_ID_FAMILY_MISSION = 2;
  static readonly SUB_ID_FAMILY_SHOP = 3;
  static readonly SUB_ID_FAMILY_COPY = 4;
  static readonly SUB_ID_FAMILY_TRIAL = 5;
  static readonly SUB_ID_FAMILY_CAST = 6;
  static readonly SUB_ID_FAMILY_FIGHT = 7;
  static readonly SUB_ID_FAMILY_PALACE = 8;
  static readonly SUB_ID_FAMILY_REDPACK = 9;
  static readonly SUB_ID_SEND_GIFT = 10;
  static readonly SUB_ID_FAMILY_ACTIVITY = 11;
  static readonly SUB_ID_FAMILY_SKY_STAR = 12;

  // Titles of members, from the lowest to the highest.
  static readonly FAMILY_TITLE_CHEN_YUAN = 0;
  static readonly FAMILY_TITLE_ELITE = 7;
  static readonly FAMILY_TITLE_SEC_OWNER = 8;
  static readonly FAMILY_TITLE_OWNER = 9;

  /** Setting that remembers whether a leader has been told of weak members today. */
  static readonly FAMILY_TIPS_LOW = 'family_tips_low';

  private _familyInfo: p_family_info | null = null;
  /** Wraps the members of `familyInfo`, in their order. */
  memberList: FamilyMemberItemVO[] = [];
  familyList: p_family_summary[] | null = null;
  /** Legions that the player has applied to. */
  private requestedIds: number[] = [];
  private applicants: FamilyMemberItemVO[] = [];
  /** The latest first; null until the server has told. */
  logsList: readonly p_family_log[] | null = null;
  /** How the legion stands in the national war; null until the server has told. */
  warView: m_war_family_view_toc | null = null;
  /** What the legion's rewards have added to its attributes, until it was shown. */
  attrChanges: p_kv[] = [];

  /** How often the player has left a legion, which decides how soon he may join another one. */
  quit_family_times = 0;
  /** How often the player has gone straight from one legion to another today. */
  family_transfer_count = 0;
  is_robot_family = false;
  /** Hours for which the leader must have been away before members may impeach him. */
  impeach_hour = 48;

  /** Forgets the legion, as the player has none any more. */
  static reset(): void {
    FamilyDataCenter.instance.familyInfo = null;
    forget(FamilyDataCenter);
  }

  /** Null without a legion. */
  get familyInfo(): p_family_info | null {
    return this._familyInfo;
  }

  set familyInfo(value: p_family_info | null) {
    this._familyInfo = value;
    DataCenter.family_info = value;
    if (value) this.updateMemberList(value.members);
    else this.memberList = [];
  }

  // ---- all legions ----

  getFamilyInfoByFamilyId(familyId: number): p_family_summary | null {
    return this.familyList?.find(({ family_id }) => family_id === familyId) ?? null;
  }

  /** Keeps the legions to which the player has applied: a list replaces them, a single id is added. */
  setFamilyIds(ids: number | number[]): void {
    this.requestedIds = typeof ids === 'number' ? [...this.requestedIds, ids] : ids;
  }

  isSelfApplyFamilyId(familyId: number): boolean {
    return this.requestedIds.includes(familyId);
  }

  // ---- titles ----

  static readonly getTitleName = titleName;

  /** Above 0 when the first title is the higher one. */
  static compareFamilyTitle(title: number, other: number): number {
    return title - other;
  }

  getMemberTitleName(roleId: number): string {
    return FamilyDataCenter.getTitleName(this.titleOf(roleId));
  }

  get myFamilyTitle(): number {
    return this.titleOf(roleState.myRoleID);
  }

  get isOwner(): boolean {
    return this.myFamilyTitle === FamilyDataCenter.FAMILY_TITLE_OWNER;
  }

  /** Whether the player is the legion's leader or a deputy. */
  get isSecOwner(): boolean {
    return this.myFamilyTitle >= FamilyDataCenter.FAMILY_TITLE_SEC_OWNER;
  }

  private titleOf(roleId: number): number {
    return this.rowOf(roleId)?.family_title ?? FamilyDataCenter.FAMILY_TITLE_CHEN_YUAN;
  }

  // ---- members ----

  private rowOf(roleId: number): FamilyMemberItemVO | undefined {
    return this.memberList.find(({ role_id }) => role_id === roleId);
  }

  /** Members who can be given a post: all but the leader. */
  get candidates(): FamilyMemberItemVO[] {
    return this.memberList.filter(({ family_title }) => family_title !== FamilyDataCenter.FAMILY_TITLE_OWNER);
  }

  /** An empty list says nothing about the members. */
  updateMemberList(members: p_family_member[]): void {
    if (!this._familyInfo || members.length === 0) return;
    this._familyInfo.members = members;
    this._familyInfo.cur_members = members.length;
    this.memberList = members.map((member) => new FamilyMemberItemVO(FamilyMemberItemVO.TYPE_MEMBER, member));
  }

  /** Takes what changes from day to day; title, join time and activity stay as they were. */
  updateMember(member: p_family_member): void {
    if (!this._familyInfo) return;
    const known = this.rowOf(member.role_id)?.member;
    if (!known) {
      this._familyInfo.members.push(member);
      this._familyInfo.cur_members++;
      this.memberList.push(new FamilyMemberItemVO(FamilyMemberItemVO.TYPE_MEMBER, member));
      return;
    }
    const { family_title, join_time, login_time, prefix, family_active, today_active, qq_vip } = known;
    Object.assign(known, member, { family_title, join_time, login_time, prefix, family_active, today_active, qq_vip });
  }

  /** Returns whether the role was a member. */
  removeMemberByID(roleId: number): boolean {
    const info = this._familyInfo;
    if (!info || !this.rowOf(roleId)) return false;
    this.memberList = this.memberList.filter(({ role_id }) => role_id !== roleId);
    info.members = info.members.filter(({ role_id }) => role_id !== roleId);
    info.cur_members = Math.max(0, info.cur_members - 1);
    return true;
  }

  updateMemberTitle(roleId: number, title: number): void {
    const member = this.rowOf(roleId)?.member;
    if (member) member.family_title = title;
  }

  /** Order of the members: by title, then those of a low level, then as `sortMember2`. */
  sortMember(one: FamilyMemberItemVO, other: FamilyMemberItemVO): number {
    return (
      FamilyDataCenter.compareFamilyTitle(other.family_title, one.family_title) ||
      Number(this.isshowLow(other.role_level)) - Number(this.isshowLow(one.role_level)) ||
      (one.member && other.member ? this.sortMember2(one.member, other.member) : 0)
    );
  }

  /** Members who are online come first, by the time of their login; then those who left last. */
  sortMember2(one: p_family_member, other: p_family_member): number {
    if (one.is_online !== other.is_online) return one.is_online ? -1 : 1;
    return one.is_online ? one.login_time - other.login_time : other.last_offline_time - one.last_offline_time;
  }

  /** Whether a member's level is low, and leaders should help him. Never on the server's first day. */
  isshowLow(level: number): boolean {
    return roleState.serverOpenedDay > 1 && level < lowLevel;
  }

  /** 1 when a leader should be told today that some members are weak. */
  getLvLow(): number {
    const hasLow = this.isSecOwner && this.memberList.some(({ role_level }) => this.isshowLow(role_level));
    return hasLow && TodayTipSetting.checkTodayTip(FamilyDataCenter.FAMILY_TIPS_LOW) ? 1 : 0;
  }

  // ---- applicants ----

  /** Only leaders get the list. */
  askForApplicants(): void {
    if (this.isSecOwner) this.m_family_apply_list_tos();
  }

  getApplyList(): readonly FamilyMemberItemVO[] {
    return this.applicants;
  }

  set applyList(requests: readonly p_family_request[] | null) {
    const { TYPE_APPLY } = FamilyMemberItemVO;
    this.applicants = (requests ?? []).map(({ profile }) => new FamilyMemberItemVO(TYPE_APPLY, profile));
  }

  removeApplyRoleByID(roleId: number): boolean {
    const { length } = this.applicants;
    this.applicants = this.applicants.filter(({ role_id }) => role_id !== roleId);
    return this.applicants.length < length;
  }

  // ---- red points: only leaders have any ----

  getApplyRedPointNum(): number {
    return this.isSecOwner ? this.applicants.length : 0;
  }

  checkApplyRedPoint(): void {
    const waiting = this.getApplyRedPointNum() + this.getLvLow();
    RedPointMgr.ins.SetRedData(PanelEventConstants.FAMILY, FamilyDataCenter.SUB_ID_FAMILY_HALL, waiting);
  }

  /** The legion may rise to its next level. */
  checkLevelUpRedPoint(): boolean {
    const info = this._familyInfo;
    const row = ConfigManager.cfg_familyCache.get(info?.level ?? 0);
    if (!info || !row || !this.isSecOwner) return false;
    return info.exp >= row.exp_limit && info.total_contrib >= row.contrib_limit;
  }

  // ---- log ----

  /** `type` 0 replaces the log; else the entries go in front. */
  setLogsList(type: number, logs: p_family_log[]): void {
    this.logsList = type === 0 ? logs : [...logs, ...(this.logsList ?? [])];
  }

  // ---- how many cities of each kind a legion of some level may hold ----

  getCityMaxNumByCfg(row: ConfigManager.cfg_family | undefined): number[] {
    return numbersFrom(1, 3).map((type) => this.cityMaxNum(row?.[`war_city_${type}`]));
  }

  /** As `getCityMaxNumByCfg`, for the types of cities in wars between servers (4 to 8). */
  getCrossCityMaxNumByCfg(row: ConfigManager.cfg_family | undefined): number[] {
    return numbersFrom(4, 8).map((type) => this.cityMaxNum(row?.[`across_war_city_${type}`]));
  }

  cityMaxNum(cell = ''): number {
    return Number(XmlFormatVo.GetVo(cell).vlaue1 ?? 0);
  }
}

rankHooks.liveValues.set(RankKeys.RANK_KEY_FAMILY_POWER, () => FamilyDataCenter.instance.familyInfo?.power ?? 0);
HtmlLinkHandler.kinds.set('join_family', ([id]) => {
  if (Number(id) > 0) FamilyDataCenter.instance.m_family_request_tos(Number(id));
});
legionHooks.getTitleName = FamilyDataCenter.getTitleName;
answerAnew(legionHooks, 'own', () => FamilyDataCenter.instance);
roleHooks.onLegion = (legion) => {
  const { instance: own } = FamilyDataCenter;
  const { family_id, family_name } = legion;
  if (DataCenter.roleChoseInfo === null || family_id === (own.familyInfo?.family_id ?? 0)) {
    own.familyInfo = legion;
    return;
  }
  // The change of legion happened while the line was cut, and its message was lost: raise it now.
  const change = new m_role_family_change_toc({ family_id, family_name });
  engine.later.queue(DispatchManager, DispatchManager.dispatchEvent, [SocketCommand.ROLE_FAMILY_CHANGE, change]);
};
