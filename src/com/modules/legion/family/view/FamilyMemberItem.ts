/*
 * Draws one row for a member or an applicant and sends what its buttons ask for through
 * FamilyDataCenter. UpdateItem keeps the entry, puts the parts into one of two layouts, and lets
 * showMember add what only an entry with a member record has. The click handlers read the kept
 * entry at the moment of the click, so they act on the person drawn last. Managing is not done
 * here: the row dispatches an event with its entry and the button's position.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_family_member } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { secondsPerHour } from '#core/util/DateUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { StringUtil } from '#core/util/StringUtil';
import { middleOf } from '#engine/display/middleOf';
import { openInfoOf } from '#modules/people/role/openInfoOf';
import { presenceOf } from '#modules/people/role/presence';
import { QQConst } from '#modules/rewards/qqGame/QQConst';
import { FamilyMemberItemUI } from '#res/family/FamilyMemberItemUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';
import type { FamilyMemberItemVO } from '../FamilyMemberItemVO.ts';

const { FAMILY_TITLE_OWNER } = FamilyDataCenter;
/** Where the button stands in the row, with and without a note below it. */
const manageTop = { usual: 62, aboveNote: 42 };

/** A member, or one who wants to be. */
export class FamilyMemberItem extends FamilyMemberItemUI {
  /**
   * Null until the first UpdateItem. The handlers that use `!` rely on a row having been drawn
   * before a click.
   */
  private vo!: FamilyMemberItemVO | null;

  protected override initData(): void {
    this.vo = null;
  }

  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.nameTxt, 22, null, 0);
    UIHTMLDiv.SetUIHTMLDiv(this.descTxt, 20, null, 5);
  }

  protected override addClick(): void {
    const legion = () => FamilyDataCenter.instance;
    this.addOnClick(this, this.head, () => openInfoOf(this.vo?.role_id));
    this.addOnClick(this, this.btnManage, this.manage);
    this.addOnClick(this, this.btnImpeach, this.askToImpeach);
    this.addOnClick(this, this.btnAgree, () => legion().m_family_agree_f_tos(this.vo!.role_id));
    this.addOnClick(this, this.btnReject, () => legion().m_family_refuse_f_tos(this.vo!.role_id));
  }

  private askToImpeach(): void {
    const { role_id, role_name } = this.vo!;
    const impeach = () => FamilyDataCenter.instance.m_family_impeach_tos(role_id);
    TipsUtil.showDialog(this, `是否弹劾军团长${HtmlUtil.escape(role_name)}？`, '提示', impeach);
  }

  private manage(): void {
    this.dispatchEvent(ModuleCommand.OPEN_FAMILY_MANAGER_VIEW, { pos: middleOf(this.btnManage), vo: this.vo! });
  }

  UpdateItem({ data: vo }: UIListItemData<FamilyMemberItemVO>): void {
    this.vo = vo;
    this.head.UpdateRoleInfo(vo.head, vo.head_frame, vo.role_level, vo.vip_level);
    const badges = QQConst.getQQBlueHtml(vo.qq_vip) + HtmlUtil.getPrefixHtml(vo.prefix);
    // The badges are markup and go in as they are, while the name is escaped so that a `<` in it
    // shows as a character. The space is added only if there is a badge.
    this.nameTxt.innerHTML = `${badges && `${badges}&nbsp;`}${HtmlUtil.escape(vo.role_name)}`;
    const { member } = vo;
    // A member's description has three lines and an applicant's only one, so a member's texts
    // start higher.
    this.nameTxt.top = member ? 14 : 36;
    this.descTxt.top = member ? 46 : 70;
    this.btnAgree.visible = this.btnReject.visible = !member;
    for (const part of [this.titleImg, this.stateTxt, this.btnManage]) part.visible = member !== null;
    // These must be reset before showMember runs: it and showImpeachment set them only in some
    // cases, so a row drawn again for someone else would keep the former note, button or position.
    this.btnImpeach.visible = this.impeachTxt.visible = this.lvtips.visible = false;
    this.btnManage.top = manageTop.usual;
    if (member) this.showMember(member);
    else this.descTxt.innerHTML = powerOf(vo);
  }

  private showMember(member: p_family_member): void {
    const { family_title, total_contrib, today_contrib, family_active, today_active } = member;
    this.titleImg.skin = family_title > 0 ? `family/family_title_${family_title}.png` : '';
    this.descTxt.innerHTML = [
      powerOf(member),
      `总贡献：${total_contrib}（今日获得${today_contrib}）`,
      `本周活跃：${family_active}（今日${today_active}）`,
    ].join('<br/>');
    this.stateTxt.innerHTML = presenceOf(member);

    const legion = FamilyDataCenter.instance;
    const isLower = FamilyDataCenter.compareFamilyTitle(legion.myFamilyTitle, family_title) > 0;
    const isManaged = legion.isSecOwner && isLower && member.role_id !== roleState.myRoleID;
    // The button stays visible but disabled unless the player has the right to manage, the
    // member's title compares as lower, and the row isn't the player's own.
    this.btnManage.disabled = !isManaged;
    this.lvtips.visible = isManaged && legion.isshowLow(member.role_level);
    if (family_title === FAMILY_TITLE_OWNER && !member.is_online) this.showImpeachment(member);
  }

  /** A leader who stays away too long can be put out of office by any member. */
  private showImpeachment({ role_id, last_offline_time }: p_family_member): void {
    // The leader's own row gets neither the impeach button nor the note.
    if (role_id === roleState.myRoleID) return;
    const now = roleState.serverTimeSeconds;
    // A missing or zero offline time counts as now, so the absence is 0 hours and the full wait is
    // left. Started hours don't count: with 3600 seconds to the hour, 7100 seconds away give 1,
    // and an impeach_hour of 72 leaves 71.
    const hoursAway = Math.floor((now - (last_offline_time || now)) / secondsPerHour);
    const hoursLeft = FamilyDataCenter.instance.impeach_hour - hoursAway;
    // The two buttons exclude each other. Above 0 hours the manage button stays, raised to make
    // room for the note; from 0 down, the impeach button takes over and the note is hidden.
    this.btnImpeach.visible = hoursLeft <= 0;
    this.btnManage.visible = hoursLeft > 0;
    this.btnManage.top = manageTop.aboveNote;
    this.impeachTxt.visible = hoursLeft > 0;
    this.impeachTxt.text = `${hoursLeft}小时后未上线可弹劾`;
  }
}

const powerOf = ({ power }: { power: number }) => `战力：${StringUtil.powerFormat(power)}`;
