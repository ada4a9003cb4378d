/*
 * Shows one legion in the list with its size, its leader and a join button whose label tells how
 * things stand. Each update stores the legion and whether the list serves a war between servers;
 * the tap on the button reads both later to choose the kind of request.
 */
import { HtmlUtil } from '#core/util/HtmlUtil';
import { DataCenter } from '#modules/start/login/DataCenter';
import { FamilyListItemUI } from '#res/family/FamilyListItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';
import type { p_family_summary } from '../familyMessages.ts';
import { askToMove } from './askToMove.ts';
import { missingFor } from './missingFor.ts';

export interface FamilyListParam {
  /** The legion is joined for a war between servers. */
  readonly isCross: boolean;
}

/** A legion that may be joined. */
export class FamilyListItem extends FamilyListItemUI {
  private legion!: p_family_summary | null;
  private isCross!: boolean;

  protected override initData(): void {
    this.legion = null;
    this.isCross = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.joinBtn, this.join);
  }

  UpdateItem({ data: legion, parameter }: UIListItemData<p_family_summary, FamilyListParam | null>): void {
    this.legion = legion;
    this.isCross = parameter?.isCross ?? false;
    // A row without a legion stops here, and `join` then sends nothing.
    if (!legion) return;
    this.flagTxt.text = legion.flag_name;
    this.nameTxt.text = `${legion.family_name}   ${legion.level}级`;
    // This text is read as HTML, so the leader's name is escaped, lest a `<` in it be taken for
    // markup.
    this.infoTxt.innerHTML = `军团长：${HtmlUtil.escape(legion.owner_role_name)}<br/>人数：${legion.cur_members}/${legion.max_members}`;
    const { label, isOpen, condition } = joinStateOf(legion);
    this.joinBtn.label = label;
    this.joinBtn.disabled = !isOpen;
    this.conditionTxt.text = condition;
  }

  private join(): void {
    if (!this.legion) return;
    const { family_id } = this.legion;
    // Only a player who already has a legion is asked to move; without one he applies in the usual
    // way, even for such a war.
    if (this.isCross && DataCenter.myFamilyId > 0) askToMove(family_id, true);
    else FamilyDataCenter.instance.m_family_request_tos(family_id);
  }
}

/** The label of the join button, whether it can be used, and which condition the player doesn't meet. */
function joinStateOf(legion: p_family_summary): { label: string; isOpen: boolean; condition: string } {
  const closed = (label: string, condition = '') => ({ label, isOpen: false, condition });
  // The first reason that fits wins: a legion with 30 of 30 members is shown as full, even if he
  // has applied there or is too weak.
  if (legion.cur_members >= legion.max_members) return closed('已满员');
  const condition = missingFor(legion);
  if (FamilyDataCenter.instance.isSelfApplyFamilyId(legion.family_id)) return closed('已申请', condition);
  if (condition) return closed('条件不足', condition);
  return { label: legion.is_audit ? '申请加入' : '直接加入', isOpen: true, condition };
}
