import { request, send } from '#core/net/send';
import { WordFilterUtil } from '#core/util/WordFilterUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilyEtcConst } from './FamilyEtcConst.ts';
import {
  m_family_apply_list_tos,
  m_family_audit_limit_tos,
  m_family_create_tos,
  m_family_flagname_tos,
  m_family_info_tos,
  m_family_join_tos,
  m_family_list_tos,
  m_family_logs_tos,
  m_family_members_tos,
  m_family_operate_tos,
  m_family_ranking_list_tos,
  m_family_rename_tos,
  m_family_reply_join_tos,
  m_family_self_tos,
  m_family_set_owner_tos,
  m_family_set_title_tos,
  m_family_transfer_join_tos,
  m_family_update_notice_tos,
  m_family_uplevel_tos,
  m_war_family_view_tos,
} from './familyMessages.ts';

/** Whether a text has no forbidden word. If it has one, the player is told. */
function isClean(text: string, complaint: string): boolean {
  const hasShield = WordFilterUtil.hasShield(text);
  if (hasShield) TipsUtil.showTips(complaint);
  return !hasShield;
}

/** Requests about legions. A text that the server would refuse isn't sent, and the player is told why. */
export class FamilyRequests {
  static readonly OP_TYPE_LEAVE = 1;
  static readonly OP_TYPE_FIRE = 2;
  static readonly OP_TYPE_IMPEACH = 3;
  static readonly OP_TYPE_SEND_INVITE = 4;
  /** Never sent: the server announces by it that a legion was dissolved. */
  static readonly OP_TYPE_DISMISS = 5;

  static readonly NOTICE_DECLARATION = 1;
  /** Sent to all members as a letter, with a title. */
  static readonly NOTICE_WAR_ORDER = 2;

  // ---- texts ----

  checkFamilyNameLength({ length }: string, isShowTip = true): boolean {
    const shortest = FamilyEtcConst.getFaimlyNameLengthMinLimit();
    const isShort = length < shortest;
    const fits = !isShort && length < FamilyEtcConst.getFaimlyNameLengthMaxLimit();
    if (!fits && isShowTip) TipsUtil.showTips(isShort ? `军团名称字符少于${shortest}个！` : '军团名称超出字符限制！');
    return fits;
  }

  /** The flags of legions bear one Chinese character. This takes away what can't stand there. */
  static flagCharacters(text: string): string {
    return text.replace(/[^\u4e00-\u9fa5]/g, '');
  }

  checkFamilyFlagName(flag: string): boolean {
    const fits = flag.length === 1 && FamilyRequests.flagCharacters(flag) === flag;
    if (!fits) TipsUtil.showTips(flag === '' ? '请输入军团旗号' : '旗号只能输入一个汉字');
    return fits;
  }

  checkFamilyNoticeLength(text: string, isShowTip = true): boolean {
    const fits = text.length < FamilyEtcConst.getFamilyPublicNoticeLength();
    if (!fits && isShowTip) TipsUtil.showTips('军团宣言字数超出限制！');
    return fits;
  }

  private checkName(name: string): boolean {
    return this.checkFamilyNameLength(name) && isClean(name, '军团名称含有敏感字符！');
  }

  // ---- the player and legions ----

  readonly m_family_list_tos = request(m_family_list_tos);

  /** Asks for the record of another legion. */
  readonly m_family_info_tos = request(m_family_info_tos, 'family_id');

  m_family_create_tos(
    name: string,
    flag_name: string,
    declaration: string,
    is_audit: boolean,
    level_limit: number,
    power_limit: number,
  ): void {
    const family_name = name.trim();
    const notice = declaration.trim();
    if (!this.checkName(family_name) || !this.checkFamilyFlagName(flag_name)) return;
    if (!this.checkFamilyNoticeLength(notice)) return;
    if (notice === '') TipsUtil.showTips('请输入军团公告！');
    else if (isClean(notice, '军团公告含有敏感字符！')) {
      send(new m_family_create_tos({ family_name, flag_name, notice, is_audit, level_limit, power_limit }));
    }
  }

