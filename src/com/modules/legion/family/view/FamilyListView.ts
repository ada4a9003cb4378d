/*
 * Shows a list of legions out of the shared FamilyDataCenter and explains an empty one. Building
 * the view sends the request for the list; Refresh then works on whatever the data center holds.
 * The flag that onParameter brings switches isShown, the texts and the checkbox between the usual
 * list and the single ruling legion. Ticking the checkbox only filters the held list again,
 * without a new request.
 */
import { EventType } from '#engine/core/EventType';
import { roleHooks } from '#modules/start/login/roleHooks';
import { FamilyListViewUI } from '#res/family/FamilyListViewUI';
import { UIList } from '#ui/lists/UIList';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';
import type { p_family_summary } from '../familyMessages.ts';
import { FamilyListItem, type FamilyListParam } from './FamilyListItem.ts';

const noLegion = '主公，还没有军团，快来创建一个吧！';
const allFull = '主公，各军团都已满员，不如自创一个！';
const noEmperor = '主公，皇城眼下无主';

/** The legions of the server; for a war between servers, only the one that rules the kingdom. */
export class FamilyListView extends FamilyListViewUI {
  private isCross!: boolean;
  private legions!: UIList<FamilyListItem>;

  protected override initData(): void {
    this.isCross = false;
  }

  protected override initUI(): void {
    this.legions = UIList.SetUIList(this, this.listBox, FamilyListItem);
    this.legions.SetSpace(0, 5);
    this.emptyTips.UpdateInfo(noLegion);
    this.cbNotFull.visible = false;
    FamilyDataCenter.instance.m_family_list_tos();
  }

  protected override addEvent(): void {
    this.cbNotFull.on(EventType.CHANGE, this, this.Refresh);
  }

  onParameter(_data: unknown, { isCross }: FamilyListParam): void {
    this.isCross = isCross;
  }

  protected override Refresh(): void {
    const { familyList } = FamilyDataCenter.instance;
    // Until a list has arrived, the state from initUI stays: the hidden checkbox and the text
    // about having no legion yet. An empty list does go on.
    if (!familyList) return;
    // With only the emperor's legion in the list, the filter for full legions has no use.
    this.cbNotFull.visible = familyList.length > 0 && !this.isCross;
    this.legions.parameter = { isCross: this.isCross };
    this.legions.array = familyList.filter(this.isShown, this);
    this.emptyTips.visible = this.legions.length === 0;
    // Tells an empty server from an empty filter result: with 3 legions, all full, and the box
    // ticked, nothing is shown but familyList.length is 3, so allFull is chosen.
    const reason = familyList.length === 0 ? noLegion : allFull;
    this.emptyTips.UpdateInfo(this.isCross ? noEmperor : reason);
  }

  private isShown({ family_id, cur_members, max_members }: p_family_summary): boolean {
    if (this.isCross) return family_id === roleHooks.kingFamilyId();
    return !this.cbNotFull.selected || cur_members < max_members;
  }
}
