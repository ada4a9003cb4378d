/*
 * Draws a legion's row in the ranking and offers a move to it. UpdateItem joins two sources: the
 * ranking row, and the legion's summary from FamilyDataCenter, which has the member counts and the
 * limits for joining. From the summary, the server's age and the player's own values, moveStateOf
 * works out the button's label, its state and the note. A press leads to askToMove, which puts the
 * question before anything is sent.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { roleState } from '#core/roleState';
import { StringUtil } from '#core/util/StringUtil';
import { showPlace } from '#modules/people/rank/places';
import type { RankItemVO } from '#modules/people/rank/RankItemVO';
import { openInfoOf } from '#modules/people/role/openInfoOf';
import { DataCenter } from '#modules/start/login/DataCenter';
import { FamilyRankItemUI } from '#res/family/FamilyRankItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';
import type { p_family_summary } from '../familyMessages.ts';
import { askToMove } from './askToMove.ts';
import { missingFor } from './missingFor.ts';

/** A legion in their ranking. Members of others may change to it. */
export class FamilyRankItem extends FamilyRankItemUI {
  private row!: RankItemVO | null;

  protected override initData(): void {
    this.row = null;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.headItem, () => openInfoOf(this.row?.role_id));
    this.addOnClick(this, this.btnMove, () => this.row && askToMove(this.row.family_id));
  }

  UpdateItem({ data: row }: UIListItemData<RankItemVO>): void {
    this.row = row;
    const legion = FamilyDataCenter.instance.getFamilyInfoByFamilyId(row.family_id);
    const isOwn = row.family_id === DataCenter.myFamilyId;
    showPlace(this, row.order_id);
    this.headItem.UpdateRoleInfo(row.role_head, row.role_headFrame, row.role_level, row.role_vip);
    this.familyTxt.text = `军团：${row.entity_name}`;
    this.familyLvTxt.text = `${row.family_level}级`;
    this.ownerTxt.text = `团长：${legion?.owner_role_name ?? row.role_name}`;
    // The legion may be missing in the list of legions, or that list may still be on its way.
    const size = legion ? `${legion.cur_members}/${legion.max_members}` : row.familyMemberStr('/');
    // An empty size leaves the whole line blank, without a label that has nothing behind it.
    this.membersTxt.text = size && `成员：${size}`;
    this.powerTxt.text = `总战力：${StringUtil.powerFormat(row.sort_val)}`;
    this.ownImg.visible = isOwn;
    // Without a summary the limits are unknown, so button and note are hidden and the early return
    // below may leave their old contents.
    this.btnMove.visible = this.conditionTxt.visible = legion !== null && !isOwn;
    if (!legion) return;
    const { label, isOpen, condition } = moveStateOf(legion);
    this.btnMove.label = label;
    this.btnMove.disabled = !isOpen;
    this.conditionTxt.text = condition;
  }
}

/** The label of the button, whether it can be used, and what keeps the player from moving. */
function moveStateOf(legion: p_family_summary): { label: string; isOpen: boolean; condition: string } {
  // Being full outranks all else: at 30 of 30 the row names neither days nor limits.
  if (legion.cur_members >= legion.max_members) return { label: '已满员', isOpen: false, condition: '' };
  const openDays = ConfigManager.getSysOpenLvConfig(PanelEventConstants.FAMILY_TRANSFER)?.openDays ?? 0;
  // Without a config row openDays is 0 and nothing has to be waited for. With openDays 7 on server
  // day 5, 2 days are left; on day 7 the result is 0 and the button can open.
  const daysLeft = openDays - roleState.serverOpenedDay;
  const missing = missingFor(legion);
  // The note has room for one reason, and the wait comes first. The label below still tells of
  // unmet limits during the wait.
  const condition = daysLeft > 0 ? `${daysLeft}天后开启` : missing;
  // Checked before the limits, so a legion already applied to keeps that label even if the player
  // falls short of them.
  if (FamilyDataCenter.instance.isSelfApplyFamilyId(legion.family_id)) {
    return { label: '已申请', isOpen: false, condition };
  }
  if (missing) return { label: '条件不足', isOpen: false, condition };
  return { label: legion.is_audit ? '申请转团' : '直接转团', isOpen: daysLeft <= 0, condition };
}