  /** Joins a legion, or applies for it if its leaders want to be asked. */
  m_family_request_tos(family_id: number): void {
    this.join(new m_family_join_tos({ family_id }));
  }

  /** Goes straight from the player's legion to another one. */
  m_family_transfer_join_tos(family_id: number, is_cross_war = false): void {
    this.join(new m_family_transfer_join_tos({ family_id, is_cross_war }));
  }

  private join(wish: m_family_join_tos | m_family_transfer_join_tos): void {
    send(wish);
    // The request may fail, as the legion is full or has new conditions: the list shows it.
    this.m_family_list_tos();
  }

  // ---- the player's legion ----

  readonly m_family_self_tos = request(m_family_self_tos);
  readonly m_family_members_tos = request(m_family_members_tos);
  readonly m_family_logs_tos = request(m_family_logs_tos);
  readonly m_family_ranking_list_tos = request(m_family_ranking_list_tos, 'rank_key');
  readonly m_war_family_view_tos = request(m_war_family_view_tos);
  readonly m_family_uplevel_tos = request(m_family_uplevel_tos);

  // These answer whether the text was sent, so that a refused one stays in its form.

  m_family_rename_tos(name: string): boolean {
    const family_name = name.trim();
    return this.checkName(family_name) && send(new m_family_rename_tos({ family_name }));
  }

  m_family_flagname_tos(flag_name: string): boolean {
    return this.checkFamilyFlagName(flag_name) && send(new m_family_flagname_tos({ flag_name }));
  }

  /** `op_type` is `NOTICE_DECLARATION` or `NOTICE_WAR_ORDER`. */
  m_family_update_notice_tos(op_type: number, text: string, title = ''): boolean {
    const content = text.trim();
    if (!this.checkFamilyNoticeLength(content) || !isClean(content, '含有敏感字符！')) return false;
    return send(new m_family_update_notice_tos({ op_type, content, title }));
  }

  readonly m_family_audit_limit_tos = request(m_family_audit_limit_tos, 'is_audit', 'level_limit', 'power_limit');

  // ---- applicants; 0 stands for all of them ----

  readonly m_family_apply_list_tos = request(m_family_apply_list_tos);

  m_family_agree_f_tos(target_role_id: number): void {
    this.answerApplicant(1, target_role_id);
  }

  m_family_refuse_f_tos(target_role_id: number): void {
    this.answerApplicant(2, target_role_id);
  }

  private answerApplicant(reply_type: number, target_role_id: number): void {
    send(new m_family_reply_join_tos({ reply_type, target_role_id }));
    // Ask for the list again: another leader or legion may have been faster, and the server then answers nothing else.
    this.m_family_apply_list_tos();
  }

  // ---- members ----

  readonly m_family_set_title_tos = request(m_family_set_title_tos, 'role_id', 'title');
  readonly m_family_set_owner_tos = request(m_family_set_owner_tos, 'role_id');

  m_family_fire_tos(roleId: number): void {
    this.doFamilyOperate(FamilyRequests.OP_TYPE_FIRE, roleId);
  }

  m_family_leave_tos(): void {
    this.doFamilyOperate(FamilyRequests.OP_TYPE_LEAVE);
  }

  m_family_impeach_tos(roleId: number): void {
    this.doFamilyOperate(FamilyRequests.OP_TYPE_IMPEACH, roleId);
  }

  /** Calls for recruits in the chat. */
  m_family_send_invite_tos(): boolean {
    return this.doFamilyOperate(FamilyRequests.OP_TYPE_SEND_INVITE);
  }

  private doFamilyOperate(op_type: number, target_id = 0): boolean {
    return send(new m_family_operate_tos({ op_type, target_id }));
  }
}
